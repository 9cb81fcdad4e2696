/*
 * Defines what the workspace and file searches accept and return. Both queries extend the same
 * filters, use `SearchText` for their words and attach `spansTime` as a last check across two
 * fields. Workspace results are a union told apart by `type` and continue through a cursor, while
 * file results are one capped list with a `truncated` flag.
 */
import * as z from "zod/mini";
import { Attachment } from "./attachments";
import { Channel } from "./conversations";
import { checked, IdString, list, oneOf, queryInteger, shownName, text, trimmedText } from "./fields";
import { Message, MessagePriority } from "./messages";

/**
 * Tab (9), line feed (10) and carriage return (13) pass, so pasted text with several lines can be
 * searched.
 */
function isSearchable(character: string): boolean {
  // `SearchText` splits by code point, so an emoji arrives here as two UTF-16 units. Its first
  // unit is a surrogate far above 127, and reading that one is enough to let it pass.
  const code = character.charCodeAt(0);
  const isUnsupported =
    code === 0 || code === 8 || code === 11 || code === 12 || (code >= 14 && code <= 31) || code === 127;
  return !isUnsupported;
}

export const minSearchLength = 2;
export const maxSearchLength = 200;

/** The words of every search. */
export const SearchText = checked(
  trimmedText(minSearchLength, maxSearchLength),
  z.refine((text) => [...text].every(isSearchable), "Search query contains unsupported control characters"),
);

/**
 * The dates are coerced because a query carries them as text; `spansTime` then compares real
 * `Date` values. Text that is no date is refused. This object does not compare the two bounds
 * itself, so a query built on it has to add that refinement.
 */
const SearchFilters = z.object({
  conversationId: z.optional(IdString),
  author: z.optional(trimmedText(1, 120)),
  after: z.optional(z.coerce.date()),
  before: z.optional(z.coerce.date()),
});

/**
 * A missing bound leaves that side open. With both given the comparison is strict, so equal times
 * are refused.
 */
function spansTime({ after, before }: { after?: Date | undefined; before?: Date | undefined }): boolean {
  return after === undefined || before === undefined || after < before;
}

const timeSpanRequired = "after must be earlier than before";

export const WorkspaceSearchQuery = checked(
  z.extend(SearchFilters, {
    q: SearchText,
    entityLimit: z._default(queryInteger(1, 10), 5),
    messageLimit: z._default(queryInteger(1, 50), 20),
    cursor: z.optional(text(1, 512)),
    priority: z.optional(MessagePriority),
    hasFiles: z.optional(z.boolean()),
    isPinned: z.optional(z.boolean()),
  }),
  z.refine(spansTime, timeSpanRequired),
);
export type WorkspaceSearchQuery = z.infer<typeof WorkspaceSearchQuery>;

export const SearchConversation = z.object({
  id: IdString,
  displayName: shownName(text(1, 240)),
  kind: oneOf(["channel", "direct"]),
});
export type SearchConversation = z.infer<typeof SearchConversation>;

/**
 * Checking `type` tells which fields exist. A channel hit carries four picked fields instead of
 * the full `Channel`, and a direct hit narrows `kind` to match its `type`. A message hit may
 * belong to either kind of conversation.
 */
export const SearchResult = z.discriminatedUnion("type", [
  z.object({
    type: z.literal("channel"),
    channel: z.pick(Channel, { id: true, name: true, displayName: true, visibility: true }),
  }),
  z.object({
    type: z.literal("direct"),
    conversation: z.extend(SearchConversation, { kind: z.literal("direct") }),
  }),
  z.object({ type: z.literal("message"), conversation: SearchConversation, message: Message }),
]);
export type SearchResult = z.infer<typeof SearchResult>;

/** `nextCursor` is null on the last page. */
export const SearchResultPage = z.object({
  results: list(SearchResult, 0, 70),
  nextCursor: z.nullable(z.string()),
});
export type SearchResultPage = z.infer<typeof SearchResultPage>;

export const FileSearchQuery = checked(
  z.extend(SearchFilters, { q: SearchText, limit: z._default(queryInteger(1, 50), 20) }),
  z.refine(spansTime, timeSpanRequired),
);
export type FileSearchQuery = z.infer<typeof FileSearchQuery>;

/** A passage found in a file; `locationLabel` says where in the file, by its page for one. */
export const FileSearchHit = z.object({
  attachment: Attachment,
  conversation: SearchConversation,
  message: Message,
  locationLabel: text(0, 240),
  excerpt: text(1, 1000),
});
export type FileSearchHit = z.infer<typeof FileSearchHit>;

/**
 * The cap of 50 equals the highest `limit` of `FileSearchQuery`; raise both together, or a full
 * answer would fail this schema.
 */
export const FileSearchResultList = z.object({
  results: list(FileSearchHit, 0, 50),
  truncated: z.boolean(),
});
export type FileSearchResultList = z.infer<typeof FileSearchResultList>;
