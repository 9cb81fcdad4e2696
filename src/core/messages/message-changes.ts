import type { Message, Thread } from "../../contracts/messages";
import type { Reaction } from "../../contracts/reactions";
import type { RealtimeEventOf } from "../../contracts/realtime";
import { findChanges } from "../../lib/find-changes";

const toTime = (moment: string | null | undefined) => (moment ? Date.parse(moment) : 0);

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

/** Changes a message in a feature's own list of what holds messages; one that was deleted leaves it. */
export function changeHeld<Holder extends { message: Message }>(
  list: readonly Holder[],
  id: string,
  change: (message: Message) => Message,
): readonly Holder[] {
  const index = list.findIndex(({ message }) => message.id === id);
  const holder = list[index];
  if (holder === undefined) return list;
  const message = change(holder.message);
  return message.systemEvent === "deleted"
    ? list.toSpliced(index, 1)
    : list.with(index, { ...holder, message });
}

/** Lets replies quote the words that a message has now; one that is gone is quoted no more. */
export function quoteAnew(messages: Message[], id: string, text: string | undefined): Message[] {
  const isQuoted = ({ replyContext, parentMessageId, rootMessageId }: Message) =>
    replyContext != null && replyContext.text !== text && (parentMessageId ?? rootMessageId) === id;
  if (!messages.some(isQuoted)) return messages;
  return messages.map((message) => {
    if (!isQuoted(message) || !message.replyContext) return message;
    return { ...message, replyContext: text === undefined ? null : { ...message.replyContext, text } };
  });
}

/** The root of a thread that has got a reply; one that was known before is not counted again. */
export function countReply(root: Message, reply: Message, isNew: boolean): Message {
  const replyCount = (root.replyCount ?? 0) + (isNew ? 1 : 0);
  return { ...root, replyCount, lastReplyAt: reply.createdAt };
}

/** The same for a copy that was fetched while the reply came, and may count it already. */
export function countArrived(root: Message, reply: Message): Message {
  return toTime(root.lastReplyAt) < toTime(reply.createdAt) ? countReply(root, reply, true) : root;
}

/**
 * A loaded thread together with the replies that have come while it was on its way. `known` are the messages that were there
 * when it was asked for, if any.
 */
export function addArrivedReplies(
  thread: Thread,
  messages: readonly Message[],
  known: readonly Message[] | undefined,
): Thread {
  const { root, replies, nextAfterSequence } = thread;
  const last = replies.at(-1)?.sequence ?? root.sequence;
  const later = messages.filter(
    ({ rootMessageId, sequence }) => rootMessageId === root.id && sequence > last,
  );
  // The next pages bring what was there before.
  const arrived =
    nextAfterSequence === null ? later : later.filter((reply) => known?.includes(reply) === false);
  return {
    ...thread,
    root: arrived.reduce(countArrived, root),
    replies: [...replies, ...arrived],
  };
}

/**
 * The new copy of a message, which is the same for everybody, with what only this person's copy knows. An answer that
 * comes late brings no older text back, nothing that was deleted, and forgets no reply.
 */
export function replaceMessage(message: Message, next: Message): Message {
  const isGone = message.systemEvent === "deleted";
  const isLate = isGone || toTime(message.editedAt) > toTime(next.editedAt);
  // What stands in the place of a deleted message was never edited.
  if (isLate && next.systemEvent !== "deleted") return message;
  const { reactions, savedByMe } = message;
  const { replyCount, lastReplyAt } =
    next.replyCount === undefined || toTime(message.lastReplyAt) > toTime(next.lastReplyAt) ? message : next;
  return { ...next, reactions, savedByMe, replyCount, lastReplyAt };
}

/** The fetched reactions, with those emoji as they are now that have changed while the message was fetched. */
function refreshReactions(
  fetched: readonly Reaction[],
  before: readonly Reaction[],
  now: readonly Reaction[],
): Reaction[] {
  const find = (list: readonly Reaction[], emoji: string) =>
    list.find((reaction) => reaction.emoji === emoji);
  const hasChanged = ({ emoji }: Reaction) => find(before, emoji) !== find(now, emoji);
  return [
    ...fetched.flatMap((reaction) => (hasChanged(reaction) ? (find(now, reaction.emoji) ?? []) : reaction)),
    ...now.filter((reaction) => hasChanged(reaction) && !find(fetched, reaction.emoji)),
  ];
}

/**
 * A message that was fetched while events have changed its copy here: those changes stay. Replies that came in that
 * time are counted on top of the fetched ones, which they may be missing among.
 */
