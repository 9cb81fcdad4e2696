import { listChannelMessages, listDirectConversationMessages, listMessagesBefore } from "../../api/messages";
import type { Message } from "../../contracts/messages";
import { loadChannelNotices } from "../../conversation/channel-notices/channel-notices";
import { loadPins } from "../../conversation/message-actions/operations";
import { loadPolls } from "../../conversation/polls/polls";
import { loadSlashResponses } from "../../conversation/slash-commands/slash-commands";
import { beginThread } from "../../conversation/thread/thread";
import { loadDrawingQuiz } from "../../games/load-drawing-quiz";
import { type MessageLinkTarget, readThreadIdFromUrl } from "../../lib/message-links";
import type { Core } from "../core";
import type { Guard } from "../guard";
import { closeMessageMenus, findConversationPath, navigate } from "../navigation/navigate";
import {
  getLinkTarget,
  getOpenConversation,
  getSearchTarget,
  isAtTarget,
  type OpenConversation,
  type ViewState,
} from "../navigation/view";
import { checkSession } from "../team/load";
import { emptyConversation } from "./conversation";
import { isCovered, isInView } from "./in-view";
import {
  dropUnreadMarker,
  getLastSequence,
  loadReadReceipts,
  markConversationSeen,
  markReadOnFocus,
  markReadToMarker,
  readStoredMarker,
} from "./read";
import { emptyTimeline, maxTimelineMessages, mergeTimelineMessages, openTimeline } from "./timeline";

const loadFailed = "메시지를 불러오지 못했습니다.";

/** Loads whatever the view opens, from now until the returned function ends it. */
export function startReading(core: Core): () => void {
  beginOpening(core);
  beginThread(core);
  core.followView = (view, previous) => {
    const reopened = !opensTheSame(view, previous);
    if (reopened) beginOpening(core, getOpenConversation(previous));
    if (reopened || view.threadRootId !== previous.threadRootId) beginThread(core);
    if (isCovered(previous) && !isCovered(view)) void markReadOnFocus(core);
  };

  const onFocus = () => void markReadOnFocus(core);
  addEventListener("focus", onFocus);
  document.addEventListener("visibilitychange", onFocus);
  return () => {
    core.followView = () => {};
    removeEventListener("focus", onFocus);
    document.removeEventListener("visibilitychange", onFocus);
  };
}

function opensTheSame(view: ViewState, previous: ViewState): boolean {
  return (
    getOpenConversation(view)?.id === getOpenConversation(previous)?.id &&
    getSearchTarget(view) === getSearchTarget(previous) &&
    isSameLink(getLinkTarget(view), getLinkTarget(previous))
  );
}

/** A link that is followed again opens its place again; one that only lost its thread, as that closed, doesn't. */
function isSameLink(link: MessageLinkTarget | undefined, previous: MessageLinkTarget | undefined): boolean {
  if (link === previous) return true;
  const lostThread = link?.rootMessageId === undefined && previous?.rootMessageId !== undefined;
  return lostThread && link?.messageId === previous.messageId;
}

/**
 * Clears what belonged to the last opening at once, so that nothing of it is ever drawn under another name. The
 * loads wait for the end of the present task: one step of the reader often changes the view several times. They
 * come before any other change, so that the requests leave before the screen is drawn.
 */
function beginOpening(core: Core, previous?: OpenConversation): void {
  const guard = core.guards.reopen();
  const { view } = core.state;
  const conversation = getOpenConversation(view);
  queueMicrotask(() =>
    guard.apply(() => {
      forgetOldTargets(core);
      if (conversation === undefined) return;
      void loadFirstPage(core, conversation, guard);
      if (core.hasCaughtUp) loadConversationState(core, conversation.id);
    }),
  );
  core.scroll.reset(conversation !== undefined && !isAtTarget(view));
  core.patch("timeline", { ...emptyTimeline, loadingFirstPage: conversation !== undefined });
  if (conversation === undefined || conversation.id !== previous?.id) {
    const unreadMarker = conversation && readStoredMarker(core, conversation.id);
    core.patch("conversation", { ...emptyConversation, unreadMarker });
    core.patch("overlays", { miniGames: false, tankBattle: false, meetingSetup: undefined });
  }
}

/** Loads all that hangs off the messages of the open conversation. */
export function loadConversationState(core: Core, conversationId: string): void {
  void loadReadReceipts(core, conversationId);
  void loadSlashResponses(core, conversationId);
  void loadPolls(core);
  void loadPins(core);
  void loadChannelNotices(core);
  void loadDrawingQuiz(core);
}

/** A search result of another conversation, and a thread that neither the address nor a target asks for. */
function forgetOldTargets(core: Core): void {
  const { view } = core.state;
  const search = getSearchTarget(view);
  if (search === undefined && view.searchTarget !== undefined) {
    core.patch("view", { searchTarget: undefined, highlightId: undefined });
  }
  const isThreadWanted =
    readThreadIdFromUrl(location.pathname, location.search) ??
    search?.rootMessageId ??
    getLinkTarget(view)?.rootMessageId;
  if (isThreadWanted) return;
  core.patch("view", { threadRootId: undefined });
  closeMessageMenus(core);
}

