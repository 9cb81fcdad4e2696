import { isAssistantAvailable, isAssistantShown } from "../../ai/panel-state";
import type { Message } from "../../contracts/messages";
import type { ConversationType } from "../../contracts/notifications";
import {
  buildMessageLink,
  buildThreadLink,
  type MessageLinkTarget,
  readMessageLinkFromUrl,
  readThreadIdFromUrl,
} from "../../lib/message-links";
import {
  buildChannelPath,
  buildConversationPath,
  buildDirectMessagePath,
  buildMentionsPath,
  buildSavedPath,
  parseRoute,
} from "../../lib/routes";
import { isNarrowScreen } from "../../lib/screen";
import type { InfoPanelView } from "../../panels/info/info-panel";
import type { Core } from "../core";
import { findDirectMessage } from "../team/team";
import {
  type ActivityPanelKind,
  getActivityPanelKind,
  getLinkTarget,
  getOpenConversation,
  resolveRoute,
  type ViewState,
} from "./view";

/** Opens a path of this client; `replace` leaves no step back to the present one. */
export function navigate(core: Core, path: string, replace = false): void {
  const { pathname, search } = new URL(path, location.origin);
  const target = pathname + search;
  if (replace) history.replaceState(history.state, "", target);
  else if (target !== location.pathname + location.search) history.pushState(null, "", target);

  applyRoute(core, pathname);
  if (parseRoute(pathname).kind === "mail" && isNarrowScreen()) core.search.close();
  // Opening a thread or a panel beside the conversation leaves the reader at the message that a link led to.
  applyQuery(core, pathname, search, getLinkTarget(core.state.view));
}

/** Follows the browser's back and forward. */
export function applyLocation(core: Core): void {
  applyRoute(core, location.pathname);
  applyQuery(core, location.pathname, location.search);
}

/** The first route of a workspace: an address that names nothing takes that of the channel on screen. */
export function applyFirstRoute(core: Core): void {
  const { selectedChannelId } = core.state.view;
  if (parseRoute(location.pathname).kind === "home" && selectedChannelId !== undefined) {
    navigate(core, buildChannelPath(selectedChannelId), true);
  } else {
    applyRoute(core, location.pathname);
  }
}

function applyQuery(core: Core, pathname: string, search: string, place?: MessageLinkTarget): void {
  const route = parseRoute(pathname);
  const conversationId =
    route.kind === "channel"
      ? route.channelId
      : route.kind === "direct-message"
        ? route.conversationId
        : undefined;
  const link = readMessageLinkFromUrl(conversationId, search);
  core.patch("view", {
    threadRootId: conversationId === undefined ? undefined : readThreadIdFromUrl(pathname, search),
    linkTarget: link ?? place,
    // Whoever follows a link has done with what a search had found.
    ...(link && { searchTarget: undefined }),
  });
}

/** Derives from a path what is open; a refusal is shown and leaves the conversation as it is. */
function applyRoute(core: Core, path: string): void {
  const route = parseRoute(path);
  const { change, refusal } = resolveRoute(core.state.team.bootstrap, core.state.view, route);
  core.patch("view", change);
  core.patch("overlays", { statusDialog: false });
  core.clearError();
  if (refusal !== undefined) core.fail(refusal);

  if (getActivityPanelKind(route) !== undefined) {
    core.search.close();
    closeInfoPanel(core);
  }
  if (route.kind === "mail") {
    closeInfoPanel(core);
    core.patch("overlays", { mobileSidebar: false });
  }
}

/** The path of the conversation on screen, or the start. */
function getConversationPath({ selectedDirectMessageId, selectedChannelId }: ViewState): string {
  if (selectedDirectMessageId !== undefined) return buildDirectMessagePath(selectedDirectMessageId);
  return selectedChannelId === undefined ? "/" : buildChannelPath(selectedChannelId);
}

/** Back to the conversation: every view that has an address of its own closes. */
export function closeOverlayRoute(core: Core): void {
  navigate(core, getConversationPath(core.state.view), true);
}

/** Closes the thread and forgets it in the address. */
export function closeThread(core: Core): void {
  core.patch("view", ({ linkTarget }) => ({
    threadRootId: undefined,
    linkTarget: linkTarget?.rootMessageId ? { ...linkTarget, rootMessageId: undefined } : linkTarget,
  }));
  removeFromAddress("thread", "root");
}

/** An address that still names a thread would open it again at the next reload. */
export function removeThreadFromAddress(): void {
  if (readThreadIdFromUrl(location.pathname, location.search) !== undefined) removeFromAddress("thread");
}

function removeFromAddress(...parameters: string[]): void {
  const { pathname, search } = location;
  const query = new URLSearchParams(search);
  for (const parameter of parameters) query.delete(parameter);
  history.replaceState(history.state, "", query.size === 0 ? pathname : `${pathname}?${query}`);
}

/** Opens the thread that a message begins or belongs to. */
export function openThread(core: Core, message: Message): void {
  if (core.state.view.activityPanel !== undefined) closeOverlayRoute(core);
  if (getOpenConversation(core.state.view) === undefined) return;
  const path = getConversationPath(core.state.view);
  navigate(core, buildThreadLink(path, message.rootMessageId ?? message.id));
  closeMessageMenus(core);
  closeInfoPanel(core);
  core.search.close();
}

export function closeMessageMenus(core: Core): void {
  core.patch("overlays", { reactionPickerKey: undefined, messageMenuKey: undefined });
}

export function closeInfoPanel(core: Core): void {
  core.patch("overlays", ({ info }) => (info.open ? { info: { ...info, open: false } } : {}));
}

/** Makes room for another panel beside the conversation, such as the search that has just been opened. */
export function closeSidePanels(core: Core): void {
  if (core.state.view.activityPanel !== undefined) closeOverlayRoute(core);
  if (core.state.view.threadRootId !== undefined) closeThread(core);
  closeInfoPanel(core);
}

/** Opens the conversation's information panel at one of its views. */
export function openInfoPanelView(core: Core, view: InfoPanelView): void {
  closeSidePanels(core);
  core.patch("overlays", { info: { open: true, view } });
  core.search.close();
}

/** Opens the assistant's panel beside what is on screen, or closes it. */
export function toggleAssistant(core: Core): void {
  if (!isAssistantAvailable(core.state)) return;
  const isShown = isAssistantShown(core.state, core.search.open);
  if (!isShown) {
    closeSidePanels(core);
    core.search.close();
  }
  core.patch("assistant", { open: !isShown });
}

const activityPaths: Record<ActivityPanelKind, string> = {
  notifications: "/notifications",
  mentions: buildMentionsPath(),
  "saved-messages": buildSavedPath(),
};

/** Opens notifications, mentions or saved messages at the side, or closes them. */
export function toggleActivityPanel(core: Core, kind: ActivityPanelKind): void {
  const { activityPanel } = core.state.view;
  if (activityPanel === kind) closeOverlayRoute(core);
  else navigate(core, activityPaths[kind], activityPanel !== undefined);
}

/** Opens a conversation that the person chose from a list. */
export function openConversation(core: Core, id: string, kind: ConversationType): void {
  core.patch("overlays", { quickSwitcher: false, mobileSidebar: false });
  core.patch("view", { searchTarget: undefined, linkTarget: undefined, highlightId: undefined });
  navigate(core, buildConversationPath(kind, id));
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
