/*
 * Tests which of two copies of a summary wins, and that the summaries in a conversation's messages
 * are noted by file.
 */
import { expect, test } from "vitest";
import type { AttachmentAiSummary } from "../../contracts/attachments";
import { aMessage, anAttachment, createTestCore } from "../../core/test-core";
import { findNewestSummary, followSummaries, toldSummaries } from "./told-summaries";

/**
 * One digit for the minute, 0 to 9; with 10 the string would no longer be a valid time.
 */
const at = (minute: number) => `2026-03-02T09:0${minute}:00.000Z`;
const preparing: AttachmentAiSummary = { status: "preparing", updatedAt: at(1) };
const cancelled: AttachmentAiSummary = { status: "cancelled", updatedAt: at(2) };

// The later copy must win from either side, and a missing copy loses to whatever is there.
test("what a list holds gives way to what was told since, and to nothing older", () => {
  expect(findNewestSummary(preparing, cancelled)).toBe(cancelled);
  expect(findNewestSummary(cancelled, preparing)).toBe(cancelled);
  expect(findNewestSummary(undefined, preparing)).toBe(preparing);
});

// The following starts before the timeline is patched, so the test sees the change itself being
// noted, under the attachment's id "plan".
test("a change that came while there was no connection is known once the conversation has caught up", () => {
  const core = createTestCore();
  const stop = followSummaries(core);
  const file = anAttachment("plan", { aiSummary: cancelled });
  core.patch("timeline", { messages: [aMessage(1, { attachments: [file] })] });
  expect(toldSummaries.get(core)).toEqual({ plan: cancelled });
  stop();
});
