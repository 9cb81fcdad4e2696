import {
  getThread,
  listChannelMessages,
  listDirectConversationMessages,
  listMessagesBefore,
} from "../../api/messages";
import type { Message, Thread } from "../../contracts/messages";
import type { Core } from "../core/core";
import type { ResyncMode } from "../core/services";
import {
  addThreadReplies,
  maxTimelineMessages,
  receiveMessages,
  type TimelineState,
} from "../state/timeline";
import { getOpenConversation, type OpenConversation } from "../state/view";

const syncFailed = "누락된 메시지를 동기화하지 못했습니다.";
const retryAfterMs = 5000;

/** Makes the task that brings the open conversation up to date, without a hole between old and new messages. */
export function createResync(core: Core): (mode: ResyncMode) => Promise<void> {
  // Where a failed run began: what has arrived since stands behind a hole that is still to be filled.
  let unfilled: { opening: AbortSignal; after: number } | undefined;

  return async (mode) => {
    const conversation = getOpenConversation(core.state.view);
    if (conversation === undefined) return;
    const guard = core.guards.opening();
    const { timeline, thread } = core.state;
    const after =
      unfilled?.opening === guard.signal ? unfilled.after : (timeline.messages.at(-1)?.sequence ?? 0);
    try {
      const [messages, threadNow] = await Promise.all([
        timeline.endsAt === undefined
          ? listMissed(conversation, after, mode)
          : listShown(conversation, timeline),
        thread.thread && fetchThread(conversation, thread.thread).catch(() => undefined),
      ]);
      guard.apply(() => {
        unfilled = undefined;
        showMissed(core, dropOutdated(messages, timeline.messages, core.state.timeline.messages), threadNow);
        if (core.state.notices.error === core.t(syncFailed)) core.clearError();
      });
    } catch {
      guard.apply(() => {
        unfilled = { opening: guard.signal, after };
        core.fail(syncFailed);
        // Without a connection the next one begins with a resync anyway.
        const retry = () => core.state.connection.connected && core.services.scheduleResync(mode);
        setTimeout(() => guard.apply(retry), retryAfterMs);
      });
    }
  };
}

const listMessages = ({ id, kind }: OpenConversation, position?: Parameters<typeof listChannelMessages>[1]) =>
  (kind === "direct" ? listDirectConversationMessages : listChannelMessages)(id, position);

/**
 * The newest messages, back to those that are known. Where more are missing than the timeline holds, they
 * replace it.
 */
async function listMissed(
  conversation: OpenConversation,
  after: number,
  mode: ResyncMode,
): Promise<Message[]> {
  const [next, newest] = await Promise.all([
    mode === "reconnect" && after > 0 ? listMessages(conversation, { afterSequence: after }) : [],
    listMessages(conversation),
  ]);
  const known = next.at(-1)?.sequence ?? after;
  const missed = [newest];
  let count = newest.length;
  let first = newest[0]?.sequence ?? 0;
  while (known > 0 && first > known + 1 && count < maxTimelineMessages) {
    const earlier = await listMessagesBefore(conversation.id, conversation.kind, first);
    missed.unshift(earlier);
    count += earlier.length;
    first = earlier[0]?.sequence ?? 0;
  }
  return [...next, ...missed.flat()];
}

/** In the past only the messages around the reader are of interest. */
function listShown(conversation: OpenConversation, { messages }: TimelineState): Promise<Message[]> {
  const middle = messages[Math.floor(messages.length / 2)];
  return listMessages(conversation, middle && { aroundSequence: middle.sequence });
}

function fetchThread({ id }: OpenConversation, { root, replies: [first] }: Thread): Promise<Thread> {
  return getThread(id, root.id, first && first.sequence - 1);
}

/** Leaves out what an event has changed, added or removed here while the answer was on its way. */
function dropOutdated(
  fetched: readonly Message[],
  before: readonly Message[],
  now: readonly Message[],
): Message[] {
  const copies = (messages: readonly Message[]) => new Map(messages.map((message) => [message.id, message]));
  const [earlier, current] = [copies(before), copies(now)];
  return fetched.filter(({ id }) => earlier.get(id) === current.get(id));
}

function showMissed(core: Core, messages: readonly Message[], threadNow: Thread | undefined): void {
  core.seenIds.rememberAll(messages);
  core.patch("timeline", (timeline) => {
    const received = receiveMessages(timeline, messages);
    const [first] = received.messages;
    const hasOlder = first?.id === timeline.messages[0]?.id ? timeline.hasOlder : (first?.sequence ?? 0) > 1;
    return { ...received, hasOlder };
  });
  if (threadNow === undefined) return;
  core.seenIds.rememberAll(threadNow.replies);
  const { root } = threadNow;
  // A page of the thread may end before the replies that were missed; the timeline's pages hold them too.
  const replies = messages.filter(({ rootMessageId }) => rootMessageId === root.id);
  core.patch("thread", ({ thread }) =>
    thread?.root.id === root.id
      ? { thread: addThreadReplies({ ...thread, root }, [...threadNow.replies, ...replies]) }
      : {},
  );
}
