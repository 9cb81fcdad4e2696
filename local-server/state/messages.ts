/*
 * Stores a conversation's messages and does everything that changes them: posting, editing,
 * deleting and reacting, besides cutting pages and shaping a message for a reader. What a person
 * writes enters at sendMessage, which checks it, goes on to postMessage, which publishes it, and
 * ends in addMessage, which numbers and stores it. System events enter at postMessage through
 * recordEvent and so skip the sender's checks. addMessage appends with rising sequence numbers,
 * and pageOf relies on that order. Changes are made to the stored message first and published
 * afterwards, so that the event carries the new state.
 */
import { randomUUID } from "node:crypto";
import type { UserMention } from "../../src/contracts/mentions";
import type {
  EditMessageRequest,
  Message,
  MessageAuthor,
  MessagePageQuery,
  SendMessageRequest,
  SystemEventKind,
} from "../../src/contracts/messages";
import type { Reaction } from "../../src/contracts/reactions";
import { found, Refusal } from "../errors";
import { messagePolicy } from "./bootstrap";
import type { Company, Conversation, StoredMessage, TeamUser } from "./company";
import { accountsOf, managesChannel } from "./conversations";
import { findMentions } from "./mentions";
import { notifyOfMessage } from "./notifications";
import { toAuthor } from "./people";

export function messageIn(conversation: Conversation, messageId: string): StoredMessage {
  return found(
    conversation.messages.find((message) => message.id === messageId),
    "Message",
    "MESSAGE_NOT_FOUND",
  );
}

/** A message as one reader sees it, or, without a reader, as events carry it. */
export function toMessage(company: Company, message: StoredMessage, reader?: TeamUser): Message {
  // The reactors map holds the user ids behind each emoji. It is taken out here, and a reader gets
  // counts instead.
  const { reactors, ...rest } = message;
  // One event goes to many accounts, so it cannot carry reactedByMe or savedByMe, which differ
  // from reader to reader.
  if (!reader) return rest;
  // Emojis come in the order of their first use, as a Map keeps insertion order. One that lost its
  // last reaction and is used again moves to the end.
  const reactions = [...reactors.keys()].flatMap(
    (emoji) => toReaction(company, message, emoji, reader) ?? [],
  );
  return { ...rest, reactions, savedByMe: company.person(reader.accountId).savedMessageIds.has(message.id) };
}

export function toReaction(
  company: Company,
  message: StoredMessage,
  emoji: string,
  reader: TeamUser,
): Reaction | null {
  const userIds = message.reactors.get(emoji);
  if (!userIds) return null;
  const customEmoji = company.customEmojiOf(emoji);
  return {
    emoji,
    count: userIds.size,
    reactedByMe: userIds.has(reader.id),
    ...(customEmoji && { customEmoji }),
  };
}

/** The newest messages, or those after, before or around a position. */
export function pageOf(conversation: Conversation, query: MessagePageQuery): StoredMessage[] {
  const { messages } = conversation;
  // If several positions are given, afterSequence wins over aroundSequence, and that over
  // beforeSequence; with none the page ends at the newest message.
  const { afterSequence, beforeSequence, aroundSequence, limit } = query;
  // Gives an index, not a sequence, because deleted messages leave gaps. With the sequences 1, 2,
  // 5, 6, firstFrom(3) is index 2; past the end it is the length, which makes an empty slice.
  const firstFrom = (sequence: number) => {
    const index = messages.findIndex((message) => message.sequence >= sequence);
    return index === -1 ? messages.length : index;
  };
  if (afterSequence !== undefined) {
    // The position itself is left out: after 2, in 1, 2, 5, 6, the page starts at 5.
    const start = firstFrom(afterSequence + 1);
    return messages.slice(start, start + limit);
  }
  if (aroundSequence !== undefined) {
    // About half of the page lies before the position: with limit 5 and the message at index 10,
    // it runs from index 8 to 12. Near the end the page gets shorter and is not moved back to fill
    // up.
    const start = Math.max(0, firstFrom(aroundSequence) - Math.floor(limit / 2));
    return messages.slice(start, start + limit);
  }
  // The end is exclusive, so the message at beforeSequence is not repeated: before 5 with limit 2,
  // in 1, 2, 5, 6, gives 1 and 2.
  const end = beforeSequence === undefined ? messages.length : firstFrom(beforeSequence);
  return messages.slice(Math.max(0, end - limit), end);
}

