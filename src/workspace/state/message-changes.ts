import type { Message, Thread } from "../../contracts/messages";
import type { RealtimeEventOf } from "../../contracts/realtime";
import { changeMessage } from "./timeline";

/** The root of a thread that has got a reply; one that was known before is not counted again. */
export function countReply(root: Message, reply: Message, isNew: boolean): Message {
  const replyCount = (root.replyCount ?? 0) + (isNew ? 1 : 0);
  return { ...root, replyCount, lastReplyAt: reply.createdAt };
}

/** The new copy of a message, which is the same for everybody, with what only this person's copy knows. */
export function replaceMessage(message: Message, next: Message): Message {
  return {
    ...next,
    reactions: message.reactions,
    savedByMe: message.savedByMe,
    replyCount: next.replyCount ?? message.replyCount,
    lastReplyAt: next.lastReplyAt === undefined ? message.lastReplyAt : next.lastReplyAt,
  };
}

function forgetReply(
  root: Message,
  { replyCount, lastReplyAt }: RealtimeEventOf<"message.deleted">,
  wasCounted: boolean,
  lastKnownReplyAt: string | null,
): Message {
  return {
    ...root,
    replyCount: replyCount ?? Math.max(0, (root.replyCount ?? 0) - (wasCounted ? 1 : 0)),
    lastReplyAt: lastReplyAt === undefined ? lastKnownReplyAt : lastReplyAt,
  };
}

/** The timeline without a deleted message, its root counting one reply less. */
export function removeFromTimeline(
  messages: Message[],
  event: RealtimeEventOf<"message.deleted">,
): Message[] {
  const { messageId, rootMessageId } = event;
  const rest = messages.filter(({ id }) => id !== messageId);
  const kept = rest.length === messages.length ? messages : rest;
  return rootMessageId
    ? changeMessage(kept, rootMessageId, (root) => forgetReply(root, event, true, null))
    : kept;
}

/** The thread without a deleted reply. */
export function removeFromThread(thread: Thread, event: RealtimeEventOf<"message.deleted">): Thread {
  const replies = thread.replies.filter(({ id }) => id !== event.messageId);
  const wasHere = replies.length < thread.replies.length;
  if (!wasHere && event.rootMessageId !== thread.root.id) return thread;
  const root = forgetReply(thread.root, event, wasHere, replies.at(-1)?.createdAt ?? null);
  return { ...thread, root, replies };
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
