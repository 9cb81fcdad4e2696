import { listMessages, listMessagesBefore } from "../../api/messages";
import type { Message } from "../../contracts/messages";
import { browserSession } from "../../lib/browser-session";
import { countPanes } from "../../lib/screen";
import type { Core } from "../core";
import { showPanel } from "../navigation/navigate";
import {
  getOpenConversation,
  getThreadRootId,
  isComposerCovered,
  isOpenConversation,
  type OpenConversation,
} from "../navigation/view";
import { isInView } from "./in-view";
import {
  dropUnreadMarker,
  findNewest,
  getLastSequence,
  isReadElsewhere,
  markConversationSeen,
  markReadToMarker,
  readStoredMarker,
  readWhatIsSeen,
} from "./read";
import { beginThread } from "./thread";
import { emptyTimeline, maxTimelineMessages, mergeTimelineMessages, openTimeline } from "./timeline";

/** Loads whatever the view opens, from now until the returned function ends it. */
export function startReading(core: Core): () => void {
  beginOpening(core);
  beginThread(core);
  core.followView = (view, previous) => {
    const isReopened =
      getOpenConversation(view) !== getOpenConversation(previous) || view.target !== previous.target;
    if (isReopened) beginOpening(core, getOpenConversation(previous));
    if (isReopened || getThreadRootId(view) !== getThreadRootId(previous)) beginThread(core);
    const panes = countPanes();
    const isUncovered = isComposerCovered(previous, panes) && !isComposerCovered(view, panes);
    if (isUncovered) void readWhatIsSeen(core);
    // What a dialog has covered is seen as soon as that is gone from the screen.
    else if (view.dialogs !== previous.dialogs || view.route !== previous.route)
      setTimeout(() => void readWhatIsSeen(core));
  };
  return () => {
    core.followView = () => {};
  };
}

/**
 * Clears what belonged to the last opening at once, so that nothing of it is ever drawn under another name. The
 * requests leave before the screen is drawn.
 */
function beginOpening(core: Core, previous?: OpenConversation): void {
  core.guards.reopen();
  const { view } = core.state;
  const conversation = getOpenConversation(view);
  core.scroll.reset(conversation !== undefined && view.target === undefined);
  const isSame = conversation !== undefined && conversation.id === previous?.id;
  core.patch("timeline", ({ unreadMarker }) => ({
    ...emptyTimeline,
    loadingFirstPage: conversation !== undefined,
    unreadMarker: isSame ? unreadMarker : conversation && readStoredMarker(core, conversation.id),
  }));
  if (!isSame) core.tell("conversationLeft");
  if (conversation === undefined) return;
  void loadFirstPage(core, conversation);
  if (core.hasCaughtUp) core.tell("conversationOpened", conversation);
}

/** Asks for what a new workspace opens before its screen is drawn, which takes as long as the answer. */
export function askAhead(core: Core): void {
  const conversation = getOpenConversation(core.state.view);
  if (conversation === undefined) return;
  const page = askForFirstPage(core, conversation);
  core.askedAhead = { conversation, page };
  page.catch(() => {
    // Whoever shows it deals with that.
  });
}

function askForFirstPage(
  core: Core,
  { id, kind }: OpenConversation,
  signal?: AbortSignal,
): Promise<Message[]> {
  const around = core.state.view.target?.sequence;
  return listMessages(id, kind, around === undefined ? undefined : { aroundSequence: around }, signal);
}

async function loadFirstPage(core: Core, conversation: OpenConversation): Promise<void> {
  const { id } = conversation;
  const guard = core.guards.latest("first page", "opening");
  const { askedAhead } = core;
  core.askedAhead = undefined;
  const renew = core.messageChanges.watch();
  try {
    const isAsked = askedAhead?.conversation === conversation;
    const page = renew(await (isAsked ? askedAhead.page : askForFirstPage(core, conversation, guard.signal)));
    guard.apply(() => {
      showFirstPage(core, id, page);
      core.patch("timeline", { loadingFirstPage: false, firstPageFailed: false });
      core.clearError("loading");
    });
  } catch (error) {
    guard.apply(() => {
      core.patch("timeline", { firstPageFailed: true });
      core.fail("메시지를 불러오지 못했습니다.", "loading");
    });
    browserSession.doubtAfter(error);
    // Until it has succeeded the conversation is loading: an empty list would look like a new conversation.
    guard.retry(() => void loadFirstPage(core, conversation));
  }
}