function checkMayPost(conversation: Conversation, author: TeamUser): void {
  if (conversation.kind === "direct") return;
  // Stands before the policy check, so that an archived channel refuses its managers too.
  if (conversation.archivedAt) throw new Refusal(409, "CHANNEL_ARCHIVED", "The channel is archived");
  if (conversation.postingPolicy === "restricted" && !managesChannel(conversation, author)) {
    throw new Refusal(403, "POSTING_RESTRICTED", "Only managers may post in this channel");
  }
}

export type MessageDraft = Partial<Omit<StoredMessage, "id" | "sequence" | "author" | "channelId">> & {
  text: string;
};

/** Puts a message at the end of its conversation. */
export function addMessage(
  company: Company,
  conversation: Conversation,
  author: MessageAuthor,
  draft: MessageDraft,
): StoredMessage {
  // Order matters here: the defaults stand before the draft so that it can replace them, while
  // ids, author and sequence stand after it so that it cannot.
  const message: StoredMessage = {
    clientMessageId: randomUUID(),
    priority: "standard",
    attachments: [],
    mentions: [],
    groupMentions: [],
    channelMention: null,
    rootMessageId: null,
    parentMessageId: null,
    replyCount: 0,
    lastReplyAt: null,
    createdAt: company.now(),
    editedAt: null,
    reactors: new Map(),
    ...draft,
    id: randomUUID(),
    organizationId: conversation.teamId,
    channelId: conversation.id,
    author,
    sequence: conversation.lastSequence + 1,
  };
  // The counter is kept apart from the array, so deleting the newest message frees no number:
  // after 1, 2, 3 without 3, the next is still 4.
  conversation.lastSequence = message.sequence;
  conversation.messages.push(message);
  // Replies are counted on the root of the thread, not on the parent; deleteMessage takes the
  // count back.
  if (message.rootMessageId) {
    const root = messageIn(conversation, message.rootMessageId);
    root.replyCount++;
    root.lastReplyAt = message.createdAt;
  }
  return message;
}

/** Posts a message, tells everybody in the conversation and notifies those whom it concerns. */
export function postMessage(
  company: Company,
  conversation: Conversation,
  author: MessageAuthor,
  draft: MessageDraft,
): StoredMessage {
  const message = addMessage(company, conversation, author, draft);
  for (const [userId, seat] of conversation.seats) {
    // Authors have read up to their own message by posting it.
    if (userId === author.id) seat.readSequence = message.sequence;
    // A new message brings a hidden conversation back. Only the account concerned hears of it, and
    // before message.created goes out, so that its client can have the conversation again when the
    // message arrives.
    if (!seat.hidden) continue;
    seat.hidden = false;
    const { accountId } = company.user(userId);
    const { teamId, id } = conversation;
    const where = { organizationId: teamId, channelId: id, userId, accountId };
    company.publish({ type: "direct.visibility.changed", ...where, action: "reopened" }, [accountId]);
  }
  company.publish(
    { type: "message.created", message: toMessage(company, message) },
    accountsOf(company, conversation),
  );
  // System events are published like other messages but notify nobody.
  if (!message.systemEvent) notifyOfMessage(company, conversation, message);
  return message;
}

/** Notes in the conversation what has happened to it; `invite` and `remove` carry the other person's name. */
export function recordEvent(
  company: Company,
  conversation: Conversation,
  userId: string,
  systemEvent: SystemEventKind,
  text: string = systemEvent,
): void {
  postMessage(company, conversation, toAuthor(company, userId), { systemEvent, text });
}

