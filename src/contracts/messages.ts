/*
 * Defines the zod schemas for chat messages and for the requests that send, edit, page through,
 * save and set reminders on them. `Message` is the core that lists, threads and pages contain, and
 * its `sequence` is the number that the paging positions refer to. Both a message and a request to
 * send one must have text or an attachment. Query limits default to 50 and go up to 100.
 */
import * as z from "zod/mini";
import { Attachment } from "./attachments";
import { AuthorKind } from "./conversations";
import {
  Count,
  checked,
  DateTime,
  ExternalImageUrl,
  IdString,
  list,
  maxMessageLength,
  oneOf,
  PositiveInteger,
  queryInteger,
  shownName,
  text,
  trimmedText,
} from "./fields";
import { ChannelMention, GroupMention, UserMention } from "./mentions";
import { UserIdentity } from "./people";
import { maxFilesPerMessage } from "./policies";
import { Reaction } from "./reactions";

/**
 * Messages and sending requests fall back to `standard`, but `EditMessageRequest` deliberately has
 * no default.
 */
export const MessagePriority = oneOf(["standard", "important", "urgent"]);
export type MessagePriority = z.infer<typeof MessagePriority>;

export const AuthorSource = oneOf(["incoming_webhook", "slash_command"]);
export type AuthorSource = z.infer<typeof AuthorSource>;

/** What a system message records; `deleted` marks a message that its author removed. */
export const SystemEventKind = oneOf([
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

/**
 * Widens the identity that mentions use as well. `source` is optional, so code that reads an
 * author must cope with its absence.
 */
export const MessageAuthor = z.extend(UserIdentity, {
  kind: AuthorKind,
  source: z.optional(AuthorSource),
  avatarUrl: z.optional(ExternalImageUrl),
});
export type MessageAuthor = z.infer<typeof MessageAuthor>;

/**
 * The refinement runs on the parsed object, where a missing `attachments` is already an empty
 * list: empty text with one file passes, empty text with none fails. It makes no exception for
 * system events, so a `deleted` message needs text or a file too. Fields with defaults are there
 * after parsing, while `nullish` ones may be null or undefined, and readers must handle both.
 */
export const Message = checked(
  z.object({
    id: IdString,
    organizationId: IdString,
    channelId: IdString,
    author: MessageAuthor,
    clientMessageId: z.uuid(),
    text: text(0, maxMessageLength),
    priority: z._default(MessagePriority, "standard"),
    systemEvent: z.optional(SystemEventKind),
    attachments: z._default(list(Attachment, 0, maxFilesPerMessage), []),
    mentions: z._default(list(UserMention, 0, 20), []),
    groupMentions: z._default(list(GroupMention, 0, 20), []),
    channelMention: z.nullish(ChannelMention),
    reactions: z.optional(list(Reaction, 0, 100)),
    savedByMe: z.optional(z.boolean()),
    rootMessageId: z.nullish(IdString),
    parentMessageId: z.nullish(IdString),
    replyContext: z.nullish(
      z.object({ authorDisplayName: shownName(text(1, 120)), text: text(0, maxMessageLength) }),
    ),
    replyCount: z.optional(Count),
    lastReplyAt: z.nullish(DateTime),
    sequence: PositiveInteger,
    createdAt: DateTime,
    editedAt: z._default(z.nullable(DateTime), null),
  }),
  z.refine(
    ({ text, attachments }) => text !== "" || attachments.length > 0,
    "A message requires text or an attachment",
  ),
);
export type Message = z.infer<typeof Message>;

/**
 * Refuses more than 100 messages, unlike `MessagePage`, whose plain array sets no bound of its
 * own.
 */
export const MessageList = z.object({ messages: list(Message, 0, 100) });
export type MessageList = z.infer<typeof MessageList>;

/**
 * `nextAfterSequence` has the form that `ThreadQuery` takes as `afterSequence`, and null leaves no
 * position to continue from. The bound on replies equals the highest `limit` of that query.
 */
export const Thread = z.object({
  root: Message,
  replies: list(Message, 0, 100),
  nextAfterSequence: z.nullable(PositiveInteger),
});
export type Thread = z.infer<typeof Thread>;

/**
 * Positions start at 1 here, whereas `MessagePageQuery` also takes 0 as `afterSequence`, which
 * lies before every message because sequences are positive.
 */
export const ThreadQuery = z.object({
  afterSequence: z.optional(queryInteger(1)),
  limit: z._default(queryInteger(1, 100), 50),
});
export type ThreadQuery = z.infer<typeof ThreadQuery>;

/** A new message; sending it again with the same `clientMessageId` creates no second one. */
export const SendMessageRequest = checked(
  z.object({
    clientMessageId: z.uuid(),
    text: z._default(trimmedText(0, maxMessageLength), ""),
    priority: z._default(MessagePriority, "standard"),
    attachmentIds: z._default(list(z.uuid(), 0, maxFilesPerMessage), []),
    allowNonMemberMentions: z._default(z.boolean(), false),
    confirmChannelMention: z._default(z.boolean(), false),
    replyToMessageId: z.optional(IdString),
  }),
  z.refine(
    ({ text, attachmentIds }) => text !== "" || attachmentIds.length > 0,
    "A message requires text or an attachment",
  ),
);
/**
 * This is the parsed form: `text`, `attachmentIds` and the other fields with defaults are required
 * in it, though a sender may omit them. The text is trimmed before the refinement sees it, so one
 * of spaces alone needs an attachment.
 */
export type SendMessageRequest = z.infer<typeof SendMessageRequest>;

export const SavedState = z.object({ saved: z.boolean() });
export type SavedState = z.infer<typeof SavedState>;

/**
 * Has no position to continue from, so a query can ask for 100 saved messages at the most.
 */
export const SavedMessageQuery = z.object({
  limit: z._default(queryInteger(1, 100), 50),
});
export type SavedMessageQuery = z.infer<typeof SavedMessageQuery>;

/**
 * `DateTime` also describes past moments such as `createdAt`, so passing this schema does not show
 * that `remindAt` is still to come.
 */
export const UpdateMessageReminderRequest = z.object({ remindAt: DateTime });
export type UpdateMessageReminderRequest = z.infer<typeof UpdateMessageReminderRequest>;

/**
 * `id` belongs to the reminder and must be a UUID, while the channel and the message keep their
 * looser `IdString`.
 */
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
  text: trimmedText(1, maxMessageLength),
  priority: z.optional(MessagePriority),
  allowNonMemberMentions: z._default(z.boolean(), false),
});
/**
 * A missing `priority` has to stay undefined: with a default of `standard`, correcting a typo in
 * an urgent message would lower its priority. The text needs at least one character even if the
 * message has attachments, because the request says nothing about those.
 */