/** Asks anew for the open conversation and its thread as far as they are not there yet. */
export function retryOpening(core: Core): void {
  const conversation = getOpenConversation(core.state.view);
  if (conversation !== undefined && core.state.timeline.loadingFirstPage) {
    core.patch("timeline", { firstPageFailed: false });
    void loadFirstPage(core, conversation);
  }
  if (core.state.thread.thread === undefined) beginThread(core);
}

function showFirstPage(core: Core, conversationId: string, page: readonly Message[]): void {
  const { target } = core.state.view;
  const lastSequence = getLastSequence(core, conversationId);
  core.seenIds.rememberAll(page);
  core.patch("timeline", ({ messages }) =>
    openTimeline(page, messages, target && { lastSequence, message: target.message }),
  );
  if (core.state.timeline.endsAt !== undefined) core.scroll.endInPast();

  const shown = target && page.find(({ id }) => id === target.messageId);
  if (target && !core.state.timeline.messages.some(({ id }) => id === target.messageId))
    core.fail("찾는 메시지가 더 이상 없습니다.");
  // A link need not tell that its message is a reply.
  if (shown?.rootMessageId && !target?.rootMessageId)
    showPanel(core, { name: "thread", subject: shown.rootMessageId });

  // Whoever comes for one message has not read the latest ones. One that is gone leads to those.
  if (shown !== undefined || target?.message !== undefined || target?.rootMessageId !== undefined) return;
  const { unreadMarker } = core.state.timeline;
  if (unreadMarker !== undefined) {
    const { messageId, rootMessageId, sequence } = unreadMarker;
    // So many have come since that it stands further up.
    const isAbove = page[0] !== undefined && sequence < page[0].sequence;
    const isThere = isAbove || page.some(({ id }) => id === messageId || id === rootMessageId);
    if (isThere && !isReadElsewhere(core, unreadMarker, page)) return;
    dropUnreadMarker(core, conversationId);
  }
  if (!isInView(core, conversationId)) return;
  void markConversationSeen(core, conversationId, findNewest(core, conversationId, page));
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
  const renew = core.messageChanges.watch();
  try {
    const page = renew(await listMessagesBefore(conversation.id, conversation.kind, first.sequence));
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
  if (earlier.length === 0) {
    core.patch("timeline", { hasOlder: false });
    return;
  }
  core.seenIds.rememberAll(earlier);
  core.scroll.holdPlace(core.state.timeline.messages.map(({ id }) => `message-${id}`));
  core.patch("timeline", ({ messages: shown }) => {
    const room = maxTimelineMessages - shown.length;
    const messages = room > 0 ? mergeTimelineMessages(earlier.slice(-room), shown) : shown;
    // Those that found no room are still there to be searched for.
    return { messages, hasOlder: (messages[0]?.sequence ?? 0) > 1 };
  });
}

/** Leaves the message that a search or a link led to. */
function leaveTarget(core: Core): void {
  history.replaceState(history.state, "", location.pathname);
  core.patch("view", { query: "", target: undefined, highlightId: undefined });
}

/** Shows the latest message of a conversation, and every later one, as after posting one there, if it is still open. */
export function followLatest(core: Core, conversationId: string): void {
  if (!isOpenConversation(core.state.view, conversationId)) return;
  if (core.state.timeline.endsAt !== undefined) leaveTarget(core);
  core.scroll.followLatest();
}

/** Takes the reader back to the latest message, which counts as read from then on. */
export function jumpToLatest(core: Core): void {
  leaveTarget(core);
  core.scroll.followLatest();
  core.patch("timeline", { farFromLatest: false });
  void markReadToMarker(core);
}
