import type { ConversationType } from "../../contracts/conversations";
import type { Message } from "../../contracts/messages";
import type { KnownText } from "../../language/texts";
import { buildMessageLink, buildThreadLink } from "../../lib/message-links";
import { buildConversationPath, parseRoute } from "../../lib/routes";
import { hasRoomForPanel, isTouchScreen } from "../../lib/screen";
import { beginWaiting } from "../../lib/waiting";
import { awaitPanel } from "../../ui/useDialogFocus";
import type { Core } from "../core";
import { type Conversation, findDirectMessage, getConversationType } from "../team/team";
import { focusComposer, keepFromComposers, leaveComposers } from "./focus-composer";
import { isAboveGround } from "./ground";
import { mayLeave } from "./may-leave";
import { findRouteScreen } from "./route-screen";
import {
  type Address,
  getActivityPanelKind,
  getOpenConversation,
  getRoutedConversationId,
  getShownPanelName,
  getThreadRootId,
  isStandingPanelShown,
  type OpenConversation,
  openAddress,
  type Place,
  type SidePanel,
  type ViewState,
} from "./view";

interface Step {
  /** Leaves no step back to the present address. */
  replace?: boolean;
  place?: Place | undefined;
}

/** Opens a path of this client. */
export function navigate(core: Core, path: string, { replace = false, place }: Step = {}): void {
  const { pathname, search } = new URL(path, location.origin);
  const target = pathname + search;
  if (replace) history.replaceState(history.state, "", target);
  else if (target !== location.pathname + location.search) {
    // The ground is the step back to the present address, unless a panel waits there.
    if (isAboveGround() && core.state.view.panel === undefined) history.replaceState(null, "", target);
    else history.pushState(null, "", target);
  }
  showAddress(core, { pathname, search }, place, place !== undefined);
}

/** Lets the step back lead to the open conversation also after another team's address has taken the place of its own. */
export function keepStepBack(): void {
  // Whoever came without an address has been given that of the conversation.
  const isConversation = getRoutedConversationId(parseRoute(location.pathname)) !== undefined;
  if (isConversation && !isAboveGround()) history.pushState(null, "", location.href);
}

/**
 * Opens a conversation or a thread that somebody has chosen. What they type next is for that one, also where its field stands
 * there already and no new one takes the focus.
 */
export function goTo(core: Core, path: string, step?: Step): void {
  leaveComposers();
  navigate(core, path, step);
  const isThere = getRoutedConversationId(core.state.view.route) !== undefined;
  if (!isThere || isTouchScreen()) return;
  const isStillWaiting = beginWaiting();
  queueMicrotask(() => {
    // What gives the focus back as it closes has done so by now, and keys that were typed ahead may have led further.
    if (isStillWaiting()) focusComposer(core);
  });
}

/** Whether a path of this client leads anywhere in this team, as far as its conversations are known. */
export function isWithinReach(core: Core, path: string): boolean {
  const { bootstrap } = core.state.team;
  return openAddress(bootstrap, core.state.view, new URL(path, location.origin)).refusal === undefined;
}

/** Opens the address that the browser's back or forward has led to; false where the person keeps what would go. */
export function followHistory(core: Core): boolean {
  const { route, target } = core.state.view;
  const place = findRouteScreen(core, route.kind)?.place;
  const isLeft = place === "page" || parseRoute(location.pathname).kind !== route.kind;
  if (isLeft && (place === "dialog" || place === "page") && !mayLeave(core, place)) return false;
  // What a link led to goes with its address; what a search has found stays.
  showAddress(core, location, target?.message === undefined ? "latest" : undefined);
  return true;
}

function showAddress(core: Core, address: Address, place?: Place, isChosen = false): void {
  const { bootstrap } = core.state.team;
  const { view, refusal } = openAddress(bootstrap, core.state.view, address, place);
  core.patch("view", hasRoomForPanel() ? view : uncoverConversation(view, core.state.view, isChosen));
  core.clearError();
  if (refusal === undefined) return;
  keepFromComposers();
  tellRefusal(core, refusal, address.pathname);
}

