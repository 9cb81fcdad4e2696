import type { Bootstrap } from "../../contracts/bootstrap";
import type { Channel, DirectConversation } from "../../contracts/conversations";
import type { Message } from "../../contracts/messages";
import type { ConversationType } from "../../contracts/notifications";
import { type MessageLinkTarget, readMessageLinkFromUrl, readThreadIdFromUrl } from "../../lib/message-links";
import {
  type AppRoute,
  type ConsoleSection,
  canAccessConsoleSection,
  parseRoute,
  type SettingsSection,
} from "../../lib/routes";
import { findChannel, findDirectMessage, isOnboardingTeam } from "../team/team";

export type ActivityPanelKind = "notifications" | "mentions" | "saved-messages";

/** What the page's address has opened. */
export interface ViewState {
  selectedChannelId: string | undefined;
  selectedDirectMessageId: string | undefined;
  myPage: SettingsSection | undefined;
  console: ConsoleSection | undefined;
  createChannel: boolean;
  newDirectMessage: boolean;
  channelManagement: { channelId: string | undefined } | undefined;
  activityPanel: ActivityPanelKind | undefined;
  mail: { query: string } | undefined;
  drafts: boolean;
  threadRootId: string | undefined;
  /** The message that the address points at. */
  linkTarget: MessageLinkTarget | undefined;
  /** The message that a search, the saved list or the like leads to. */
  searchTarget: { channelId: string; message: Message } | undefined;
  /** The message to scroll to and mark for a while. */
  highlightId: string | undefined;
  editingMessageId: string | undefined;
}

export interface OpenConversation {
  id: string;
  kind: ConversationType;
}

/** The conversation whose messages are shown; none while mail is open. */
export function getOpenConversation({
  mail,
  selectedChannelId,
  selectedDirectMessageId,
}: ViewState): OpenConversation | undefined {
  if (mail !== undefined) return undefined;
  if (selectedDirectMessageId !== undefined) return { id: selectedDirectMessageId, kind: "direct" };
  return selectedChannelId === undefined ? undefined : { id: selectedChannelId, kind: "channel" };
}

/** The conversation whose composer is at hand, also while mail lies over it. */
export function getSelectedConversationId(view: ViewState): string | undefined {
  return view.selectedDirectMessageId ?? view.selectedChannelId;
}

export function isOpenConversation(view: ViewState, id: string): boolean {
  return view.mail === undefined && getSelectedConversationId(view) === id;
}

/** The message of the open conversation that a search or the saved list leads to. */
export function getSearchTarget(view: ViewState): Message | undefined {
  const { searchTarget } = view;
  return searchTarget && isOpenConversation(view, searchTarget.channelId) ? searchTarget.message : undefined;
}

/** The message of the open conversation that the address points at. */
export function getLinkTarget(view: ViewState): MessageLinkTarget | undefined {
  const { linkTarget } = view;
  return linkTarget && isOpenConversation(view, linkTarget.channelId) ? linkTarget : undefined;
}

/** Whether the conversation is open at one of its messages, not at the latest. */
export function isAtTarget(view: ViewState): boolean {
  return getSearchTarget(view) !== undefined || getLinkTarget(view) !== undefined;
}

/** The channel on screen; none while a direct message is. */
export function getShownChannel(bootstrap: Bootstrap, view: ViewState): Channel | undefined {
  return view.selectedDirectMessageId === undefined
    ? findChannel(bootstrap, view.selectedChannelId)
    : undefined;
}

export function getShownDirectMessage(bootstrap: Bootstrap, view: ViewState): DirectConversation | undefined {
  return findDirectMessage(bootstrap, view.selectedDirectMessageId);
}

export function getActivityPanelKind({ kind }: AppRoute): ActivityPanelKind | undefined {
  return kind === "notifications" || kind === "mentions" || kind === "saved-messages" ? kind : undefined;
}

function chooseInitialChannel(
  bootstrap: Bootstrap,
  route: AppRoute,
  lastChannelId: string | undefined,
): Channel | undefined {
  if (route.kind === "direct-message") return undefined;
  const routed = route.kind === "channel" || route.kind === "channel-management" ? route.channelId : null;
  return (
    findChannel(bootstrap, routed ?? undefined) ??
    findChannel(bootstrap, lastChannelId) ??
    bootstrap.channels.find(({ name }) => name === "general") ??
    bootstrap.channels.find(({ visibility }) => visibility === "public") ??
    bootstrap.channels[0]
  );
}

