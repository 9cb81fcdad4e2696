/*
 * Runs sample bodies through the message and search query schemas and looks for a fragment in the
 * text that `verdict` returns. The fragment is "accepted" for a valid body, or else part of the
 * error message or the name of the failing field.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { MessagePageQuery } from "./messages";
import { SearchResultPage, SearchText, WorkspaceSearchQuery } from "./search";
import { verdict } from "./verdict";

const may = "2026-05-01T00:00:00.000Z";
const june = "2026-06-01T00:00:00.000Z";
const unsupported = "Search query contains unsupported control characters";

// " a " fails because trimming leaves one character and the minimum is two. Passing `may` twice
// shows that the bounds must differ.
test.each<[string, z.ZodMiniType, unknown, string]>([
  ["two positions", MessagePageQuery, { afterSequence: "0", aroundSequence: "5" }, "cannot be combined"],
  ["the start of a conversation", MessagePageQuery, { afterSequence: "0" }, "accepted"],
  ["what comes before the start", MessagePageQuery, { beforeSequence: "0" }, "beforeSequence: "],
  ["one character", SearchText, " a ", ": "],
  ["a line break and a tab", SearchText, "a\n\tb", "accepted"],
  ["a NUL character", SearchText, "a\0b", unsupported],
  ["a delete character", SearchText, "a\x7fb", unsupported],
  ["a month", WorkspaceSearchQuery, { q: "budget", after: may, before: june }, "accepted"],
  ["no time at all", WorkspaceSearchQuery, { q: "budget", after: may, before: may }, "must be earlier"],
  ["a page that does not say whether more follows", SearchResultPage, { results: [] }, "nextCursor: "],
])("%s", (_name, record, body, expected) => {
  expect(verdict(record, body)).toContain(expected);
});

// `toEqual` also checks the default: `limit` is absent from the input and comes out as 50.
test("numbers are read from the texts of a query", () => {
  expect(MessagePageQuery.parse({ aroundSequence: "12" })).toEqual({ aroundSequence: 12, limit: 50 });
});
