/*
 * Shows the active server as a button and, while its menu is open, the servers to change to. A
 * choice runs through one shared action around switchServer, which first asks whether the page may
 * be left and then hands the id to the shell. That action's busy flag marks the button and
 * disables the server entries, so a second switch is not chosen while the first is under way. The
 * list and the active server come from the parent; nothing here changes them, and a new active
 * server shows once the parent passes it down.
 */
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import type { DesktopShellState } from "../../../lib/desktop-reports";
import { Icon } from "../../../ui/Icon";
import { Menu } from "../../../ui/Menu";
import { MenuDivider } from "../../../ui/MenuDivider";
import { MenuHeading } from "../../../ui/MenuHeading";
import { MenuItem } from "../../../ui/MenuItem";
import { useAction } from "../../../ui/useAction";
import { useMenuButton } from "../../../ui/useMenuButton";
import { ServerMark } from "./ServerMark";
import { displayHost } from "./server-names";
import { openServerManager, switchServer } from "./servers";

/**
 * Taken from the shell state's own list, so the props here follow when the report's shape changes.
 */
type Server = DesktopShellState["servers"][number];

interface ServerSwitcherProps {
  servers: readonly Server[];
  /**
   * Compared with the list by id, not by object, for the check mark and for the choice.
   */
  active: Server;
}

export function ServerSwitcher({ servers, active }: ServerSwitcherProps) {
  const t = useTranslate();
  const core = useCore();
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  // One action serves the whole list, so its busy flag covers a switch to whichever server was
  // chosen. The id is passed when the action runs, not when it is set up.
  const change = useAction(
    (id: string) => switchServer(core, id),
    () => "",
  );
  return (
    <>
      <button
        {...buttonProps}
        type="button"
        className="desktop-chrome-server"
        aria-label={t(`${active.name} 서버 전환`, `${active.name}: switch server`)}
        aria-busy={change.busy}
      >
        <ServerMark server={active} />
        <span className="desktop-chrome-title">{active.name}</span>
        <Icon name="chevron-down" size={14} />
      </button>
      {isOpen && (
        <Menu {...menuProps} align="start" label={t("서버 전환")}>
          <MenuHeading>{t("등록된 서버")}</MenuHeading>
          {servers.map((server) => (
            <MenuItem
              key={server.id}
              className="desktop-server"
              mark={<ServerMark server={server} />}
              label={server.name}
              detail={displayHost(server.url)}
              badge={server.unreadCount}
              badgeLabel={t(`읽지 않음 ${server.unreadCount}개`, `${server.unreadCount} unread`)}
              checked={server.id === active.id}
              disabled={change.busy}
              onChoose={() => {
                // Choosing the server that is already active asks nothing of the shell. The
                // promise is dropped on purpose, as the menu item does not wait for it; progress
                // is read from change.busy.
                if (server.id !== active.id) void change.run(server.id);
              }}
            />
          ))}
          <MenuDivider />
          <MenuItem
            icon="plus"
            label={t("서버 추가 및 관리")}
            onChoose={() => void openServerManager(core)}
          />
        </Menu>
      )}
    </>
  );
}
