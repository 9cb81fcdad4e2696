import * as z from "zod";
import { AuthorKind } from "./conversations";
import { DateTime, ExternalImageUrl, IdString, OffsetDateTime } from "./fields";
import { ChannelMention, GroupMention, UserMention } from "./mentions";
import { UserIdentity, UserReference } from "./people";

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

export const SecurityScanStatus = z.enum([
  "not_required",
  "pending",
  "processing",
  "clean",
  "infected",
  "failed",
]);
export type SecurityScanStatus = z.infer<typeof SecurityScanStatus>;

export const MessageAuthor = UserIdentity.extend({
  kind: AuthorKind,
  source: AuthorSource.optional(),
  avatarUrl: ExternalImageUrl.optional(),
});
export type MessageAuthor = z.infer<typeof MessageAuthor>;

export const AttachmentInsight = z.object({
  kind: z.enum(["highlight", "decision", "action_item", "risk", "key_date"]),
  text: z.string().trim().min(1).max(2000),
  sourceLocations: z.array(z.string().trim().min(1).max(240)).max(20),
});
export type AttachmentInsight = z.infer<typeof AttachmentInsight>;

export const AttachmentAiSummary = z.discriminatedUnion("status", [
  z.object({
    status: z.literal("preparing"),
    stage: z.enum(["queued", "extracting", "summarizing"]).optional(),
    message: z.string().trim().min(1).max(300).optional(),
    progressPercent: z.int().min(0).max(99).optional(),
    estimatedSecondsRemaining: z.int().min(0).max(3600).optional(),
    updatedAt: OffsetDateTime,
  }),
  z.object({
    status: z.literal("ready"),
    overview: z.string().trim().min(1).max(2000),
    insights: z.array(AttachmentInsight).max(20),
    sourceLocationCount: z.int().min(0).max(2048),
    generatedAt: OffsetDateTime,
  }),
  z.object({
    status: z.literal("failed"),
    retryable: z.boolean(),
    reason: z
      .enum([
        "output_invalid",
        "context_too_large",
        "provider_unavailable",
        "provider_rejected",
        "usage_limit",
        "unsupported_file",
        "extraction_failed",
        "unknown",
      ])
      .optional(),
    message: z.string().trim().min(1).max(300),
    updatedAt: OffsetDateTime,
  }),
  z.object({ status: z.literal("cancelled"), updatedAt: OffsetDateTime }),
]);
export type AttachmentAiSummary = z.infer<typeof AttachmentAiSummary>;

export const AttachmentAiSummaryResult = z.object({ summary: AttachmentAiSummary.nullable() });
export type AttachmentAiSummaryResult = z.infer<typeof AttachmentAiSummaryResult>;

export const Attachment = z.object({
  id: IdString,
  fileName: z.string().trim().min(1).max(255),
  contentType: z.string().trim().min(1).max(255),
  sizeBytes: z.int().positive(),
  url: z.string().startsWith("/api/v1/attachments/"),
  securityScanStatus: SecurityScanStatus.default("not_required"),
  aiSummary: AttachmentAiSummary.nullish(),
});
export type Attachment = z.infer<typeof Attachment>;

export const CustomEmojiName = z
  .string()
  .trim()
  .toLowerCase()
  .min(2)
  .max(64)
  .regex(/^[a-z0-9][a-z0-9_-]*$/);
export type CustomEmojiName = z.infer<typeof CustomEmojiName>;

export const CustomEmojiRef = z.object({ id: z.uuid(), name: CustomEmojiName });
export type CustomEmojiRef = z.infer<typeof CustomEmojiRef>;

export const CustomEmoji = CustomEmojiRef.extend({
  creator: UserReference,
  createdAt: DateTime,
  canDelete: z.boolean(),
});
export type CustomEmoji = z.infer<typeof CustomEmoji>;

export const CustomEmojiList = z.object({ emojis: z.array(CustomEmoji).max(500) });
export type CustomEmojiList = z.infer<typeof CustomEmojiList>;

export const CustomEmojiQuery = z.object({
  q: z.string().trim().max(64).default(""),
  limit: z.coerce.number().int().min(1).max(500).default(500),
});
export type CustomEmojiQuery = z.infer<typeof CustomEmojiQuery>;

const customReactionPattern =
  /^custom:([0-9a-f]{8}-[0-9a-f]{4}-[1-5][0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12})$/;

/** One emoji on a message: a Unicode emoji, or `custom:` and the id of the custom emoji in `customEmoji`. */
export const Reaction = z
  .object({
    emoji: z.string().trim().min(1).max(48),
    count: z.int().positive(),
    reactedByMe: z.boolean(),
    customEmoji: CustomEmojiRef.optional(),
  })
  .superRefine(({ emoji, customEmoji }, context) => {
    const customId = customReactionPattern.exec(emoji)?.[1];
    if (customId !== undefined) {
      if (customEmoji?.id !== customId) {
        context.addIssue({
          code: "custom",
          path: ["customEmoji"],
          message: "Custom reaction metadata is missing",
        });
      }
      return;
    }
    if (emoji.startsWith("custom:")) {
      context.addIssue({
        code: "custom",
        path: ["emoji"],
        message: "Custom reaction identifier is invalid",
      });
    }
    if (customEmoji !== undefined) {
      context.addIssue({
        code: "custom",
        path: ["customEmoji"],
        message: "Unicode reactions cannot carry custom metadata",
      });
    }
  });