/** Says why an address leads nowhere, and calls a conversation that has gone by its name. */
function tellRefusal(core: Core, refusal: KnownText, pathname: string): void {
  const id = getRoutedConversationId(parseRoute(pathname));
  const gone = core.state.team.gone.findLast((conversation) => conversation.id === id);
  if (gone === undefined) core.fail(refusal);
  else core.patch("feedback", { error: describeGone(core, gone) });
}

/** Says that a conversation is no longer there for the person. */
export function describeGone({ t }: Core, { displayName }: Conversation): string {
  return t(
    `‘${displayName}’ 대화가 더 이상 목록에 없습니다.`,
    `“${displayName}” is no longer among your conversations.`,
  );
}

/** On small screens a panel covers the conversation: whoever chooses one, be it the open one, or mail, wants to see it. */
function uncoverConversation(view: ViewState, previous: ViewState, isChosen: boolean): ViewState {
  const isOther = view.conversation !== previous.conversation || view.target !== previous.target;
  const isKept = view.panel === previous.panel;
  const isWanted = isChosen || isOther || view.route.kind === "mail";
  if (!isKept || !isWanted) return view;
  const asidePanel = view.standingPanel ?? view.asidePanel;
  return { ...view, panel: undefined, standingPanel: undefined, asidePanel };
}

/** Shows the panel that stands beside the conversation, in front of all others, or takes it away. */
export function toggleStandingPanel(core: Core, name: string): void {
  const isShown = isStandingPanelShown(core.state.view);
  if (isShown ? !mayLeave(core, "panel") : !mayLeavePanel(core)) return;
  if (!isShown) {
    showPanel(core, undefined);
    awaitPanel();
  }
  setStandingPanel(core, isShown ? undefined : name);
}

/**
 * Shows a standing panel beside the conversation as soon as no other is, or closes it for good. Closed beside the mail, where
 * its feature shows in another form, it waits as it was left.
 */
export function setStandingPanel(core: Core, name: string | undefined): void {
  const { route, standingPanel, asidePanel } = core.state.view;
  const isOutOfSight = name === undefined && route.kind === "mail";
  core.patch("view", {
    standingPanel: name,
    asidePanel: isOutOfSight ? (standingPanel ?? asidePanel) : undefined,
  });
}

/** The path of the conversation on screen, or the start. */
function getConversationPath({ conversation }: ViewState): string {
  return conversation === undefined ? "/" : buildConversationPath(conversation.kind, conversation.id);
}

/** Back to the conversation: whatever has an address of its own closes. */
export function returnToConversation(core: Core): void {
  navigate(core, getConversationPath(core.state.view), { replace: true });
}

/** Gives the page the address of the conversation on screen, where people go on as they are. */
export function addressConversation(core: Core): void {
  const pathname = getConversationPath(core.state.view);
  history.replaceState(history.state, "", pathname);
  core.patch("view", { pathname, query: "", route: parseRoute(pathname) });
}

/** Shows the next conversation in the place of the open one, which has gone. What lies over both stays. */
export function openStandIn(core: Core): void {
  const { view, team } = core.state;
  const { channels, directMessages } = team.bootstrap;
  const next = channels[0] ?? directMessages[0];
  const conversation: OpenConversation | undefined = next && {
    id: next.id,
    kind: getConversationType(next),
    isStandIn: true,
  };
  const panel = view.panel?.name === "info" ? undefined : view.panel;
  const instead = { ...view, conversation, panel };
  keepFromComposers();
  const { kind } = view.route;
  if (kind === "channel" || kind === "direct-message" || kind === "home") {
    history.replaceState(history.state, "", getConversationPath(instead));
  }
  core.patch("view", openAddress(team.bootstrap, instead, location).view);
  // What failed did so in the one that has gone.
  core.clearError();
}

/** Whether the panel on screen may make way for something else, with what has been written in it. A standing one waits. */
function mayLeavePanel(core: Core, next?: string): boolean {
  const { view } = core.state;
  const name = getShownPanelName(view);
  const isKept = name === undefined || name === next || name === view.standingPanel;
  return isKept || mayLeave(core, "panel");
}

/** Opens a panel for the person in the place of any other; without a panel it only closes that one. */
export function openPanel(core: Core, panel: SidePanel | undefined): void {
  if (!mayLeavePanel(core, panel?.name)) return;
  if (panel !== undefined && panel.name !== getShownPanelName(core.state.view)) awaitPanel();
  showPanel(core, panel);
}

