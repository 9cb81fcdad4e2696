import type { Message, Thread } from "../../contracts/messages";

export const maxTimelineMessages = 1000;

/** The messages of the open conversation, replies included, in order of their sequence. */
export interface TimelineState {
  messages: Message[];
  hasOlder: boolean;
  loadingFirstPage: boolean;
  loadingOlder: boolean;
  olderFailed: boolean;
}

export interface ThreadState {
  thread: Thread | undefined;
  loading: boolean;
  loadingMore: boolean;
  error: string | undefined;
}

export const emptyTimeline: TimelineState = {
  messages: [],
  hasOlder: false,
  loadingFirstPage: false,
  loadingOlder: false,
  olderFailed: false,
};

export const noThread: ThreadState = {
  thread: undefined,
  loading: false,
  loadingMore: false,
  error: undefined,
};

/** One copy of each message, the later one winning, in order of their sequence. */
export function mergeMessages(older: readonly Message[], newer: readonly Message[]): Message[] {
  const last = older.at(-1);
  // Nearly every message arrives at the end: no need to sort a thousand for it.
  if (
    newer.length === 1 &&
    newer[0] !== undefined &&
    (last === undefined || newer[0].sequence > last.sequence)
  ) {
    return older.some(({ id }) => id === newer[0]?.id)
      ? [...older.filter(({ id }) => id !== newer[0]?.id), newer[0]]
      : [...older, newer[0]];
  }
  const byId = new Map(older.map((message) => [message.id, message]));
  for (const message of newer) byId.set(message.id, message);
  return [...byId.values()].sort((a, b) => a.sequence - b.sequence);
}

/** The same for the timeline, which keeps the newest thousand. */
export function mergeTimelineMessages(older: readonly Message[], newer: readonly Message[]): Message[] {
  return mergeMessages(older, newer).slice(-maxTimelineMessages);
}

/** Changes one message where it stands; without it the very same list comes back. */
export function changeMessage(
  messages: Message[],
  id: string,
  change: (message: Message) => Message,
): Message[] {
  const index = messages.findIndex((message) => message.id === id);
  const message = messages[index];
  return message === undefined ? messages : messages.with(index, change(message));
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
