import type { ReactElement } from "react";
import type { Bootstrap } from "../../contracts/bootstrap";
import type { Channel, ConversationType, DirectConversation } from "../../contracts/conversations";
import type { Message } from "../../contracts/messages";
import type { KnownText } from "../../language/texts";
import { type MessageLinkTarget, readMessageLinkFromUrl, readThreadIdFromUrl } from "../../lib/message-links";
import { type AppRoute, canAccessConsoleSection, parseRoute } from "../../lib/routes";
import type { PaneCount } from "../../lib/screen";
import { findChannel, findConversation, findDirectMessage, isOnboardingTeam } from "../team/team";

export interface OpenConversation {
  id: string;
  kind: ConversationType;
  /** It has taken the place of one that has gone. Nobody came to write here: its composer waits for a press. */
  isStandIn?: true;
}

/** The panel beside the conversation, by the name under which its feature lists it. */
export interface SidePanel {
  name: string;
  /** What it shows: the root of a thread, one view of the conversation's information. */
  subject?: string;
  /** The search whose results led to this thread: they come back after it. */
  over?: SidePanel;
}

export interface OpenDialog {
  /** Tells two openings of one dialog apart. */
  id: string;
  /** The component that was opened. */
  Dialog: unknown;
  element: ReactElement;
  /** The conversation that it belongs to, and goes with. */
  conversationId: string | undefined;
}

/** The message that a link or a search leads to. */
interface MessageTarget extends MessageLinkTarget {
  /** Known where a search or a list has found it. */
  message?: Message;
}

/** Everything that is open: one value of each kind, so that opening one closes the other. */
export interface ViewState {
  /** What the page's address names: a conversation, or what lies over it. */
  route: AppRoute;
  /** That address. */
  pathname: string;
  query: string;
  /** The conversation that is open, also while something lies over it. */
  conversation: OpenConversation | undefined;
  panel: SidePanel | undefined;
  /** The panel that stands beside the conversation while no other does. */
  standingPanel: string | undefined;
  /** The one that has made way for the conversation on a phone: it waits as it was left. */
  asidePanel: string | undefined;
  /** The latest is on top. Those that have an address of their own come from `route`. */
  dialogs: readonly OpenDialog[];
  /** The menu or drawer that is open. */
  menu: string | undefined;
  target: MessageTarget | undefined;
  /** The message to scroll to and mark for a while. */
  highlightId: string | undefined;
  editingMessageId: string | undefined;
}

/** The conversation whose messages are shown; none while mail is open. */
export function getOpenConversation({ route, conversation }: ViewState): OpenConversation | undefined {
  return route.kind === "mail" ? undefined : conversation;
}

export function isOpenConversation(view: ViewState, id: string): boolean {
  return getOpenConversation(view)?.id === id;
}

export function isDirectMessage({ conversation }: ViewState): boolean {
  return conversation?.kind === "direct";
}

const coveringKinds = ["drafts", "mail", "system-console"] as const satisfies readonly AppRoute["kind"][];
/** The addresses whose screens take the conversation's place, or the whole page. */
export type CoveringKind = (typeof coveringKinds)[number];

/** Whether another view has taken the conversation's place. */
export function isConversationCovered({ route: { kind } }: ViewState): boolean {
  return coveringKinds.some((covering) => covering === kind);
}

/**
 * Whether something lies over what fills the middle: any panel where there is no room for both, and on phones the list
 * of conversations.
 */
export function isMiddleCovered(view: ViewState, panes: PaneCount): boolean {
  const hasPanel = panes < 3 && getShownPanelName(view) !== undefined;
  return hasPanel || (panes === 1 && view.menu === sidebarDrawer);
}

/** Whether the composer is out of sight, and with it the line that says what went wrong. */
export function isComposerCovered(view: ViewState, panes: PaneCount): boolean {
  return isConversationCovered(view) || isMiddleCovered(view, panes);
}

/** Whether the reader sees where somebody writes to a conversation, or to one of its threads. */
export function isPlaceInSight(
  view: ViewState,
  { id, replyToMessageId }: { id: string; replyToMessageId?: string | undefined },
  panes: PaneCount,
): boolean {
  if (replyToMessageId !== undefined) return getThreadRootId(view) === replyToMessageId;
  return isOpenConversation(view, id) && !isComposerCovered(view, panes);
}

