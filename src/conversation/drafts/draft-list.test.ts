/*
 * Checks the pure list functions behind the drafts: what `parseDrafts` accepts, how `upsertDraft`
 * replaces and orders, and what `restoreUnsent` joins. Results are mostly sent through the stored
 * text form, so a limit on count or length in either direction would show.
 */
import { expect, test } from "vitest";
import { type ConversationDraft, formatDrafts, parseDrafts, restoreUnsent, upsertDraft } from "./draft-list";

const aDraft = (conversationId: string, change: object = {}) => ({
  organizationId: "team",
  conversationId,
  text: "text",
  priority: "standard" as const,
  updatedAt: "2026-03-02T01:00:00.000Z",
  ...change,
});

test.each([
  ["nothing stored", undefined, []],
  ["damaged text", "[{", []],
  ["no list", "{}", []],
  ["an unknown priority", [aDraft("a", { priority: "low" }), aDraft("b")], ["b text"]],
  ["no readable time", [aDraft("a", { updatedAt: "yesterday" }), aDraft("b", { updatedAt: 1 })], []],
  ["no conversation", [aDraft(""), aDraft("a", { organizationId: "" }), null], []],
  [
    "two for one conversation",
    [
      aDraft("a", { text: "older" }),
      aDraft("b", { updatedAt: "2026-03-02T02:00:00.000Z" }),
      aDraft("a", { text: "newer", updatedAt: "2026-03-02T03:00:00.000Z" }),
      aDraft("a", { organizationId: "other team", text: "elsewhere" }),
    ],
    ["a newer", "b text", "a elsewhere"],
  ],
])("reads what is sound of the stored drafts: %s", (_, stored, expected) => {
  // Arrays are serialised first; strings and `undefined` go in as they are, to stand for damaged
  // or absent storage.
  const text = typeof stored === "object" ? JSON.stringify(stored) : stored;
  expect(parseDrafts(text).map((draft) => `${draft.conversationId} ${draft.text}`)).toEqual(expected);
});

test("keeps every draft, however many and however long, but none that is blank", () => {
  let drafts: ConversationDraft[] = [];
  // The 101 drafts share one time, so their order comes from `upsertDraft` putting the newest in
  // front and from a stable sort in `parseDrafts`.
  for (let index = 0; index <= 100; index++)
    drafts = upsertDraft(drafts, aDraft(`c${index}`), "2026-03-02T02:00:00.000Z");
  const kept = parseDrafts(formatDrafts(drafts));
  expect([kept.length, kept[0]?.conversationId, kept.at(-1)?.conversationId]).toEqual([101, "c100", "c0"]);
  // The blank text returns before the time is used, so "now" never gets into a draft.
  drafts = upsertDraft(drafts, aDraft("c50", { text: " \n " }), "now");
  expect(drafts.some(({ conversationId }) => conversationId === "c50")).toBe(false);
  drafts = upsertDraft(drafts, aDraft("c7", { text: "x".repeat(20_000) }), "2026-03-02T03:00:00.000Z");
  expect(parseDrafts(formatDrafts(drafts))[0]?.text).toHaveLength(20_000);
});

test("messages that were not sent come back whole, however long they are together with what was written since", () => {
  const unsent = { ...aDraft("a"), id: "1", text: "x".repeat(10_000) };
  const [draft] = restoreUnsent(
    [aDraft("a", { text: "y".repeat(10_000) })],
    [unsent],
    "2026-03-02T02:00:00Z",
  );
  // 10,000 characters, a blank line of 2 and another 10,000 make 20,002.
  expect(parseDrafts(JSON.stringify([draft]))[0]?.text).toHaveLength(20_002);
});
