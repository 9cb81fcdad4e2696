/*
 * Draws the desktop window's title bar from the state that the shell reports, and nothing while
 * that state or its active server is absent. The bridge to the shell is used here for the
 * application menu and for deciding whether the download history belongs in the bar. Switching
 * servers is left to ServerSwitcher, which gets the list and the active entry as props.
 * ConversationTab reads the core's own state instead, so its title follows the route without any
 * word from the shell.
 */
import "./DesktopClientChrome.css";
import { useCore, useSlice } from "../../../core/context";
import { getShownChannel, getShownDirectMessage } from "../../../core/navigation/view";
import { useTranslate } from "../../../language/useTranslate";
import { getDesktopBridge } from "../../../lib/desktop";
import { HeaderButton } from "../../../ui/HeaderButton";
import { Icon } from "../../../ui/Icon";
import { DesktopDownloadHistory } from "../download-history/DesktopDownloadHistory";
import { ServerSwitcher } from "./ServerSwitcher";
import { openServerManager } from "./servers";
import { useShellState } from "./useShellState";

/** The title bar of the desktop app's window. */
export function DesktopClientChrome() {
  const t = useTranslate();
  const core = useCore();
  const state = useShellState();
  // The shell names its active server by id, so the entry has to be looked up; the result is
  // undefined both before the first report and when no listed server has that id.
  const active = state?.servers.find(({ id }) => id === state.activeServerId);
  // Stands after the hooks, which React needs in the same order on each render. Both tests are
  // needed: the second covers a reported list without the active id, and together they let the
  // code below use the two values without further checks.
  if (state === undefined || active === undefined) return null;

  const bridge = getDesktopBridge();
  return (
    <nav className="desktop-chrome" aria-label={t("데스크톱 앱 탐색")}>
      <HeaderButton
        icon="more-vertical"
        label={t("애플리케이션 메뉴")}
        aria-haspopup="menu"
        onClick={({ currentTarget }) => {
          // The menu is to hang from the button's lower left corner, in viewport coordinates: a
          // button with left 8, top 4 and height 32 gives x 8 and y 36.
          const { left, bottom } = currentTarget.getBoundingClientRect();
          bridge?.showDesktopApplicationMenu?.({ x: left, y: bottom });
        }}
      />
      <ServerSwitcher servers={state.servers} active={active} />
      <ConversationTab />
      {state.canAdd && (
        <HeaderButton icon="plus" label={t("서버 추가")} onClick={() => void openServerManager(core)} />
      )}
      <div className="desktop-chrome-space" />
      {bridge?.getDownloads && <DesktopDownloadHistory />}
    </nav>
  );
}

function ConversationTab() {
  const t = useTranslate();
  // The mail route is ruled out first, so mail gets the # mark even if a direct message can still
  // be found for the view.
  const isDirect = useSlice(
    ({ team, view }) =>
      view.route.kind !== "mail" && getShownDirectMessage(team.bootstrap, view) !== undefined,
  );
  // The first match names the tab: mail, then a direct message, then a channel. Where none of them
  // is shown, or the shown one has no display name, the organization's name stands in, so the tab
  // does not go blank on other routes.
  const title = useSlice(({ team: { bootstrap }, view }) => {
    if (view.route.kind === "mail") return t("메일함");
    const shown = getShownDirectMessage(bootstrap, view) ?? getShownChannel(bootstrap, view);
    return shown?.displayName ?? bootstrap.organization.name;
  });
  return (
    <span className="desktop-chrome-tab" title={title}>
      {isDirect ? <Icon name="message" size={14} /> : <span aria-hidden="true">#</span>}
      <span className="desktop-chrome-title">{title}</span>
    </span>
  );
}