/** Whether the standing panel is on top; in the mail view its feature shows in another form. */
export function isStandingPanelShown({ panel, standingPanel, route }: ViewState): boolean {
  return standingPanel !== undefined && panel === undefined && route.kind !== "drafts";
}

/** The panel beside the conversation: a standing one comes back after each of the others. */
export function getShownPanelName(view: ViewState): string | undefined {
  const { panel, standingPanel } = view;
  const isStanding = isStandingPanelShown(view) && getOpenConversation(view) !== undefined;
  return panel?.name ?? (isStanding ? standingPanel : undefined);
}

/** The root of the thread that is open beside the conversation. */
export function getThreadRootId({ panel }: ViewState): string | undefined {
  return panel?.name === "thread" ? panel.subject : undefined;
}

/** The channel on screen; none while a direct message is. */
export function getShownChannel(bootstrap: Bootstrap, { conversation }: ViewState): Channel | undefined {
  return conversation?.kind === "channel" ? findChannel(bootstrap, conversation.id) : undefined;
}

export function getShownDirectMessage(
  bootstrap: Bootstrap,
  { conversation }: ViewState,
): DirectConversation | undefined {
  return conversation?.kind === "direct" ? findDirectMessage(bootstrap, conversation.id) : undefined;
}

/** On phones the list of conversations is a drawer over the open one. */
export const sidebarDrawer = "sidebar";

const activityKinds = ["notifications", "mentions", "saved-messages"] as const;
export type ActivityPanelKind = (typeof activityKinds)[number];

export function getActivityPanelKind({ kind }: AppRoute): ActivityPanelKind | undefined {
  return activityKinds.find((name) => name === kind);
}

/** Whether the open panel came with the page's address, and goes with it. */
export function isPanelAddressed({ route, panel, query }: ViewState): boolean {
  const isThread = panel?.name === "thread" && /[?&](thread|root)=/.test(query);
  return isThread || getActivityPanelKind(route) !== undefined;
}

/** What the browser has kept of the last view. */
interface StoredView {
  lastChannelId: string | undefined;
  /** What was open in this tab. */
  conversation: OpenConversation | undefined;
  panel: SidePanel | undefined;
}

function chooseInitialConversation(
  bootstrap: Bootstrap,
  route: AppRoute,
  { lastChannelId, conversation: open }: StoredView,
): OpenConversation | undefined {
  // Whoever came to write to certain people must not find themselves in front of others: `openRoute` opens these.
  if (route.kind === "direct-message" || route.kind === "channel") return undefined;
  const isKept = open !== undefined && findConversation(bootstrap, open.id) !== undefined;
  // What lies over the conversation is no reason to change it.
  if (isKept && route.kind !== "home") return open;
  const channel =
    findChannel(bootstrap, lastChannelId) ??
    bootstrap.channels.find(({ name }) => name === "general") ??
    bootstrap.channels.find(({ visibility }) => visibility === "public") ??
    bootstrap.channels[0];
  if (channel === undefined) return undefined;
  const conversation = { id: channel.id, kind: "channel" } as const;
  return open === undefined || route.kind === "home" ? conversation : { ...conversation, isStandIn: true };
}

export interface Address {
  pathname: string;
  search: string;
}

/** The view that a workspace starts with, before the address has been opened. */
export function createViewState(
  bootstrap: Bootstrap,
  { pathname, search }: Address,
  stored: StoredView,
): ViewState {
  const route = parseRoute(pathname);
  const view: ViewState = {
    route: { kind: "home" },
    pathname: "/",
    query: "",
    conversation: chooseInitialConversation(bootstrap, route, stored),
    panel: stored.panel,
    standingPanel: undefined,
    asidePanel: undefined,
    dialogs: [],
    menu: undefined,
    target: undefined,
    highlightId: undefined,
    editingMessageId: undefined,
  };
  return openAddress(bootstrap, view, { pathname, search }).view;
}

