import { MessageReadReceipt, ReadReceiptList, UnreadMarkResult } from "../contracts/reading";
import { get, post, send, url } from "./request";

/** Whatever else has been read waits until this is told, or told in vain. */
const longestWaitMs = 30_000;

export const markConversationRead = (conversationId: string, sequence: number) =>
  send(
    "POST",
    url`/api/v1/conversations/${conversationId}/read`,
    { sequence },
    { signal: AbortSignal.timeout(longestWaitMs) },
  );

/** Makes the message and all later ones unread and answers with the new read position. */
export const markConversationUnread = async (conversationId: string, messageId: string) => {
  const path = url`/api/v1/conversations/${conversationId}/unread`;
  return (await post(UnreadMarkResult, path, { messageId })).lastReadSequence;
};

export const getConversationReadReceipts = (conversationId: string) =>
  get(ReadReceiptList, url`/api/v1/conversations/${conversationId}/read-receipts`);

export const getMessageReadReceipts = (conversationId: string, messageId: string) =>
  get(MessageReadReceipt, url`/api/v1/conversations/${conversationId}/messages/${messageId}/read-receipts`);
