/*
 * Keeps the messages of a conversation and turns each stored one into the form that readers and
 * events get. addMessage appends and numbers a message, and messageIn finds it again or throws.
 * toMessage replaces the stored map of reactors with counts worked out for one reader, so the same
 * message differs from person to person. Quotes and reactions are worked out anew at each call, so
 * they follow later edits and deletions.
 */
import { randomUUID } from "node:crypto";
import type { Message, MessageAuthor } from "../../src/contracts/messages";
import type { Reaction } from "../../src/contracts/reactions";
import type { Company, Person, TeamUser } from "../core/company";
import { found } from "../core/errors";
import { ownState } from "../core/own-state";
import type { Call } from "../core/route";
import { accountsOf, type Conversation, conversationsIn, placeOf, type StoredMessage } from "./conversation";
import { customEmojiOf } from "./custom-emoji";

/** The messages that a person has saved, the latest last. */
export const savedIdsOf = ownState((_: Person) => new Set<string>());

export function messageIn(conversation: Conversation, messageId: string): StoredMessage {
  return found(
    conversation.messages.find((message) => message.id === messageId),
    "Message",
    "MESSAGE_NOT_FOUND",
  );
}

/** The message that a request names, in its conversation. */
export function messageOf(call: Call<"conversationId" | "messageId">): {
  conversation: Conversation;
  message: StoredMessage;
} {
  const { conversation } = placeOf(call);
  return { conversation, message: messageIn(conversation, call.param("messageId")) };
}

/** A message as one reader sees it, or, without a reader, as events carry it. */
export function toMessage(company: Company, message: StoredMessage, reader?: TeamUser): Message {
  // The reactors are a map of user ids and must not leave with the rest of the message. An event
  // goes to many people at once, so it carries neither reactions nor savedByMe, which depend on
  // who is reading.
  const { reactors, ...stored } = message;
  const rest = { ...stored, replyContext: quoteAnswered(company, message) };
  if (!reader) return rest;
  const reactions = [...reactors.keys()].flatMap(
    (emoji) => toReaction(company, message, emoji, reader) ?? [],
  );
  return { ...rest, reactions, savedByMe: savedIdsOf(company.person(reader.accountId)).has(message.id) };
}

/** What a reply answers, as it reads now; what was deleted is quoted no more. */
function quoteAnswered(company: Company, reply: StoredMessage): Message["replyContext"] {
  // The direct parent goes before the root, so an answer to a reply quotes that reply and not the
  // start of the thread.
  const answeredId = reply.parentMessageId ?? reply.rootMessageId;
  if (!answeredId) return null;
  const conversation = conversationsIn(company).get(reply.channelId);
  const answered = conversation?.messages.find(({ id }) => id === answeredId);
  return answered && answered.systemEvent !== "deleted"
    ? { authorDisplayName: answered.author.displayName, text: answered.text }
    : null;
}

export function toReaction(
  company: Company,
  message: StoredMessage,
  emoji: string,
  reader: TeamUser,
): Reaction | null {
  const userIds = message.reactors.get(emoji);
  // An emoji that nobody uses gives null, which toMessage drops from its list.
  if (!userIds) return null;
  const customEmoji = customEmojiOf(company, emoji);
  // With a custom emoji its reactions go.
  if (emoji.startsWith("custom:") && !customEmoji) return null;
  return {
    emoji,
    count: userIds.size,
    reactedByMe: userIds.has(reader.id),
    ...(customEmoji && { customEmoji }),
  };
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
  // The order matters: the draft overrides the defaults above it, but not the id, author,
  // conversation and sequence below it.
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
  // The counter stands apart from the list because messages can be removed: after 1, 2 and 3, with
  // 3 removed, the next message still gets 4. Appending in this order keeps the list sorted by
  // sequence, on which paging relies.
  conversation.lastSequence = message.sequence;
  conversation.messages.push(message);
  if (message.rootMessageId) {
    // The whole thread is counted at its root, answers to replies included.
    const root = messageIn(conversation, message.rootMessageId);
    root.replyCount++;
    root.lastReplyAt = message.createdAt;
  }
  return message;
}

/** Shows a changed message to everybody in the conversation. */
export function announceUpdate(company: Company, conversation: Conversation, message: StoredMessage): void {
  company.publish(
    { type: "message.updated", message: toMessage(company, message) },
    accountsOf(company, conversation),
  );
}
