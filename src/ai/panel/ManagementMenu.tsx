/*
 * Leads to the panel's memory and connected-app views through a menu behind one icon button.
 * Choosing an item calls openPanelView, which writes the view into the shared panelState, and the
 * panel's body follows from there.
 */
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { IconButton } from "../../ui/IconButton";
import { Menu } from "../../ui/Menu";
import { MenuItem } from "../../ui/MenuItem";
import { useMenuButton } from "../../ui/useMenuButton";
import { openPanelView } from "./panel-state";
import { usePanelViews } from "./usePanelView";

/** What the assistant may know: its memory, and the accounts that it reads. */
export function ManagementMenu() {
  const t = useTranslate();
  const core = useCore();
  const { isOpen, buttonProps, menuProps } = useMenuButton();
  const { hasMemory, hasConnectors } = usePanelViews();
  // Comes after the hooks, which React needs in the same order on each render. With one feature of
  // the two, the menu still opens, holding a single item.
  if (!hasMemory && !hasConnectors) return null;
  return (
    <>
      <IconButton icon="more-horizontal" label={t("AI 관리")} {...buttonProps} />
      {isOpen && (
        <Menu label={t("AI 관리")} {...menuProps}>
          {hasMemory && (
            <MenuItem icon="user" label={t("메모리 관리")} onChoose={() => openPanelView(core, "memory")} />
          )}
          {hasConnectors && (
            <MenuItem icon="link" label={t("연결된 앱")} onChoose={() => openPanelView(core, "connectors")} />
          )}
        </Menu>
      )}
    </>
  );
}
