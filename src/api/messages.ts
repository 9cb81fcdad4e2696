import * as z from "zod";
import { MentionCandidateList, MentionValidation } from "../contracts/mentions";
import {
  Attachment,
  CustomEmoji,
  CustomEmojiList,
  Message,
  MessageList,
  MessageReminder,
  ReactionResult,
  ReactionUserList,
  SavedState,
  type SendMessageRequest,
  Thread,
} from "../contracts/messages";
import { type ConversationType, Notification, NotificationList } from "../contracts/notifications";
import {
  type EditMessageRequest,
  FileSearchResultList,
  MessagePage,
  type MessagePageQuery,
  MessageReadReceipt,
  ReadReceiptList,
  SearchResultPage,
  UnreadMarkResult,
  type WorkspaceSearchQuery,
} from "../contracts/reading";
import { del, get, patch, post, postBytes, postFile, put, type RequestExtras, send, url } from "./request";

// Pages of a conversation's messages

/** A broken connection makes `fetch`, and the reading of a body, fail with a `TypeError`. */
const isTransportFailure = (error: unknown) => error instanceof TypeError;

async function loadMessagePage(path: string, query?: RequestExtras["query"]): Promise<Message[]> {
  const load = () => get(z.unknown(), path, { query });
  const page = await load().catch((error: unknown) => {
    if (isTransportFailure(error)) return load();
    throw error;
  });
  return MessagePage.parse(page).messages;
}

const conversationUrl = (conversationId: string, type: ConversationType) =>
  type === "direct"
    ? url`/api/v1/direct-messages/${conversationId}`
    : url`/api/v1/channels/${conversationId}`;

/** Where a page lies; without a position it is the newest one. */
type PagePosition = Pick<MessagePageQuery, "afterSequence" | "aroundSequence">;

export const listChannelMessages = (channelId: string, position?: PagePosition) =>
  loadMessagePage(url`/api/v1/channels/${channelId}/messages`, position);

export const listDirectConversationMessages = (conversationId: string, position?: PagePosition) =>
  loadMessagePage(url`/api/v1/direct-messages/${conversationId}/messages`, position);

export const listMessagesBefore = (conversationId: string, type: ConversationType, beforeSequence: number) =>
  loadMessagePage(`${conversationUrl(conversationId, type)}/messages`, { beforeSequence });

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
) =>
  patch(Message, url`/api/v1/channels/${conversationId}/messages/${messageId}`, {
    ...edit,
    allowNonMemberMentions,
  });

/** Answers with the marker that stays in the message's place, or with null when nothing does. */
export const deleteChannelMessage = (conversationId: string, messageId: string) =>
  del(Message.nullable(), url`/api/v1/channels/${conversationId}/messages/${messageId}`);

/** Uploads a file for a message that is still to be sent. */
export const uploadAttachment = (
  conversationId: string,
  type: ConversationType,
  file: File,
  signal?: AbortSignal,
) => postFile(Attachment, `${conversationUrl(conversationId, type)}/attachments`, file, { signal });

/** Drops an uploaded file whose message was not sent. */
export const deleteAttachment = (attachmentId: string, signal?: AbortSignal) =>
  send("DELETE", url`/api/v1/attachments/${attachmentId}`, undefined, { signal });

/** Answers with the thread's root and its next replies, from the first one on without a position. */
export const getThread = (conversationId: string, rootMessageId: string, afterSequence?: number) =>
  get(Thread, url`/api/v1/conversations/${conversationId}/threads/${rootMessageId}`, {
    query: { afterSequence: afterSequence || null },
  });

// Reading, reminders and saved messages

export const markConversationRead = (conversationId: string, sequence: number) =>
  send("POST", url`/api/v1/conversations/${conversationId}/read`, { sequence });

/** Makes the message and all later ones unread and answers with the new read position. */
export const markConversationUnread = async (conversationId: string, messageId: string) => {
  const path = url`/api/v1/conversations/${conversationId}/unread`;
  return (await post(UnreadMarkResult, path, { messageId })).lastReadSequence;
};