export type EditMessageRequest = z.infer<typeof EditMessageRequest>;

/** Which part of a conversation's history to load: the newest messages when no position is given. */
export const MessagePageQuery = checked(
  z.object({
    afterSequence: z.optional(queryInteger(0)),
    beforeSequence: z.optional(queryInteger(1)),
    aroundSequence: z.optional(queryInteger(1)),
    limit: z._default(queryInteger(1, 100), 50),
  }),
  z.refine(
    ({ afterSequence, beforeSequence, aroundSequence }) =>
      [afterSequence, beforeSequence, aroundSequence].filter((position) => position !== undefined).length <=
      1,
    "message cursors cannot be combined",
  ),
);
/**
 * At most one position may be set. The count compares with undefined and not with truthiness, so
 * an `afterSequence` of 0 counts as given: together with a `beforeSequence` of 5 that makes two,
 * and the query is refused.
 */
export type MessagePageQuery = z.infer<typeof MessagePageQuery>;

/** `afterSequence` is where the next page begins, or null when this one is the last. */
export const MessagePage = z.object({
  messages: z.array(Message),
  afterSequence: z.nullable(Count),
});
/**
 * A position that is not null can go into the next `MessagePageQuery` as `afterSequence`, without
 * either of the other two positions.
 */
export type MessagePage = z.infer<typeof MessagePage>;
