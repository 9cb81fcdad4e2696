import * as z from "zod";
import { Attachment } from "./attachments";
import { AuthorKind } from "./conversations";
import { DateTime, ExternalImageUrl, IdString } from "./fields";
import { ChannelMention, GroupMention, UserMention } from "./mentions";
import { UserIdentity } from "./people";
import { Reaction } from "./reactions";

export const MessagePriority = z.enum(["standard", "important", "urgent"]);
export type MessagePriority = z.infer<typeof MessagePriority>;

export const AuthorSource = z.enum(["incoming_webhook", "slash_command"]);
export type AuthorSource = z.infer<typeof AuthorSource>;

/** What a system message records; `deleted` marks a message that its author removed. */
export const SystemEventKind = z.enum([
  "create",
  "join",
  "invite",
  "leave",
  "remove",
  "archive",
  "restore",
  "deleted",
  "drawing_quiz_winner",
  "direct_call",
]);
export type SystemEventKind = z.infer<typeof SystemEventKind>;

export const MessageAuthor = UserIdentity.extend({
  kind: AuthorKind,
  source: AuthorSource.optional(),
  avatarUrl: ExternalImageUrl.optional(),
});
export type MessageAuthor = z.infer<typeof MessageAuthor>;

export const Message = z
  .object({
    id: IdString,
    organizationId: IdString,
    channelId: IdString,
    author: MessageAuthor,
    clientMessageId: z.uuid(),
    text: z.string().max(16_000),
    priority: MessagePriority.default("standard"),
    systemEvent: SystemEventKind.optional(),
    attachments: z.array(Attachment).max(20).default([]),
    mentions: z.array(UserMention).max(20).default([]),
    groupMentions: z.array(GroupMention).max(20).default([]),
    channelMention: ChannelMention.nullish(),
    reactions: z.array(Reaction).max(100).optional(),
    savedByMe: z.boolean().optional(),
    rootMessageId: IdString.nullish(),
    parentMessageId: IdString.nullish(),
    replyContext: z
      .object({ authorDisplayName: z.string().min(1).max(120), text: z.string().max(16_000) })
      .nullish(),
    replyCount: z.int().min(0).optional(),
    lastReplyAt: DateTime.nullish(),
    sequence: z.int().positive(),
    createdAt: DateTime,
    editedAt: DateTime.nullable().default(null),
  })
  .refine(
    ({ text, attachments }) => text !== "" || attachments.length > 0,
    "A message requires text or an attachment",
  );
export type Message = z.infer<typeof Message>;

export const MessageList = z.object({ messages: z.array(Message).max(100) });
export type MessageList = z.infer<typeof MessageList>;

export const Thread = z.object({
  root: Message,
  replies: z.array(Message).max(100),
  nextAfterSequence: z.int().positive().nullable(),
});
export type Thread = z.infer<typeof Thread>;

export const ThreadQuery = z.object({
  afterSequence: z.coerce.number().int().positive().optional(),
  limit: z.coerce.number().int().min(1).max(100).default(50),
});
export type ThreadQuery = z.infer<typeof ThreadQuery>;

/** A new message; sending it again with the same `clientMessageId` creates no second one. */
export const SendMessageRequest = z
  .object({
    clientMessageId: z.uuid(),
    text: z.string().trim().max(16_000).default(""),
    priority: MessagePriority.default("standard"),
    attachmentIds: z.array(z.uuid()).max(20).default([]),
    allowNonMemberMentions: z.boolean().default(false),
    confirmChannelMention: z.boolean().default(false),
    replyToMessageId: IdString.optional(),
  })
  .refine(
    ({ text, attachmentIds }) => text !== "" || attachmentIds.length > 0,
    "A message requires text or an attachment",
  );
export type SendMessageRequest = z.infer<typeof SendMessageRequest>;

export const SavedState = z.object({ saved: z.boolean() });
export type SavedState = z.infer<typeof SavedState>;

export const SavedMessageQuery = z.object({
  limit: z.coerce.number().int().min(1).max(100).default(50),
});
export type SavedMessageQuery = z.infer<typeof SavedMessageQuery>;

export const UpdateMessageReminderRequest = z.object({ remindAt: DateTime });
export type UpdateMessageReminderRequest = z.infer<typeof UpdateMessageReminderRequest>;

export const MessageReminder = z.object({
  id: z.uuid(),
  channelId: IdString,
  messageId: IdString,
  remindAt: DateTime,
  createdAt: DateTime,
});
export type MessageReminder = z.infer<typeof MessageReminder>;

/** Changes an own message; without `priority` it keeps the one it has. */
export const EditMessageRequest = z.object({
  text: z.string().trim().min(1).max(16_000),
  priority: MessagePriority.optional(),
  allowNonMemberMentions: z.boolean().default(false),
});
export type EditMessageRequest = z.infer<typeof EditMessageRequest>;

/** Which part of a conversation's history to load: the newest messages when no position is given. */
export const MessagePageQuery = z
  .object({
    afterSequence: z.coerce.number().int().min(0).optional(),
    beforeSequence: z.coerce.number().int().min(1).optional(),
    aroundSequence: z.coerce.number().int().min(1).optional(),
    limit: z.coerce.number().int().min(1).max(100).default(50),
  })
  .refine(
    ({ afterSequence, beforeSequence, aroundSequence }) =>
      [afterSequence, beforeSequence, aroundSequence].filter((position) => position !== undefined).length <=
      1,
    "message cursors cannot be combined",
  );
export type MessagePageQuery = z.infer<typeof MessagePageQuery>;

/** `afterSequence` is where the next page begins, or null when this one is the last. */
export const MessagePage = z.object({
  messages: z.array(Message),
  afterSequence: z.int().min(0).nullable(),
});
export type MessagePage = z.infer<typeof MessagePage>;
