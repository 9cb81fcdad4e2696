import * as z from "zod";
import { Attachment } from "./attachments";
import { Channel } from "./conversations";
import { IdString } from "./fields";
import { Message, MessagePriority } from "./messages";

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
