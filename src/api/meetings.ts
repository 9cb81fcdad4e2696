/*
 * Reads the status and the records of a meeting, which is addressed through the message that
 * invites to it. Both calls require an abort signal, so a caller can drop an answer it no longer
 * needs.
 */
import { MeetingRecordPage, type MeetingRecordQuery, MeetingStatus } from "../contracts/meetings";
import { get, url } from "./request";

/** Names the message that invites to a meeting. */
export interface MeetingPlace {
  conversationId: string;
  messageId: string;
}

export const getMeetingStatus = ({ conversationId, messageId }: MeetingPlace, signal: AbortSignal) =>
  get(MeetingStatus, url`/api/v1/conversations/${conversationId}/messages/${messageId}/meeting`, { signal });

export const getMeetingRecords = (
  { conversationId, messageId }: MeetingPlace,
  query: MeetingRecordQuery,
  signal: AbortSignal,
) =>
  get(MeetingRecordPage, url`/api/v1/conversations/${conversationId}/messages/${messageId}/meeting/records`, {
    query,
    signal,
  });
