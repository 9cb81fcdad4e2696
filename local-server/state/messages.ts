import { randomUUID } from "node:crypto";
import type { Message, MessageAuthor, Reaction, SendMessageRequest } from "../../src/contracts/messages";
import type { MessagePageQuery } from "../../src/contracts/reading";
import { found, Refusal } from "../errors";
import type { Company, Conversation, StoredMessage, TeamUser } from "./company";
import { accountsOf, managesChannel } from "./conversations";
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
  const { reactors, ...rest } = message;
  if (!reader) return rest;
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
  const { afterSequence, beforeSequence, aroundSequence, limit } = query;
  const firstFrom = (sequence: number) => {
    const index = messages.findIndex((message) => message.sequence >= sequence);
    return index === -1 ? messages.length : index;
  };
  if (afterSequence !== undefined) {
    const start = firstFrom(afterSequence + 1);
    return messages.slice(start, start + limit);
  }
  if (aroundSequence !== undefined) {
    const start = Math.max(0, firstFrom(aroundSequence) - Math.floor(limit / 2));
    return messages.slice(start, start + limit);
  }
  const end = beforeSequence === undefined ? messages.length : firstFrom(beforeSequence);
  return messages.slice(Math.max(0, end - limit), end);
}

function checkMayPost(conversation: Conversation, author: TeamUser): void {
  if (conversation.kind === "direct") return;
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
  conversation.lastSequence = message.sequence;
  conversation.messages.push(message);
  if (message.rootMessageId) {
    const root = messageIn(conversation, message.rootMessageId);
    root.replyCount++;
    root.lastReplyAt = message.createdAt;
  }
  const seat = conversation.seats.get(author.id);
  if (seat) seat.readSequence = message.sequence;
  return message;
}

/** Posts a message for everybody in the conversation to see. */
export function postMessage(
  company: Company,
  conversation: Conversation,
  author: MessageAuthor,
  draft: MessageDraft,
): StoredMessage {
  const message = addMessage(company, conversation, author, draft);
  company.publish(
    { type: "message.created", message: toMessage(company, message) },
    accountsOf(company, conversation),
  );
  return message;
}

/** Sends what a person wrote; a repeated request finds the message that it made before. */
export function sendMessage(
  company: Company,
  conversation: Conversation,
  author: TeamUser,
  request: SendMessageRequest,
): StoredMessage {
  const known = conversation.messages.find(
    (message) => message.clientMessageId === request.clientMessageId && message.author.id === author.id,
  );
  if (known) return known;
  checkMayPost(conversation, author);

  const parent = request.replyToMessageId ? messageIn(conversation, request.replyToMessageId) : undefined;
  const files = request.attachmentIds.map((id) => {
    const file = found(company.files.get(id), "Attachment");
    if (file.userId !== author.id || file.conversationId !== conversation.id || file.messageId) {
      throw new Refusal(409, "ATTACHMENT_NOT_AVAILABLE", "The attachment belongs to another message");
    }
    return file;
  });
  const message = postMessage(company, conversation, toAuthor(company, author.id), {
    clientMessageId: request.clientMessageId,
    text: request.text,
    priority: request.priority,
    attachments: files.map(({ attachment }) => attachment),
    parentMessageId: parent?.id ?? null,
    rootMessageId: parent ? (parent.rootMessageId ?? parent.id) : null,
  });
  for (const file of files) file.messageId = message.id;
  return message;
}