function mentionsIn(
  company: Company,
  conversation: Conversation,
  writer: TeamUser,
  { text, allowNonMemberMentions }: { text: string; allowNonMemberMentions: boolean },
): Pick<StoredMessage, "mentions" | "groupMentions" | "channelMention"> {
  // The rest is named found as well, which hides the imported helper of that name inside this
  // function.
  const { nonMembers, ...found } = findMentions(company, conversation, writer, text);
  // Callers run this before they store anything, so after a refusal the same request can be sent
  // again with allowNonMemberMentions.
  if (nonMembers.length > 0 && !allowNonMemberMentions) {
    throw new Refusal(409, "NON_MEMBER_MENTION", "People outside the conversation are mentioned");
  }
  // Allowed mentions of outsiders stay in the text but are not stored as mentions.
  const isMember = ({ user }: UserMention) => conversation.seats.has(user.id);
  return { ...found, mentions: found.mentions.filter(isMember) };
}

/** Sends what a person wrote; a repeated request finds the message that it made before. */
export function sendMessage(
  company: Company,
  conversation: Conversation,
  author: TeamUser,
  request: SendMessageRequest,
): StoredMessage {
  // This comes before the permission checks, so a request repeated after the channel was archived
  // still gets its message. The author is compared too, since two clients could use the same
  // clientMessageId.
  const known = conversation.messages.find(
    (message) => message.clientMessageId === request.clientMessageId && message.author.id === author.id,
  );
  if (known) return known;
  checkMayPost(conversation, author);
  const mentions = mentionsIn(company, conversation, author, request);
  if (mentions.channelMention && !request.confirmChannelMention) {
    throw new Refusal(409, "CHANNEL_MENTION_UNCONFIRMED", "Mentioning everybody needs a confirmation");
  }
  // A file must have been uploaded by this author for this conversation and not belong to a
  // message yet. The checks run before postMessage, so that a refusal leaves no message behind.
  const files = request.attachmentIds.map((id) => {
    const file = found(company.files.get(id), "Attachment");
    if (file.userId !== author.id || file.conversationId !== conversation.id || file.messageId) {
      throw new Refusal(409, "ATTACHMENT_NOT_AVAILABLE", "The attachment belongs to another message");
    }
    return file;
  });
  // Threads are one level deep. A reply to A gets A as parent and root; a reply to B, itself a
  // reply to A, gets B as parent but A as root.
  const parent = request.replyToMessageId && messageIn(conversation, request.replyToMessageId);
  const message = postMessage(company, conversation, toAuthor(company, author.id), {
    ...mentions,
    clientMessageId: request.clientMessageId,
    text: request.text,
    priority: request.priority,
    attachments: files.map(({ attachment }) => attachment),
    ...(parent && { parentMessageId: parent.id, rootMessageId: parent.rootMessageId ?? parent.id }),
  });
  // The files are tied to the message only now that its id exists; from here on the check above
  // refuses them for another message.
  for (const file of files) file.messageId = message.id;
  return message;
}

/** Shows a changed message to everybody in the conversation. */
export function announceUpdate(company: Company, conversation: Conversation, message: StoredMessage): void {
  company.publish(
    { type: "message.updated", message: toMessage(company, message) },
    accountsOf(company, conversation),
  );
}

function checkMayChange(
  conversation: Conversation,
  message: StoredMessage,
  user: TeamUser,
  limitSeconds: number,
): void {
  const isOwn = message.author.id === user.id;
  const age = (Date.now() - Date.parse(message.createdAt)) / 1000;
  // A limit of -1 means no limit. With a limit of 60 an author can still change a message aged
  // exactly 60 seconds, but not one aged 60.5.
  const inTime = limitSeconds === -1 || age <= limitSeconds;
  // Managers may change messages of others too, and at any age.
  if (managesChannel(conversation, user) || (isOwn && inTime)) return;
  throw new Refusal(404, "MESSAGE_NOT_FOUND", "The message cannot be changed any more");
}

