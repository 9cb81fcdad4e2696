import * as z from "zod/mini";
import type { ConversationType } from "../contracts/conversations";
import {
  type EditMessageRequest,
  Message,
  MessageList,
  MessagePage,
  type MessagePageQuery,
  MessageReminder,
  SavedState,
  type SendMessageRequest,
  Thread,
} from "../contracts/messages";
import { del, get, patch, post, put, type RequestExtras, send, url } from "./request";

// Pages of a conversation's messages

/** A broken connection makes `fetch`, and the reading of a body, fail with a `TypeError`. */
const isTransportFailure = (error: unknown) => error instanceof TypeError;

async function loadMessagePage(
  path: string,
  query?: RequestExtras["query"],
  signal?: AbortSignal,
): Promise<Message[]> {
  const load = () => get(MessagePage, path, { query, signal });
  const { messages } = await load().catch((error: unknown) => {
    if (isTransportFailure(error)) return load();
    throw error;
  });
  return messages;
}

export const conversationUrl = (conversationId: string, type: ConversationType) =>
  type === "direct"
    ? url`/api/v1/direct-messages/${conversationId}`
    : url`/api/v1/channels/${conversationId}`;

/** Where a page lies; without a position it is the newest one. */
type PagePosition = Pick<MessagePageQuery, "afterSequence" | "aroundSequence">;

export const listMessages = (
  conversationId: string,
  type: ConversationType,
  position?: PagePosition,
  signal?: AbortSignal,
) => loadMessagePage(`${conversationUrl(conversationId, type)}/messages`, position, signal);

export const listMessagesBefore = (
  conversationId: string,
  type: ConversationType,
  beforeSequence: number,
  signal?: AbortSignal,
) => loadMessagePage(`${conversationUrl(conversationId, type)}/messages`, { beforeSequence }, signal);

// Sending and editing

type NewMessage = z.input<typeof SendMessageRequest>;

function sendMessage(path: string, message: NewMessage, signal?: AbortSignal): Promise<Message> {
  const body: NewMessage = {
    priority: "standard",
    attachmentIds: [],
    allowNonMemberMentions: false,
    confirmChannelMention: false,
    ...message,
  };
  return post(Message, path, body, { signal });
}

/** Sends a message; repeated with the same `clientMessageId` it still stands there once. */
export const sendChannelMessage = (channelId: string, message: NewMessage, signal?: AbortSignal) =>
  sendMessage(url`/api/v1/channels/${channelId}/messages`, message, signal);

/** Does for a direct conversation what `sendChannelMessage` does for a channel. */
export const sendDirectMessage = (conversationId: string, message: NewMessage, signal?: AbortSignal) =>
  sendMessage(url`/api/v1/direct-messages/${conversationId}/messages`, message, signal);

// Editing and deleting take this path for direct conversations too.

export const updateChannelMessage = (
  conversationId: string,
  messageId: string,
  { allowNonMemberMentions = false, ...edit }: z.input<typeof EditMessageRequest>,
  signal?: AbortSignal,
) =>
  patch(
    Message,
    url`/api/v1/channels/${conversationId}/messages/${messageId}`,
    { ...edit, allowNonMemberMentions },
    { signal },
  );

/** Answers with the marker that stays in the message's place, or with null when nothing does. */
export const deleteChannelMessage = (conversationId: string, messageId: string) =>
  del(z.nullable(Message), url`/api/v1/channels/${conversationId}/messages/${messageId}`);

/** Answers with the thread's root and its next replies, from the first one on without a position. */
export const getThread = (
  conversationId: string,
  rootMessageId: string,
  afterSequence?: number,
  signal?: AbortSignal,
) =>
  get(Thread, url`/api/v1/conversations/${conversationId}/threads/${rootMessageId}`, {
    query: { afterSequence: afterSequence || null },
    signal,
  });

// Reminders and saved messages

export const updateMessageReminder = (conversationId: string, messageId: string, remindAt: string) =>
  put(MessageReminder, url`/api/v1/conversations/${conversationId}/messages/${messageId}/reminder`, {
    remindAt,
  });

export const deleteMessageReminder = (conversationId: string, messageId: string) =>
  send("DELETE", url`/api/v1/conversations/${conversationId}/messages/${messageId}/reminder`);

/** Saves the message for later, or no longer, and answers with what holds now. */
export const setMessageSaved = async (conversationId: string, messageId: string, saved: boolean) => {
  const path = url`/api/v1/conversations/${conversationId}/messages/${messageId}/saved`;
  return (await put(SavedState, path, { saved })).saved;
};

export const listSavedMessages = async (limit = 50) =>
  (await get(MessageList, "/api/v1/messages/saved", { query: { limit } })).messages;
