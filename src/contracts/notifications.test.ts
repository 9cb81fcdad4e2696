/*
 * Table tests for the sync feed contracts, plus one test for the mentions-only switch of the
 * notification list query. Each row pairs a record with an input and a fragment of what `verdict`
 * should return for it: "accepted" or part of an issue written as path and message. The rows
 * concentrate on cursors, which are decimal texts and have to be compared as exact integers, and
 * on how a page's events, next cursor and upper cursor must agree.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { NotificationListQuery } from "./notifications";
import { SyncCursor, SyncFeedPage, SyncFeedQuery, syncCursorMax } from "./sync-feed";
import { verdict } from "./verdict";

const serverTime = "2026-05-01T09:00:00Z";

/**
 * Builds a feed page in which just the sequences and the window vary, so a rejected row can be
 * traced to the cursors and not to the events' other fields.
 */
function page(sequences: string[], nextCursor: string, upperCursor: string, hasMore = false) {
  const events = sequences.map((sequence) => ({
    sequence,
    revision: "1",
    type: "message.created",
    entityType: "message",
    entityId: "m1",
    occurredAt: serverTime,
  }));
  return { events, nextCursor, upperCursor, hasMore, serverTime, aclEpoch: "0" };
}

const outsideWindow = "nextCursor: Sync cursor does not match the declared window";
/**
 * The path names index 1 because in both rows that use it the first event is valid: in 5, 5 the
 * second repeats its predecessor, and in 3, 7 the second lies past the next cursor 6.
 */
const outOfOrder = "events.1.sequence: Sync events must be ordered within the consumed cursor";

// Two rows guard against wrong comparisons. 9007199254740993 and 9007199254740992 become the same
// JavaScript number, so a check through `Number` would miss the reversed window; and as texts "10"
// sorts before "9", which would reject a valid page.
test.each<[string, z.ZodMiniType, unknown, string]>([
  ["the first cursor", SyncCursor, "0", "accepted"],
  ["the last cursor", SyncCursor, syncCursorMax, "accepted"],
  ["a cursor beyond the last", SyncCursor, "9223372036854775808", "Cursor is outside the supported range"],
  ["a leading zero", SyncCursor, "01", ": "],
  [
    "a window that ends before it starts, beyond what numbers tell apart",
    SyncFeedQuery,
    { cursor: "9007199254740993", upperCursor: "9007199254740992" },
    "upperCursor must not precede cursor",
  ],
  ["an empty last page", SyncFeedPage, page([], "7", "7"), "accepted"],
  ["a last page that promises more", SyncFeedPage, page([], "7", "7", true), outsideWindow],
  ["a last page short of its window", SyncFeedPage, page([], "6", "7"), outsideWindow],
  [
    "events in the order of numbers, not texts",
    SyncFeedPage,
    page(["9", "10"], "10", "12", true),
    "accepted",
  ],
  ["one event twice", SyncFeedPage, page(["5", "5"], "7", "7"), outOfOrder],
  ["an event after the next cursor", SyncFeedPage, page(["3", "7"], "6", "7", true), outOfOrder],
  ["a malformed cursor", SyncFeedPage, page(["x"], "y", "7"), "nextCursor: "],
])("%s", (_name, record, body, expected) => {
  expect(verdict(record, body)).toContain(expected);
});

test("the mentions-only switch reads the text false as false", () => {
  // A query carries text, and the non-empty text "false" is truthy, so a plain boolean conversion
  // would switch the filter on.
  expect(NotificationListQuery.parse({ mentionsOnly: "false" }).mentionsOnly).toBe(false);
  expect(NotificationListQuery.parse({ mentionsOnly: "true" }).mentionsOnly).toBe(true);
});