export function refreshMessage(
  fetched: Message,
  before: Message,
  now: Message,
  arrived: readonly Message[],
): Message {
  const refreshed = { ...fetched, ...findChanges(before, now) };
  if (now.reactions !== before.reactions) {
    refreshed.reactions = refreshReactions(
      fetched.reactions ?? [],
      before.reactions ?? [],
      now.reactions ?? [],
    );
  }
  const { replyCount = 0, lastReplyAt } = fetched;
  const hasLost = (now.replyCount ?? 0) < (before.replyCount ?? 0);
  if (hasLost || now.replyCount === before.replyCount) return refreshed;
  if (toTime(lastReplyAt) >= toTime(now.lastReplyAt)) return { ...refreshed, replyCount, lastReplyAt };
  const isUncounted = ({ rootMessageId, createdAt }: Message) =>
    rootMessageId === now.id && toTime(createdAt) > toTime(lastReplyAt);
  return { ...refreshed, replyCount: replyCount + Math.max(1, arrived.filter(isUncounted).length) };
}

/** What is known of a message that is gone for good; its thread's new counts only if the server told them. */
export type Deletion = Pick<
  RealtimeEventOf<"message.deleted">,
  "channelId" | "messageId" | "rootMessageId" | "replyCount" | "lastReplyAt"
>;

/** The root of a thread that has lost a reply. */
export function forgetReply(
  root: Message,
  { replyCount, lastReplyAt }: Deletion,
  wasCounted: boolean,
  lastKnownReplyAt = root.lastReplyAt,
): Message {
  const left = replyCount ?? Math.max(0, (root.replyCount ?? 0) - (wasCounted ? 1 : 0));
  const last = lastReplyAt === undefined ? lastKnownReplyAt : lastReplyAt;
  return { ...root, replyCount: left, lastReplyAt: left === 0 ? null : last };
}

/** The timeline without a deleted message, its root counting one reply less. */
export function removeFromTimeline(messages: Message[], deletion: Deletion): Message[] {
  const { messageId, rootMessageId } = deletion;
  const rest = messages.filter(({ id }) => id !== messageId);
  const kept = rest.length === messages.length ? messages : rest;
  return rootMessageId
    ? changeMessage(kept, rootMessageId, (root) => forgetReply(root, deletion, true))
    : kept;
}

/** The thread without a deleted reply. */
export function removeFromThread(thread: Thread, deletion: Deletion): Thread {
  const replies = thread.replies.filter(({ id }) => id !== deletion.messageId);
  const wasHere = replies.length < thread.replies.length;
  if (!wasHere && deletion.rootMessageId !== thread.root.id) return thread;
  // Only the end of the thread tells when its last reply came.
  const last = thread.nextAfterSequence === null ? (replies.at(-1)?.createdAt ?? null) : undefined;
  return { ...thread, root: forgetReply(thread.root, deletion, wasHere, last), replies };
}

/** The message after somebody has added or taken back a reaction; its emoji keep their places. */
export function changeReaction(
  message: Message,
  { emoji, customEmoji, count, active }: RealtimeEventOf<"message.reaction.changed">,
  isMine: boolean,
): Message {
  const { reactions = [] } = message;
  const index = reactions.findIndex((reaction) => reaction.emoji === emoji);
  const known = reactions[index];
  if (count === 0) {
    return known === undefined ? message : { ...message, reactions: reactions.toSpliced(index, 1) };
  }
  const custom = customEmoji === undefined ? {} : { customEmoji };
  if (known === undefined) {
    const added = { emoji, ...custom, count, reactedByMe: isMine && active };
    return { ...message, reactions: [...reactions, added] };
  }
  const changed = { ...known, ...custom, count, reactedByMe: isMine ? active : known.reactedByMe };
  return { ...message, reactions: reactions.with(index, changed) };
}

/**
 * The message after the person has changed a reaction of their own, which moves its emoji to the end. Where the
 * event of this very change has come before the answer, what it and later ones have told is newer.
 */
export function changeOwnReaction(
  message: Message,
  emoji: string,
  active: boolean,
  answer: Reaction | null,
): Message {
  const { reactions = [] } = message;
  const known = reactions.find((reaction) => reaction.emoji === emoji);
  const reaction = known?.reactedByMe === active ? known : answer;
  const others = reactions.filter((other) => other !== known);
  return { ...message, reactions: reaction === null ? others : [...others, reaction] };
}