export const getConversationReadReceipts = (conversationId: string) =>
  get(ReadReceiptList, url`/api/v1/conversations/${conversationId}/read-receipts`);

export const getMessageReadReceipts = (conversationId: string, messageId: string) =>
  get(MessageReadReceipt, url`/api/v1/conversations/${conversationId}/messages/${messageId}/read-receipts`);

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

// Reactions and custom emoji

/** Answers with the message's reactions of this emoji, or with null when no one has it left. */
export const setMessageReaction = async (
  conversationId: string,
  messageId: string,
  emoji: string,
  active: boolean,
) => {
  const path = url`/api/v1/conversations/${conversationId}/messages/${messageId}/reaction`;
  return (await put(ReactionResult, path, { emoji, active })).reaction;
};

export const listReactionUsers = (
  conversationId: string,
  messageId: string,
  emoji: string,
  signal?: AbortSignal,
) =>
  get(ReactionUserList, url`/api/v1/conversations/${conversationId}/messages/${messageId}/reaction-users`, {
    query: { emoji },
    signal,
  });

export const listCustomEmojis = async (search = "", limit = 500) => {
  const query = { limit, q: search.trim() || null };
  return (await get(CustomEmojiList, "/api/v1/custom-emojis", { query })).emojis;
};

export const createCustomEmoji = (name: string, image: File) =>
  postBytes(CustomEmoji, "/api/v1/custom-emojis", image, {
    headers: { "x-emoji-name": name, "x-file-content-type": image.type },
  });

export const deleteCustomEmoji = (emojiId: string) => send("DELETE", url`/api/v1/custom-emojis/${emojiId}`);

export const buildCustomEmojiImageUrl = (emojiId: string) => url`/api/v1/custom-emojis/${emojiId}/image`;

// Mentions

export const listMentionCandidates = async (conversationId: string, typed: string, signal?: AbortSignal) => {
  const path = url`/api/v1/conversations/${conversationId}/mention-candidates`;
  return (await get(MentionCandidateList, path, { query: { q: typed, limit: 20 }, signal })).candidates;
};

/** Tells whom a draft would mention, and who of them is not in the conversation. */
export const validateMentions = (conversationId: string, text: string) =>
  post(MentionValidation, url`/api/v1/conversations/${conversationId}/mentions/validate`, { text });

// Notifications; those of new mail belong to the whole list, never to the mentions

export const listNotifications = (limit = 50, mentionsOnly = false) =>
  get(NotificationList, "/api/v1/notifications", {
    query: mentionsOnly ? { limit, mentionsOnly } : { limit, includeMail: true },
  });

export const markNotificationRead = (notificationId: string) =>
  post(Notification, url`/api/v1/notifications/${notificationId}/read`);

export const markAllNotificationsRead = () => send("POST", "/api/v1/notifications/read-all?includeMail=true");

// Search

interface SearchOptions extends Partial<Omit<WorkspaceSearchQuery, "q">> {
  signal?: AbortSignal;
}

/** The server takes no empty text for a filter that is not set. */
function dropEmptyTexts(filters: object): object {
  return Object.fromEntries(Object.entries(filters).filter(([, value]) => value !== ""));
}

export const searchWorkspace = (q: string, { signal, ...filters }: SearchOptions = {}) =>
  post(SearchResultPage, "/api/v1/search", { q, ...dropEmptyTexts(filters) }, { signal });

/** Finds files by their names and by what stands in them. */
export const searchWorkspaceFiles = (
  q: string,
  { signal, ...filters }: Pick<SearchOptions, "conversationId" | "author" | "after" | "signal"> = {},
) =>
  post(
    FileSearchResultList,
    "/api/v1/search/files",
    { q, limit: 50, ...dropEmptyTexts(filters) },
    { signal },
  );

/** Releases a search that is not continued, even while the page is being left. */
export const closeSearchCursor = (cursor: string) =>
  send("POST", "/api/v1/search/cursor/close", { cursor }, { keepalive: true });