/** Does the same where nobody has pressed anything: the focus stays where it is. */
export function showPanel(core: Core, panel: SidePanel | undefined): void {
  const isThread = getThreadRootId(core.state.view) !== undefined;
  if (getActivityPanelKind(core.state.view.route) !== undefined) {
    const path = getConversationPath(core.state.view);
    history.replaceState(history.state, "", path);
    const { view } = openAddress(core.state.team.bootstrap, core.state.view, new URL(path, location.origin));
    core.patch("view", { ...view, panel });
  } else core.patch("view", { panel, menu: undefined });
  if (!isThread) return;
  // What is edited there would go on in the conversation's composer, under the hands of whoever writes to everybody.
  core.patch("view", { editingMessageId: undefined, query: forgetThreadInAddress() });
}

/** Closes the panel; a thread gives back the search that it was found by. */
export function closePanel(core: Core): void {
  showPanel(core, core.state.view.panel?.over);
}

/** An address that still names a thread would open it again at the next reload. Returns what is left of its query. */
function forgetThreadInAddress(): string {
  const query = new URLSearchParams(location.search);
  query.delete("thread");
  query.delete("root");
  const search = query.size === 0 ? "" : `?${query}`;
  history.replaceState(history.state, "", location.pathname + search);
  return search;
}

/** Opens a panel, or closes it where it is open already. */
export function togglePanel(core: Core, panel: SidePanel): void {
  if (core.state.view.panel?.name !== panel.name) openPanel(core, panel);
  else if (mayLeave(core, "panel")) closePanel(core);
}

/** Opens the thread that a message begins or belongs to. */
export function openThread(core: Core, message: Message): void {
  const { view } = core.state;
  if (getOpenConversation(view) === undefined || !mayLeavePanel(core, "thread")) return;
  const isActivityOpen = getActivityPanelKind(view.route) !== undefined;
  const rootId = message.rootMessageId ?? message.id;
  const shownId = getThreadRootId(view);
  if (shownId === undefined) awaitPanel();
  goTo(core, buildThreadLink(getConversationPath(view), rootId), { replace: isActivityOpen });
}

/** Opens the panel of an address, such as the notifications, or closes it. */
export function toggleAddressedPanel(core: Core, path: string): void {
  const { route } = core.state.view;
  if (parseRoute(path).kind === route.kind) returnToConversation(core);
  else if (mayLeavePanel(core)) {
    awaitPanel();
    navigate(core, path, { replace: getActivityPanelKind(route) !== undefined });
  }
}

/** Opens a page or a dialog with an address; over a panel with one it takes that panel's place in the history. */
export function openPage(core: Core, path: string): void {
  navigate(core, path, { replace: getActivityPanelKind(core.state.view.route) !== undefined });
}

export function closeMenu(core: Core): void {
  core.patch("view", { menu: undefined });
}

export function toggleMenu(core: Core, name: string): void {
  core.patch("view", ({ menu }) => ({ menu: menu === name ? undefined : name }));
}

/** Opens a conversation that the person chose from a list, at its latest messages. */
export function openConversation(core: Core, id: string, kind: ConversationType): void {
  goTo(core, buildConversationPath(kind, id), { place: "latest" });
}

/** Opens a message that a search or a list has found, in its conversation and marked. */
export function openFoundMessage(core: Core, message: Message): void {
  core.scroll.stopFollowing();
  goTo(core, findConversationPath(core, message.channelId), { place: message });
}

export function findConversationPath(core: Core, id: string): string {
  const isDirect = findDirectMessage(core.state.team.bootstrap, id) !== undefined;
  return buildConversationPath(isDirect ? "direct" : "channel", id);
}

/** The path that leads to one message of a conversation. */
export function buildMessagePath(
  core: Core,
  {
    channelId,
    id,
    sequence,
    rootMessageId,
  }: Pick<Message, "channelId" | "id" | "sequence" | "rootMessageId">,
): string {
  return buildMessageLink(findConversationPath(core, channelId), id, sequence, rootMessageId);
}
