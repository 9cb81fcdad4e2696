/*
 * Describes the pinned messages, announcements, files and links of a channel as zod schemas, each
 * exported beside an inferred type of the same name, so one name serves for parsing and for
 * typing. Single records are built first and then wrapped in an object with an array. Files and
 * links travel in pages with a `nextCursor`, while pins and announcements come as one whole list.
 */
import * as z from "zod/mini";
import { Attachment } from "./attachments";
import { Count, checked, DateTime, IdString, list, NextCursor } from "./fields";
import { Message, MessageAuthor } from "./messages";
import { UserReference } from "./people";

export const PinnedMessage = z.object({
  message: Message,
  pinnedAt: DateTime,
  pinnedBy: UserReference,
});
export type PinnedMessage = z.infer<typeof PinnedMessage>;

export const PinnedMessageList = z.object({ messages: z.array(PinnedMessage) });
export type PinnedMessageList = z.infer<typeof PinnedMessageList>;

export const ChannelAnnouncement = z.object({
  message: Message,
  announcedAt: DateTime,
  announcedBy: UserReference,
});
export type ChannelAnnouncement = z.infer<typeof ChannelAnnouncement>;

export const ChannelAnnouncementList = z.object({ announcements: z.array(ChannelAnnouncement) });
export type ChannelAnnouncementList = z.infer<typeof ChannelAnnouncementList>;

/**
 * Holds exactly one attachment, so two files of one message take two records with the same
 * `messageId`. A `ChannelLink` instead gathers 1 to 20 addresses of its message in one record.
 */
export const ChannelFile = z.object({
  attachment: Attachment,
  messageId: IdString,
  author: MessageAuthor,
  createdAt: DateTime,
});
export type ChannelFile = z.infer<typeof ChannelFile>;

export const ChannelFilePage = z.object({
  files: z.array(ChannelFile),
  nextCursor: NextCursor,
});
export type ChannelFilePage = z.infer<typeof ChannelFilePage>;

/** The links of one message. They may have any scheme: only http and https are safe to follow. */
export const ChannelLink = z.object({
  urls: list(checked(z.url(), z.maxLength(4096)), 1, 20),
  messageId: IdString,
  author: MessageAuthor,
  createdAt: DateTime,
});
export type ChannelLink = z.infer<typeof ChannelLink>;

export const ChannelLinkPage = z.object({
  links: z.array(ChannelLink),
  nextCursor: NextCursor,
});
export type ChannelLinkPage = z.infer<typeof ChannelLinkPage>;

export const ChannelResourceCounts = z.object({
  pinnedMessages: Count,
  media: Count,
  files: Count,
  links: Count,
});
export type ChannelResourceCounts = z.infer<typeof ChannelResourceCounts>;
