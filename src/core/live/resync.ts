import { getThread, listMessages, listMessagesBefore } from "../../api/messages";
import { isGone } from "../../api/unanswered";
import type { Message, Thread } from "../../contracts/messages";
import type { Core } from "../core";
import type { Guard } from "../guard";
import { refreshMessage } from "../messages/message-changes";
import { removeMessage } from "../messages/on-screen";
import { readWhatIsSeen } from "../messages/read";
import { refreshMessages, type Stretch } from "../messages/refresh-messages";
import { maxTimelineMessages } from "../messages/timeline";
import { getOpenConversation, type OpenConversation } from "../navigation/view";
import { findConversation } from "../team/team";
import type { ResyncMode } from "./services";

/** Makes the task that brings the open conversation up to date, without a hole between old and new messages. */
export function createResync(core: Core): (mode: ResyncMode) => Promise<void> {
  // Where a run began that has yet to come to its end: what has arrived since stands behind a hole that is still to be filled.
  let unfilled: { opening: AbortSignal; after: number } | undefined;
  let failures = 0;

  return async (mode) => {
    const conversation = getOpenConversation(core.state.view);
    if (conversation === undefined) return;
    const opening = core.guards.opening().signal;
    const guard = core.guards.latest("resync", "opening");
    const { messages, endsAt } = core.state.timeline;
    const { thread } = core.state.thread;
    const after = unfilled?.opening === opening ? unfilled.after : (messages.at(-1)?.sequence ?? 0);
    unfilled = { opening, after };
    // What was missed may be changed or deleted while it is on its way, when there is no copy of it here yet.
    const renew = core.messageChanges.watch();
    const show = (stretch: Stretch) =>
      guard.apply(() => showStretch(core, messages, { ...stretch, messages: renew(stretch.messages) }));
    core.patch("timeline", { isCatchingUp: endsAt === undefined });
    core.tell("conversationOpened", conversation);
    const following = thread && followThread(core, conversation, thread, guard);
    following?.catch(() => {
      // The messages come without it, and what has failed is tried again with them.
    });
    try {
      const missed = endsAt === undefined ? await listMissed(conversation, after, mode, guard) : undefined;
      if (missed) show(missed);
      guard.apply(() => {
        unfilled = undefined;
        core.patch("timeline", { isCatchingUp: false });
        // Whoever goes on before the slow list of conversations has come has read what they saw here.
        const newest = core.state.timeline.messages.at(-1)?.sequence ?? 0;
        const unread = findConversation(core.state.team.bootstrap, conversation.id)?.unreadCount ?? 0;
        if (missed && (newest > after || unread > 0)) void readWhatIsSeen(core);
      });
      // What stood here before may have been changed or deleted meanwhile.
      let to = missed?.from ?? (endsAt ?? 0) + 1;
      const first = messages[0]?.sequence ?? to;
      while (first < to && !guard.signal.aborted) {
        const earlier = await listMessagesBefore(conversation.id, conversation.kind, to, guard.signal);
        const from = earlier[0]?.sequence ?? 0;
        show({ from, to, messages: earlier.filter(({ sequence }) => sequence >= first) });
        to = from;
      }
      const isThreadLeft = await following;
      guard.apply(() => {
        if (thread && !isThreadLeft)
          removeMessage(core, { channelId: conversation.id, messageId: thread.root.id });
        failures = 0;
        core.clearError("catching up");
      });
    } catch {
      guard.apply(() => {
        core.fail("누락된 메시지를 동기화하지 못했습니다.", "catching up");
        guard.retry(() => {
          // Without a connection the next one begins with a resync anyway.
          if (core.state.connection.connected) core.services.scheduleResync(mode);
        }, failures++);
      });
    }
  };
}

/**
 * The newest messages, back to those that are known. Where more are missing than the timeline holds, they
 * replace it.
 */
async function listMissed(
  { id, kind }: OpenConversation,
  after: number,
  mode: ResyncMode,
  { signal }: Guard,
): Promise<Stretch> {
  const [next, newest] = await Promise.all([
    mode === "reconnect" && after > 0 ? listMessages(id, kind, { afterSequence: after }, signal) : [],
    listMessages(id, kind, undefined, signal),
  ]);
  const known = next.at(-1)?.sequence ?? after;
  const missed = [newest];
  let count = newest.length;
  let first = newest[0]?.sequence ?? 0;
  while (known > 0 && first > known + 1 && count < maxTimelineMessages) {
    const earlier = await listMessagesBefore(id, kind, first, signal);
    missed.unshift(earlier);
    count += earlier.length;
    first = earlier[0]?.sequence ?? 0;
  }
  const reachesKnown = known > 0 && first <= known + 1;
  return {
    from: reachesKnown ? Math.min(after + 1, first) : first,
    to: Number.POSITIVE_INFINITY,
    messages: [...next, ...missed.flat()],
  };
}

/** Brings the open thread up to date; false where it is gone with its root, or with the whole conversation. */
async function followThread(
  core: Core,
  conversation: OpenConversation,
  thread: Thread,
  guard: Guard,
): Promise<boolean> {
  const renew = core.messageChanges.watch();
  try {
    const fetched = await fetchThread(conversation, thread, guard);
    guard.apply(() => showThread(core, thread, { ...fetched, replies: renew(fetched.replies) }));
  } catch (error) {
    if (!isGone(error)) throw error;
    return false;
  }
  return true;
}

/** The thread as far as it has been loaded here, and to its end if that was reached. */
async function fetchThread({ id }: OpenConversation, shown: Thread, { signal }: Guard): Promise<Thread> {
  const [first] = shown.replies;
  const end = shown.nextAfterSequence ?? Number.POSITIVE_INFINITY;
  let thread = await getThread(id, shown.root.id, first && first.sequence - 1, signal);
  while (thread.nextAfterSequence !== null && thread.nextAfterSequence < end) {
    const next = await getThread(id, shown.root.id, thread.nextAfterSequence, signal);
    thread = { ...next, replies: [...thread.replies, ...next.replies] };
  }
  return thread;
}

function showStretch(core: Core, before: readonly Message[], stretch: Stretch): void {
  core.seenIds.rememberAll(stretch.messages);
  core.patch("timeline", (timeline) => {
    const messages = refreshMessages(timeline.messages, before, stretch).slice(-maxTimelineMessages);
    const [first] = messages;
    const isSameStart = first?.id === timeline.messages[0]?.id;
    return { messages, hasOlder: isSameStart ? timeline.hasOlder : (first?.sequence ?? 0) > 1 };
  });
}

function showThread(core: Core, before: Thread, fetched: Thread): void {
  core.seenIds.rememberAll(fetched.replies);
  const { replies: messages, nextAfterSequence } = fetched;
  core.patch("thread", ({ thread }) => {
    if (thread?.root.id !== before.root.id) return {};
    const known = new Set(before.replies.map(({ id }) => id));
    const arrived = thread.replies.filter(({ id }) => !known.has(id));
    const root =
      thread.root === before.root
        ? fetched.root
        : refreshMessage(fetched.root, before.root, thread.root, arrived);
    const replies = refreshMessages(thread.replies, before.replies, {
      from: 0,
      // What has come since may stand behind those that are still to be loaded.
      to: (nextAfterSequence ?? Number.POSITIVE_INFINITY) + 1,
      messages,
    });
    return { thread: { root, replies, nextAfterSequence } };
  });
}
