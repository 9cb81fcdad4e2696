/*
 * Reads and changes what a channel keeps beside its conversation: pins, notices, files, links and
 * their counts. Each path goes through `url`, so an id stays one encoded segment, and each answer
 * that is read must match its contract record or the call fails. Pins and notices are unwrapped to
 * bare lists, while pages of files and links come back whole.
 */
import {
  ChannelAnnouncementList,
  ChannelFilePage,
  ChannelLinkPage,
  ChannelResourceCounts,
  PinnedMessage,
  PinnedMessageList,
} from "../contracts/resources";
import { del, get, put, send, url } from "./request";

export const listChannelPins = async (channelId: string, signal?: AbortSignal) =>
  (await get(PinnedMessageList, url`/api/v1/channels/${channelId}/pins`, { signal })).messages;

/** Pins a message and answers with the pin, or removes the pin and answers with null. */
export async function setChannelPin(channelId: string, messageId: string, pinned: boolean) {
  const path = url`/api/v1/channels/${channelId}/pins/${messageId}`;
  if (pinned) return put(PinnedMessage, path);
  // `send` leaves the answer unread but still rejects on a refusal, so null comes back only once
  // the server has accepted the removal.
  await send("DELETE", path);
  return null;
}

export const listChannelAnnouncements = async (channelId: string, signal?: AbortSignal) => {
  const path = url`/api/v1/channels/${channelId}/announcement`;
  return (await get(ChannelAnnouncementList, path, { signal })).announcements;
};

/** Makes a message a notice of the channel, or no longer one, and answers with all notices. */
export const setChannelAnnouncement = async (channelId: string, messageId: string, announced: boolean) => {
  const path = url`/api/v1/channels/${channelId}/announcement/${messageId}`;
  // Both senders answer with the same record, so the caller can replace its list whichever way the
  // notice was changed.
  return (await (announced ? put : del)(ChannelAnnouncementList, path)).announcements;
};

/**
 * A null or undefined `cursor` is left out of the address, so a first call without arguments asks
 * for `?kind=all` alone.
 */
export const listChannelFiles = (
  channelId: string,
  cursor?: string | null,
  kind: "all" | "file" | "media" = "all",
) => get(ChannelFilePage, url`/api/v1/channels/${channelId}/files`, { query: { kind, cursor } });

export const listChannelLinks = (channelId: string, cursor?: string | null) =>
  get(ChannelLinkPage, url`/api/v1/channels/${channelId}/links`, { query: { cursor } });

export const getChannelResourceCounts = (channelId: string) =>
  get(ChannelResourceCounts, url`/api/v1/channels/${channelId}/resource-counts`);
