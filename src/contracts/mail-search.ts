/*
 * Describes a search through mails and the pages it answers with. A request may narrow the search
 * by author and date, and `after` is turned from text into a `Date`, where an unreadable one is
 * refused. To read on, the `nextCursor` of one page goes into `cursor` of the next request.
 */
import * as z from "zod/mini";
import { list, text, trimmedText } from "./fields";
import { MailAddress } from "./mail";
import { SearchText } from "./search";

/** Searches the person's own mails. */
export const MailSearchRequest = z.object({
  q: SearchText,
  author: z.optional(trimmedText(1, 120)),
  after: z.optional(z.coerce.date()),
  cursor: z.optional(text(1, 2000)),
});
export type MailSearchRequest = z.infer<typeof MailSearchRequest>;

/**
 * Only the type leaves this module. `date` remains a plain string whose form is not checked,
 * unlike `after` in the request.
 */
const MailSearchHit = z.object({
  id: z.uuid(),
  accountId: z.uuid(),
  accountEmail: z.string(),
  subject: z.string(),
  from: z.array(MailAddress),
  date: z.string(),
  /** The text around what was found. */
  excerpt: z.string(),
  attachments: z.boolean(),
});
export type MailSearchHit = z.infer<typeof MailSearchHit>;

/**
 * A page may be empty; null in `nextCursor` means there is no further page to ask for.
 */
export const MailSearchPage = z.object({
  results: list(MailSearchHit, 0, 50),
  nextCursor: z.nullable(z.string()),
});
export type MailSearchPage = z.infer<typeof MailSearchPage>;