export function editMessage(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
  editor: TeamUser,
  request: EditMessageRequest,
): void {
  checkMayChange(conversation, message, editor, messagePolicy.editTimeLimitSeconds);
  // mentionsIn runs before Object.assign touches the message, so a refused mention leaves it
  // unchanged. Mentions are found anew from the new text, but an edit sends no notifications.
  Object.assign(message, mentionsIn(company, conversation, editor, request), {
    text: request.text,
    priority: request.priority ?? message.priority,
    editedAt: company.now(),
  });
  announceUpdate(company, conversation, message);
}

/** Removes a reply or a direct message for good; any other message leaves a marker in its place. */
export function deleteMessage(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
  user: TeamUser,
): StoredMessage | null {
  checkMayChange(conversation, message, user, messagePolicy.deleteTimeLimitSeconds);
  // Keeps replies from losing the root that their rootMessageId points to.
  if (message.replyCount > 0) throw new Refusal(409, "MESSAGE_HAS_REPLIES", "The message has replies");
  // Pins and notices refer to the message by id, so they go in both cases, whether a marker stays
  // or not.
  conversation.pins = conversation.pins.filter(({ messageId }) => messageId !== message.id);
  conversation.notices = conversation.notices.filter(({ messageId }) => messageId !== message.id);
  const { rootMessageId } = message;
  // The marker keeps its id and sequence, and as a system event it no longer counts in receiptsOf.
  // The caller gets the message back here, and null when it is gone.
  if (conversation.kind === "channel" && !rootMessageId) {
    message.systemEvent = "deleted";
    message.text = "deleted";
    message.attachments = [];
    message.editedAt = null;
    announceUpdate(company, conversation, message);
    return message;
  }
  conversation.messages = conversation.messages.filter((one) => one !== message);
  // The message has already left the array, so findLast sees only the remaining replies. With
  // replies at 10:00 and 10:05, deleting the later one sets lastReplyAt back to 10:00; deleting
  // the last one left sets it to null.
  const root = rootMessageId ? messageIn(conversation, rootMessageId) : undefined;
  if (root) {
    root.replyCount--;
    root.lastReplyAt =
      conversation.messages.findLast((one) => one.rootMessageId === root.id)?.createdAt ?? null;
  }
  company.publish(
    {
      type: "message.deleted",
      organizationId: conversation.teamId,
      channelId: conversation.id,
      messageId: message.id,
      rootMessageId: rootMessageId ?? null,
      ...(root && { replyCount: root.replyCount, lastReplyAt: root.lastReplyAt }),
    },
    accountsOf(company, conversation),
  );
  return null;
}

export function react(
  company: Company,
  conversation: Conversation,
  message: StoredMessage,
  user: TeamUser,
  emoji: string,
  active: boolean,
): void {
  const customEmoji = company.customEmojiOf(emoji);
  if (emoji.startsWith("custom:") && !customEmoji) throw new Refusal(404, "NOT_FOUND", "No such emoji");
  // A set makes a repeated request harmless: adding the same user twice still counts one.
  const userIds = message.reactors.get(emoji) ?? new Set();
  if (active) userIds.add(user.id);
  else userIds.delete(user.id);
  // A new set is not in the map yet and has to be put there. An empty one is removed, so that
  // toMessage does not list an emoji with a count of 0.
  if (userIds.size > 0) message.reactors.set(emoji, userIds);
  else message.reactors.delete(emoji);
  company.publish(
    {
      type: "message.reaction.changed",
      organizationId: conversation.teamId,
      channelId: conversation.id,
      messageId: message.id,
      rootMessageId: message.rootMessageId ?? null,
      emoji,
      ...(customEmoji && { customEmoji }),
      count: userIds.size,
      userId: user.id,
      accountId: user.accountId,
      active,
    },
    accountsOf(company, conversation),
  );
}
