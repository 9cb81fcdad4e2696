import type { Message, Thread } from "../../contracts/messages";
import { changeMessage } from "./message-changes";
import type { UnreadMarker } from "./unread-marker";

export const maxTimelineMessages = 1000;

/** The messages of the open conversation, replies included, in order of their sequence. */
export interface TimelineState {
  messages: Message[];
  hasOlder: boolean;
  loadingFirstPage: boolean;
  /** The latest try has failed; another one follows by itself. */
  firstPageFailed: boolean;
  loadingOlder: boolean;
  olderFailed: boolean;
  /**
   * The last message here while the timeline shows a place in the past: what is newer does not follow it and
   * waits until the latest messages are opened.
   */
  endsAt: number | undefined;
  /** From here on the person has marked everything as unread. */
  unreadMarker: UnreadMarker | undefined;
  /** It was set just now: the person has seen what they mark. */
  hasJustMarked: boolean;
  /** What was missed is still on its way: messages that come meanwhile stand behind a hole. */
  isCatchingUp: boolean;
  /** The reader has gone so far back that a way to the latest message is offered. */
  farFromLatest: boolean;
  /** The reader has gone up since the conversation was opened, if only a little. */
  hasGoneUp: boolean;
}

export interface ThreadState {
  thread: Thread | undefined;
  loading: boolean;
  loadingMore: boolean;
  error: string | undefined;
  /** What kept it from being loaded. */
  failure: unknown;
}

export const emptyTimeline: TimelineState = {
  messages: [],
  hasOlder: false,
  loadingFirstPage: false,
  firstPageFailed: false,
  loadingOlder: false,
  olderFailed: false,
  endsAt: undefined,
  unreadMarker: undefined,
  hasJustMarked: false,
  isCatchingUp: false,
  farFromLatest: false,
  hasGoneUp: false,
};

export const noThread: ThreadState = {
  thread: undefined,
  loading: false,
  loadingMore: false,
  error: undefined,
  failure: undefined,
};

/** One copy of each message, the later one winning, in order of their sequence. */
export function mergeMessages(older: readonly Message[], newer: readonly Message[]): Message[] {
  const [only] = newer;
  // Nearly every message arrives at the end: no need to sort a thousand for it.
  if (newer.length === 1 && only !== undefined && only.sequence > (older.at(-1)?.sequence ?? 0)) {
    return [...older.filter(({ id }) => id !== only.id), only];
  }
  const byId = new Map(older.map((message) => [message.id, message]));
  for (const message of newer) byId.set(message.id, message);
  return [...byId.values()].sort((a, b) => a.sequence - b.sequence);
}

/** Adds messages to the timeline, which keeps the newest thousand. */
export function mergeTimelineMessages(older: readonly Message[], newer: readonly Message[]): Message[] {
  return mergeMessages(older, newer).slice(-maxTimelineMessages);
}

/**
 * The first page of a conversation, with what has arrived since it was asked for. Around a target it ends in the
 * past unless it reaches the newest message.
 */
export function openTimeline(
  page: readonly Message[],
  received: readonly Message[],
  target?: { message: Message | undefined; lastSequence: number | undefined },
): Pick<TimelineState, "messages" | "hasOlder" | "endsAt"> {
  const hasOlder = (page[0]?.sequence ?? 0) > 1;
  if (target === undefined) {
    return { messages: mergeTimelineMessages(page, received), hasOlder, endsAt: undefined };
  }
  // Replies are listed in their thread; a root that the page lacks is still what the reader came for.
  const root = target.message?.rootMessageId ? undefined : target.message;
  const messages = root === undefined ? page : mergeMessages([root], page);
  let end = page.at(-1)?.sequence ?? 0;
  for (const { sequence } of received) if (sequence === end + 1) end = sequence;
  const endsAt = end < (target.lastSequence ?? 0) ? end : undefined;
  return {
    ...receiveMessages({ ...emptyTimeline, messages: [...messages], endsAt }, received),
    hasOlder,
    endsAt,
  };
}

/** Takes in messages from a page, a send or an event; every source of messages for the timeline uses it. */
export function receiveMessages(
  { messages: shown, hasOlder, endsAt }: TimelineState,
  newer: readonly Message[],
): Pick<TimelineState, "messages" | "hasOlder"> {
  const following = endsAt === undefined ? newer : newer.filter(({ sequence }) => sequence <= endsAt);
  if (following.length === 0) return { messages: shown, hasOlder };
  const messages = mergeTimelineMessages(shown, following);
  const [first] = shown;
  // A full timeline drops its first message to make room for the new one.
  const hasDropped = first !== undefined && (messages[0]?.sequence ?? 0) > first.sequence;
  return { messages, hasOlder: hasOlder || hasDropped };
}

/** Puts replies into the thread that holds them, the later copies winning. */
export function addThreadReplies(
  thread: Thread | undefined,
  replies: readonly Message[],
): Thread | undefined {
  return thread && { ...thread, replies: mergeMessages(thread.replies, replies) };
}

/** The copy of a message that is on screen, in the conversation or in its thread. */
export function findMessage(
  { timeline, thread: { thread } }: { timeline: TimelineState; thread: ThreadState },
  id: string,
): Message | undefined {
  const threadMessages = thread === undefined ? [] : [thread.root, ...thread.replies];
  return [...timeline.messages, ...threadMessages].find((message) => message.id === id);
}

/** Changes the thread's root or reply with this id. */
export function changeThreadMessage(
  thread: Thread | undefined,
  id: string,
  change: (message: Message) => Message,
): Thread | undefined {
  if (thread === undefined) return undefined;
  if (thread.root.id === id) return { ...thread, root: change(thread.root) };
  const replies = changeMessage(thread.replies, id, change);
  return replies === thread.replies ? thread : { ...thread, replies };
}
