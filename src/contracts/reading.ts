import * as z from "zod";
import { Channel } from "./conversations";
import { DateTime, IdString } from "./fields";
import { Attachment, Message, MessagePriority } from "./messages";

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

function isSearchable(character: string): boolean {
  const code = character.charCodeAt(0);
  const isUnsupported =
    code === 0 || code === 8 || code === 11 || code === 12 || (code >= 14 && code <= 31) || code === 127;
  return !isUnsupported;
}

/** The words of every search. */
export const SearchText = z
  .string()
  .trim()
  .min(2)
  .max(200)
  .refine((text) => [...text].every(isSearchable), "Search query contains unsupported control characters");

const searchFilters = {
  conversationId: IdString.optional(),
  author: z.string().trim().min(1).max(120).optional(),
  after: z.coerce.date().optional(),
  before: z.coerce.date().optional(),
};

function spansTime({ after, before }: { after?: Date | undefined; before?: Date | undefined }): boolean {
  return after === undefined || before === undefined || after < before;
}

const timeSpanRequired = "after must be earlier than before";

export const WorkspaceSearchQuery = z
  .object({
    q: SearchText,
    entityLimit: z.coerce.number().int().min(1).max(10).default(5),
    messageLimit: z.coerce.number().int().min(1).max(50).default(20),
    cursor: z.string().min(1).max(512).optional(),
    ...searchFilters,
    priority: MessagePriority.optional(),
    hasFiles: z.boolean().optional(),
    isPinned: z.boolean().optional(),
  })
  .refine(spansTime, timeSpanRequired);
export type WorkspaceSearchQuery = z.infer<typeof WorkspaceSearchQuery>;

export const SearchConversation = z.object({
  id: IdString,
  displayName: z.string().min(1).max(240),
  kind: z.enum(["channel", "direct"]),
});
export type SearchConversation = z.infer<typeof SearchConversation>;

export const SearchResult = z.discriminatedUnion("type", [
  z.object({
    type: z.literal("channel"),
    channel: Channel.pick({ id: true, name: true, displayName: true, visibility: true }),
  }),
  z.object({
    type: z.literal("direct"),
    conversation: SearchConversation.extend({ kind: z.literal("direct") }),
  }),
  z.object({ type: z.literal("message"), conversation: SearchConversation, message: Message }),
]);
export type SearchResult = z.infer<typeof SearchResult>;

/** `nextCursor` is null on the last page. */
export const SearchResultPage = z.object({
  results: z.array(SearchResult).max(70),
  nextCursor: z.string().nullable(),
});
export type SearchResultPage = z.infer<typeof SearchResultPage>;

export const FileSearchQuery = z
  .object({ q: SearchText, limit: z.coerce.number().int().min(1).max(50).default(20), ...searchFilters })
  .refine(spansTime, timeSpanRequired);
export type FileSearchQuery = z.infer<typeof FileSearchQuery>;

/** A passage found in a file; `locationLabel` says where in the file, by its page for one. */
export const FileSearchHit = z.object({
  attachment: Attachment,
  conversation: SearchConversation,
  message: Message,
  locationLabel: z.string().max(240),
  excerpt: z.string().min(1).max(1000),
});
export type FileSearchHit = z.infer<typeof FileSearchHit>;

export const FileSearchResultList = z.object({
  results: z.array(FileSearchHit).max(50),
  truncated: z.boolean(),
});
export type FileSearchResultList = z.infer<typeof FileSearchResultList>;

export const MarkReadRequest = z.object({ sequence: z.int().min(0) });
export type MarkReadRequest = z.infer<typeof MarkReadRequest>;

/** Makes this message and all later ones unread. */
export const MarkUnreadRequest = z.object({ messageId: IdString });
export type MarkUnreadRequest = z.infer<typeof MarkUnreadRequest>;

export const UnreadMarkResult = z.object({ lastReadSequence: z.int().min(0) });
export type UnreadMarkResult = z.infer<typeof UnreadMarkResult>;

export const ReadReceiptReader = z.object({
  userId: IdString,
  displayName: z.string().min(1).max(80),
  readAt: DateTime,
});
export type ReadReceiptReader = z.infer<typeof ReadReceiptReader>;

/** How many people have read a message; `readers` names some of them. */
export const ReadReceipt = z.object({
  messageId: IdString,
  count: z.int().min(1),
  readers: z.array(ReadReceiptReader).max(20),
  readAt: DateTime,
});
export type ReadReceipt = z.infer<typeof ReadReceipt>;

export const ReadReceiptList = z.object({
  enabled: z.boolean(),
  receipts: z.array(ReadReceipt).max(100),
});
export type ReadReceiptList = z.infer<typeof ReadReceiptList>;

/** When `exact` is false the times are derived from the readers' later positions, not observed. */
export const MessageReadReceipt = z.object({
  enabled: z.boolean(),
  messageId: IdString,
  count: z.int().min(0),
  readers: z.array(ReadReceiptReader).max(20),
  readAt: DateTime.nullable(),
  exact: z.boolean(),
});
export type MessageReadReceipt = z.infer<typeof MessageReadReceipt>;
