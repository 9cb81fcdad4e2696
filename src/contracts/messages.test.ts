/*
 * Checks the schemas of messages, sending requests and reactions in a single table of input and
 * outcome. The fixtures are spread into the rows, which add or change a field to reach one rule at
 * a time. An outcome is either the message of the first issue or the parsed data, so defaults
 * filled in by a schema have to be spelled out in it.
 */
import { expect, test } from "vitest";
import { Message, SendMessageRequest } from "./messages";
import { Reaction, ReactionEmoji } from "./reactions";

/**
 * Some rows depend on how this is written: replacing its first 7 gives a different identifier, and
 * its letters make the uppercase form differ.
 */
const uuid = "7c9e6679-7425-40de-944b-e07fc1f90ae7";
/**
 * Leaves out `securityScanStatus` so that the first row can show its default. Its relative address
 * is swapped for an absolute one in a row that must fail.
 */
const attachment = {
  id: "file",
  fileName: "plan.pdf",
  contentType: "application/pdf",
  sizeBytes: 1,
  url: "/api/v1/attachments/file",
};
/**
 * Not valid by itself: with empty text and no attachments it breaks the rule that a message has
 * content. Rows that expect success add an attachment.
 */
const message = {
  id: "message",
  organizationId: "team",
  channelId: "general",
  author: { id: "kim", displayName: "Kim", kind: "human" },
  clientMessageId: uuid,
  text: "",
  sequence: 1,
  createdAt: "2026-02-28T09:00:00Z",
};
const reaction = { emoji: "👍", count: 1, reactedByMe: true };
/**
 * Refused on its own, because a custom reaction also needs `customEmoji` with the same identifier
 * as in `emoji`.
 */
const customReaction = { ...reaction, emoji: `custom:${uuid}` };
const customEmoji = { id: uuid, name: "party" };
/**
 * Accepts any error message. A body that parsed would give an object and fail the comparison.
 */
const refused = expect.any(String);

// The sending rows show that trimming precedes both rules: " \n" counts as empty, while 16,000
// letters between two spaces, 16,002 characters in all, are accepted and come back without the
// spaces.
test.each([
  {
    record: Message,
    body: { ...message, attachments: [attachment] },
    outcome: {
      ...message,
      priority: "standard",
      attachments: [{ ...attachment, securityScanStatus: "not_required" }],
      mentions: [],
      groupMentions: [],
      editedAt: null,
    },
  },
  { record: Message, body: message, outcome: "A message requires text or an attachment" },
  {
    record: Message,
    body: { ...message, attachments: [{ ...attachment, url: "https://files.example.com/file" }] },
    outcome: refused,
  },
  {
    record: SendMessageRequest,
    body: { clientMessageId: uuid, text: " \n" },
    outcome: "A message requires text or an attachment",
  },
  {
    record: SendMessageRequest,
    body: { clientMessageId: uuid, text: ` ${"x".repeat(16_000)} ` },
    outcome: expect.objectContaining({ text: "x".repeat(16_000), attachmentIds: [] }),
  },
  { record: Reaction, body: reaction, outcome: reaction },
  {
    record: Reaction,
    body: { ...reaction, customEmoji },
    outcome: "Unicode reactions cannot carry custom metadata",
  },
  {
    record: Reaction,
    body: { ...customReaction, customEmoji },
    outcome: { ...customReaction, customEmoji },
  },
  { record: Reaction, body: customReaction, outcome: "Custom reaction metadata is missing" },
  {
    record: Reaction,
    body: { ...customReaction, customEmoji: { ...customEmoji, id: uuid.replace("7", "8") } },
    outcome: "Custom reaction metadata is missing",
  },
  {
    record: Reaction,
    body: { ...reaction, emoji: `custom:${uuid.toUpperCase()}` },
    outcome: "Custom reaction identifier is invalid",
  },
  { record: ReactionEmoji, body: "👩🏽‍🚀", outcome: "👩🏽‍🚀" },
  { record: ReactionEmoji, body: "🇰🇷", outcome: "🇰🇷" },
  { record: ReactionEmoji, body: "👍\t👍", outcome: "Reaction contains control characters" },
  {
    record: ReactionEmoji,
    body: "ok",
    outcome: "Reaction must contain emoji or a custom emoji identifier",
  },
])("$body → $outcome", ({ record, body, outcome }) => {
  const { data, error } = record.safeParse(body);
  // Only the first issue is compared, so a row should break one rule at a time, or the order of
  // the checks decides the result.
  expect(error?.issues[0]?.message ?? data).toEqual(outcome);
});