export type Reaction = z.infer<typeof Reaction>;

const emojiPattern =
  /^[\p{Extended_Pictographic}\p{Regional_Indicator}](?:[\p{Extended_Pictographic}\p{Regional_Indicator}\p{Emoji_Modifier}]|\u{FE0F}|\u{200D})*$/u;

function hasControlCharacter(text: string): boolean {
  return Array.from(text).some((character) => character < " " || character === "\u007F");
}

/** The emoji of a reaction that the user sets. Keycaps and the flags of England, Scotland and Wales fail. */
export const ReactionEmoji = z
  .string()
  .trim()
  .min(1)
  .max(48)
  .refine((text) => !hasControlCharacter(text), "Reaction contains control characters")
  .refine(
    (text) => customReactionPattern.test(text) || emojiPattern.test(text),
    "Reaction must contain emoji or a custom emoji identifier",
  );
export type ReactionEmoji = z.infer<typeof ReactionEmoji>;

export const SetMessageReactionRequest = z.object({ emoji: ReactionEmoji, active: z.boolean() });
export type SetMessageReactionRequest = z.infer<typeof SetMessageReactionRequest>;

export const ReactionUserQuery = z.object({ emoji: ReactionEmoji });
export type ReactionUserQuery = z.infer<typeof ReactionUserQuery>;

export const ReactionResult = z.object({ reaction: Reaction.nullable() });
export type ReactionResult = z.infer<typeof ReactionResult>;

export const ReactionUserList = z.object({
  users: z.array(UserReference).max(20),
  total: z.int().min(0),
});
export type ReactionUserList = z.infer<typeof ReactionUserList>;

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

export const ChannelFile = z.object({
  attachment: Attachment,
  messageId: IdString,
  author: MessageAuthor,
  createdAt: DateTime,
});
export type ChannelFile = z.infer<typeof ChannelFile>;

export const ChannelFilePage = z.object({
  files: z.array(ChannelFile),
  nextCursor: z.string().max(512).nullable(),
});
export type ChannelFilePage = z.infer<typeof ChannelFilePage>;

/** The links of one message. They may have any scheme: only http and https are safe to follow. */
export const ChannelLink = z.object({
  urls: z.array(z.url().max(4096)).min(1).max(20),
  messageId: IdString,
  author: MessageAuthor,
  createdAt: DateTime,
});
export type ChannelLink = z.infer<typeof ChannelLink>;

export const ChannelLinkPage = z.object({
  links: z.array(ChannelLink),
  nextCursor: z.string().max(512).nullable(),
});
export type ChannelLinkPage = z.infer<typeof ChannelLinkPage>;

export const ChannelResourceCounts = z.object({
  pinnedMessages: z.int().min(0),
  media: z.int().min(0),
  files: z.int().min(0),
  links: z.int().min(0),
});
export type ChannelResourceCounts = z.infer<typeof ChannelResourceCounts>;

const attributionPattern = /^[^\r\n.!?]{1,200}?님이\s+올린\s+(?:파일|이미지)(?:에는|은|는)?\s*/;

// Ways in which a summary says that a file holds nothing: the parts of each follow one another in the text.
const emptyOverviewPhrases = [
  [/^(?:요약 없음|내용 없음)[.!]?$/],
  [/(?:구체적인|별도의?)\s/, /정보|내용|논의 사항/, /없(?:다|습니다)|확인(?:되지 않|할 수 없)/],
  [/(?:짧은|불완전한)\s+(?:텍스트|문구|메모|내용)만\s+포함/],
  [/이미지|파일/, /내용(?:이|은|는)\s*(?:없|확인되지 않)/],
  [/요약할\s+(?:수 있는\s+|만한\s+)?(?:내용|정보)(?:이|가)\s*(?:없|확인되지 않)/],
];

function hasInOrder(text: string, parts: readonly RegExp[]): boolean {
  let rest = text;
  return parts.every((part) => {
    const match = part.exec(rest);
    if (match !== null) rest = rest.slice(match.index + match[0].length);
    return match !== null;
  });
}

/** The overview of a file as lists and cards show it: without "… uploaded", and "요약 없음" if it says nothing. */
export function normalizeAiSummaryOverview(text: string, insightCount = 0): string {
  const overview = text.trim().replace(attributionPattern, "").trimStart();
  const collapsed = overview.replace(/\s+/g, " ").trim();
  if (collapsed === "") return "요약 없음";
  if (insightCount > 0) return overview;
  return emptyOverviewPhrases.some((parts) => hasInOrder(collapsed, parts)) ? "요약 없음" : overview;
}