/** The conversation that a route shows, and why it could not open what it names. */
function openRoute(
  bootstrap: Bootstrap,
  { conversation }: ViewState,
  route: AppRoute,
): { conversation: OpenConversation | undefined; refusal?: KnownText } {
  const refuse = (refusal: KnownText) => ({ conversation, refusal });
  switch (route.kind) {
    case "channel":
      return findChannel(bootstrap, route.channelId) === undefined
        ? refuse("이 채널을 찾을 수 없거나 접근 권한이 없습니다.")
        : { conversation: { id: route.channelId, kind: "channel" } };
    case "direct-message":
      return findDirectMessage(bootstrap, route.conversationId) === undefined
        ? refuse("이 다이렉트 메시지를 찾을 수 없습니다.")
        : { conversation: { id: route.conversationId, kind: "direct" } };
    case "channel-create":
      return isOnboardingTeam(bootstrap)
        ? refuse("온보딩 공간에서는 새 채널을 만들 수 없습니다.")
        : { conversation };
    case "channel-management": {
      const named = findChannel(bootstrap, route.channelId ?? undefined);
      return { conversation: named ? { id: named.id, kind: "channel" } : conversation };
    }
    case "system-console": {
      const { adminRole } = bootstrap.filePolicy;
      const managesGroups = bootstrap.managedUserGroupIds.length > 0;
      return canAccessConsoleSection(adminRole, route.section, managesGroups)
        ? { conversation }
        : refuse("시스템 콘솔 접근 권한이 없습니다.");
    }
    case "home": {
      const [first] = bootstrap.channels;
      return { conversation: conversation ?? (first && { id: first.id, kind: "channel" }) };
    }
    default:
      return { conversation };
  }
}

/** Where in a conversation to go: to a message that a search or a list has found, or to the latest ones. */
export type Place = Message | "latest";

/** The panel beside the conversation after a step to another address. */
function choosePanel(
  { panel, route: previous }: ViewState,
  route: AppRoute,
  threadRootId: string | undefined,
  isFound: boolean,
): SidePanel | undefined {
  const activity = getActivityPanelKind(route);
  if (activity !== undefined) return { name: activity };
  const results = panel?.name === "search" ? panel : panel?.over;
  if (threadRootId !== undefined) {
    const thread = { name: "thread", subject: threadRootId };
    return isFound && results ? { ...thread, over: results } : thread;
  }
  if (panel?.name === "thread") return results;
  const isAddressed = getActivityPanelKind(previous) !== undefined;
  return isAddressed || (route.kind === "mail" && panel?.name === "info") ? undefined : panel;
}

/**
 * Opens what an address names and closes every view with another address. A refusal leaves the reader where they are.
 * Whoever stays in the conversation keeps the place that a link or a search has led to, unless another one is given.
 */
export function openAddress(
  bootstrap: Bootstrap,
  view: ViewState,
  { pathname, search }: Address,
  place?: Place,
): { view: ViewState; refusal?: KnownText | undefined } {
  const route = parseRoute(pathname);
  const { conversation, refusal } = openRoute(bootstrap, view, route);
  const opened = { ...view, pathname, query: search, menu: undefined, editingMessageId: undefined };
  if (refusal !== undefined) {
    const panel = getActivityPanelKind(view.route) === undefined ? view.panel : undefined;
    return { view: { ...opened, route: { kind: "home" }, panel }, refusal };
  }
  const isSame = conversation?.id === view.conversation?.id && conversation?.kind === view.conversation?.kind;
  const found = place === "latest" ? undefined : place;
  const target = readMessageLinkFromUrl(getRoutedConversationId(route), search) ?? (found && aimAt(found));
  const keepsPlace = isSame && place === undefined;
  const threadRootId = readThreadIdFromUrl(pathname, search) ?? target?.rootMessageId;
  const dialogs = view.dialogs.filter(
    ({ conversationId = conversation?.id }) => conversationId === conversation?.id,
  );
  return {
    view: {
      ...opened,
      route,
      dialogs: dialogs.length === view.dialogs.length ? view.dialogs : dialogs,
      conversation: isSame ? view.conversation : conversation,
      panel: choosePanel(view, route, threadRootId, found !== undefined),
      target: target ?? (keepsPlace ? view.target : undefined),
      highlightId: target?.messageId ?? (keepsPlace ? view.highlightId : undefined),
    },
  };
}

function aimAt(message: Message): MessageTarget {
  const { id: messageId, channelId, sequence, rootMessageId } = message;
  return { channelId, messageId, sequence, message, ...(rootMessageId ? { rootMessageId } : {}) };
}

/** The conversation that an address names. */
export function getRoutedConversationId(route: AppRoute): string | undefined {
  if (route.kind === "channel") return route.channelId;
  return route.kind === "direct-message" ? route.conversationId : undefined;
}