async function loadFirstPage(core: Core, { id, kind }: OpenConversation, guard: Guard): Promise<void> {
  const search = getSearchTarget(core.state.view);
  const link = getLinkTarget(core.state.view);
  if (link?.rootMessageId !== undefined) {
    core.patch("view", { threadRootId: link.rootMessageId, highlightId: link.messageId });
  }
  const around = search?.sequence ?? link?.sequence;
  const list = kind === "direct" ? listDirectConversationMessages : listChannelMessages;
  try {
    const page = await list(id, around === undefined ? undefined : { aroundSequence: around });
    guard.apply(() => {
      showFirstPage(core, id, page);
      core.patch("timeline", { loadingFirstPage: false });
      if (core.state.notices.error === core.t(loadFailed)) core.clearError();
    });
  } catch (error) {
    guard.apply(() => core.fail(loadFailed));
    checkSession(core, error);
    // Until it has succeeded the conversation is loading: an empty list would look like a new conversation.
    guard.retry(() => void loadFirstPage(core, { id, kind }, guard));
  }
}

function showFirstPage(core: Core, conversationId: string, page: readonly Message[]): void {
  const { view } = core.state;
  const search = getSearchTarget(view);
  const linkTarget = getLinkTarget(view);
  const lastSequence = getLastSequence(core, conversationId);
  const isAtTarget = search !== undefined || linkTarget !== undefined;

  core.seenIds.rememberAll(page);
  core.patch("timeline", ({ messages }) =>
    openTimeline(page, messages, isAtTarget ? { lastSequence, message: search } : undefined),
  );
  if (core.state.timeline.endsAt !== undefined) core.scroll.endInPast();

  const link = page.find(({ id }) => id === linkTarget?.messageId);
  const threadRootId = search?.rootMessageId ?? link?.rootMessageId;
  if (threadRootId) core.patch("view", { threadRootId });
  if (link !== undefined) core.patch("view", { highlightId: link.id });

  // Whoever comes for one message has not read the latest ones.
  if (search !== undefined || link !== undefined || linkTarget?.rootMessageId !== undefined) return;
  const { unreadMarker } = core.state.conversation;
  if (unreadMarker !== undefined) {
    const { messageId, rootMessageId } = unreadMarker;
    if (page.some(({ id }) => id === messageId || id === rootMessageId)) return;
    dropUnreadMarker(core, conversationId);
  }
  if (!isInView(core, conversationId)) return;
  const sequence = lastSequence ?? page.at(-1)?.sequence ?? 0;
  markConversationSeen(core, conversationId, sequence).catch(() => {
    // The next message or the next focus posts it again.
  });
}

/** Loads the page before the first message, and keeps what the reader looks at in its place. */
export async function loadEarlierMessages(core: Core): Promise<void> {
  const conversation = getOpenConversation(core.state.view);
  const { messages, hasOlder, loadingFirstPage, loadingOlder } = core.state.timeline;
  const first = messages[0];
  if (conversation === undefined || first === undefined || first.sequence <= 1) return;
  if (!hasOlder || loadingFirstPage || loadingOlder || messages.length >= maxTimelineMessages) return;

  const guard = core.guards.latest("earlier messages", "opening");
  core.scroll.releasePlace();
  core.patch("timeline", { loadingOlder: true, olderFailed: false });
  try {
    const page = await listMessagesBefore(conversation.id, conversation.kind, first.sequence);
    guard.apply(() => addEarlierMessages(core, conversation.id, first.sequence, page));
  } catch {
    guard.apply(() => core.patch("timeline", { olderFailed: true }));
  }
  guard.apply(() => core.patch("timeline", { loadingOlder: false }));
}

function addEarlierMessages(
  core: Core,
  conversationId: string,
  before: number,
  page: readonly Message[],
): void {
  const earlier = page.filter(({ channelId, sequence }) => channelId === conversationId && sequence < before);
  const first = earlier[0];
  if (first === undefined) {
    core.patch("timeline", { hasOlder: false });
    return;
  }
  core.seenIds.rememberAll(earlier);
  core.scroll.holdPlace(core.state.timeline.messages.map(({ id }) => `message-${id}`));
  core.patch("timeline", ({ messages }) => {
    const room = maxTimelineMessages - messages.length;
    return {
      messages: room > 0 ? mergeTimelineMessages(earlier.slice(-room), messages) : messages,
      hasOlder: first.sequence > 1,
    };
  });
}

/** Leaves the message that a search or a link led to. */
function leaveTargets(core: Core): void {
  core.patch("view", { searchTarget: undefined, linkTarget: undefined, highlightId: undefined });
  history.replaceState(history.state, "", location.pathname);
}

/** Shows the latest message, and every later one, as after sending one. */
export function followLatest(core: Core): void {
  if (core.state.timeline.endsAt !== undefined) leaveTargets(core);
  core.scroll.followLatest();
}

/** Takes the reader back to the latest message, which counts as read from then on. */
export function jumpToLatest(core: Core): void {
  leaveTargets(core);
  core.scroll.followLatest();
  core.patch("timeline", { farFromLatest: false });
  void markReadToMarker(core);
}

/** Opens a message that a search or a list has found, in its conversation and marked. */
export function openFoundMessage(core: Core, message: Message): void {
  core.scroll.stopFollowing();
  core.patch("view", {
    searchTarget: { channelId: message.channelId, message },
    linkTarget: undefined,
    highlightId: message.id,
  });
  navigate(core, findConversationPath(core, message.channelId));
}