/** What the address opens when a workspace starts. */
export function createViewState(
  bootstrap: Bootstrap,
  address: { pathname: string; search: string },
  lastChannelId: string | undefined,
): ViewState {
  const route = parseRoute(address.pathname);
  const channel = chooseInitialChannel(bootstrap, route, lastChannelId);
  const conversationId =
    route.kind === "direct-message"
      ? route.conversationId
      : route.kind === "channel"
        ? route.channelId
        : channel?.id;
  return {
    selectedChannelId: channel?.id,
    selectedDirectMessageId:
      route.kind === "direct-message" ? findDirectMessage(bootstrap, route.conversationId)?.id : undefined,
    myPage: route.kind === "my-page" ? route.section : undefined,
    console:
      route.kind === "system-console" &&
      canAccessConsoleSection(bootstrap.filePolicy.adminRole, route.section)
        ? route.section
        : undefined,
    createChannel: route.kind === "channel-create" && !isOnboardingTeam(bootstrap),
    newDirectMessage: route.kind === "direct-message-create",
    channelManagement:
      route.kind === "channel-management" ? { channelId: route.channelId ?? channel?.id } : undefined,
    activityPanel: getActivityPanelKind(route),
    mail: route.kind === "mail" ? { query: address.search } : undefined,
    drafts: route.kind === "drafts",
    threadRootId: readThreadIdFromUrl(address.pathname, address.search),
    linkTarget: readMessageLinkFromUrl(conversationId, address.search),
    searchTarget: undefined,
    highlightId: undefined,
    editingMessageId: undefined,
  };
}

const nothingOpen = {
  myPage: undefined,
  console: undefined,
  createChannel: false,
  newDirectMessage: false,
  channelManagement: undefined,
  activityPanel: undefined,
  mail: undefined,
  drafts: false,
  editingMessageId: undefined,
} satisfies Partial<ViewState>;

/** What a route changes in the view, and why it could not open what it names. */
interface RouteResult {
  change: Partial<ViewState>;
  refusal?: string;
}

function openRoute(bootstrap: Bootstrap, view: ViewState, route: AppRoute): RouteResult {
  switch (route.kind) {
    case "channel":
      return findChannel(bootstrap, route.channelId) === undefined
        ? { change: {}, refusal: "이 채널을 찾을 수 없거나 접근 권한이 없습니다." }
        : { change: { selectedChannelId: route.channelId, selectedDirectMessageId: undefined } };
    case "direct-message":
      return findDirectMessage(bootstrap, route.conversationId) === undefined
        ? { change: {}, refusal: "이 다이렉트 메시지를 찾을 수 없습니다." }
        : { change: { selectedChannelId: undefined, selectedDirectMessageId: route.conversationId } };
    case "channel-create":
      return isOnboardingTeam(bootstrap)
        ? { change: {}, refusal: "온보딩 공간에서는 새 채널을 만들 수 없습니다." }
        : { change: { createChannel: true } };
    case "direct-message-create":
      return { change: { newDirectMessage: true } };
    case "channel-management": {
      const named = findChannel(bootstrap, route.channelId ?? undefined)?.id;
      return {
        change: {
          selectedChannelId: named ?? view.selectedChannelId,
          channelManagement: { channelId: route.channelId ?? view.selectedChannelId },
        },
      };
    }
    case "my-page":
      return { change: { myPage: route.section } };
    case "system-console":
      return canAccessConsoleSection(
        bootstrap.filePolicy.adminRole,
        route.section,
        bootstrap.managedUserGroupIds.length > 0,
      )
        ? { change: { console: route.section } }
        : { change: {}, refusal: "시스템 콘솔 접근 권한이 없습니다." };
    case "notifications":
    case "mentions":
    case "saved-messages":
      return { change: { activityPanel: route.kind, threadRootId: undefined } };
    case "mail":
      return { change: { mail: { query: location.search }, threadRootId: undefined } };
    case "drafts":
      return { change: { drafts: true } };
    case "home":
      return { change: { selectedChannelId: view.selectedChannelId ?? bootstrap.channels[0]?.id } };
  }
}

/** Closes every view that has an address of its own and opens the one that the route names. */
export function resolveRoute(bootstrap: Bootstrap, view: ViewState, route: AppRoute): RouteResult {
  const { change, refusal } = openRoute(bootstrap, view, route);
  return { change: { ...nothingOpen, ...change }, ...(refusal === undefined ? {} : { refusal }) };
}
