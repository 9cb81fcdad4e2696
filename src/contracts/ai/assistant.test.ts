/*
 * Table tests for the request rules of assistant questions, file searches, summaries and AI
 * writing, with one separate test for answer sources. Each row parses a body through `verdict` and
 * compares the text it returns: "accepted", or one "path: message" line for each fault. Most range
 * rows come in pairs around a limit, so that moving the limit by a small step breaks one of them.
 */
import { expect, test } from "vitest";
import type * as z from "zod/mini";
import { verdict } from "../verdict";
import { AssistantFileSearchRequest, AssistantQuestionRequest, AssistantSource } from "./assistant";
import { AiSummaryRange } from "./summaries";
import { AiWritingRequest } from "./writing";

/**
 * The start is midnight UTC written with a +09:00 offset, so the span is 31 + 28 + 31 + 3 = 93
 * days exactly. Comparing the clock times without their offsets would give only 92 days and 15
 * hours.
 */
const team93Days = { scope: "team", from: "2026-01-01T09:00+09:00", to: "2026-04-04T00:00Z" };
const team93DaysAndMore = { ...team93Days, to: "2026-04-04T00:00:00.001Z" };
const question = { ...team93Days, question: "?" };
/**
 * Two rows share this text: one sets the mode to "automatic", the other leaves it out and gets the
 * default "messages".
 */
const notSelected = "attachmentIds: Attachment identifiers are valid only in selected document mode";

// The row with several faults also fixes their order: the checks on single lists report first,
// then the check that compares fields. It shows that a repeated entry does not stop the later
// check.
test.each<[string, z.ZodMiniType, unknown, string]>([
  ["a question over 93 days of a team", AssistantQuestionRequest, question, "accepted"],
  [
    "a question over a millisecond more",
    AssistantQuestionRequest,
    { ...question, ...team93DaysAndMore },
    "to: AI assistant team range cannot exceed 93 days",
  ],
  [
    "a question over no time",
    AssistantQuestionRequest,
    { ...question, to: question.from },
    "to: AI assistant range end must be after its start",
  ],
  [
    "a question about chosen files, none chosen",
    AssistantQuestionRequest,
    { ...question, documentMode: "selected" },
    "attachmentIds: Selected document mode requires at least one attachment",
  ],
  [
    "a question with a file that the mode does not read",
    AssistantQuestionRequest,
    { ...question, documentMode: "automatic", attachmentIds: ["a"] },
    notSelected,
  ],
  [
    "a question with several faults",
    AssistantQuestionRequest,
    { ...question, attachmentIds: ["a", "a"], externalSources: ["gmail", "gmail"] },
    [
      "attachmentIds: AI assistant attachment identifiers must be unique",
      "externalSources: AI assistant external sources must be unique",
      notSelected,
    ].join("\n"),
  ],
  [
    "a file search over too long a time",
    AssistantFileSearchRequest,
    { ...team93DaysAndMore, q: "plan" },
    "to: AI assistant file search range is invalid",
  ],
  [
    "a summary of 26 hours",
    AiSummaryRange,
    { from: "2026-01-01T00:00Z", to: "2026-01-02T02:00Z" },
    "accepted",
  ],
  [
    "a summary of a minute more",
    AiSummaryRange,
    { from: "2026-01-01T00:00Z", to: "2026-01-02T02:01Z" },
    "to: Summary range cannot exceed 26 hours",
  ],
  [
    "writing from nothing",
    AiWritingRequest,
    { action: "polite", text: "  " },
    "text: AI writing requires draft text, an instruction, or a reference message",
  ],
  ["writing from a message", AiWritingRequest, { action: "polite", referenceMessageId: "m" }, "accepted"],
  [
    "custom writing without an instruction",
    AiWritingRequest,
    { action: "custom", text: "a" },
    "instruction: Custom AI writing requires an instruction",
  ],
  [
    "the time of no message",
    AiWritingRequest,
    { action: "polite", text: "a", referenceMessageCreatedAt: "2026-01-01T00:00Z" },
    "referenceMessageCreatedAt: A reference timestamp requires a reference message",
  ],
])("%s", (_name, record, body, expected) => {
  // An exact match, so an additional fault in a row fails the test too.
  expect(verdict(record, body)).toBe(expected);
});

// The added `fileName` must not be dropped silently, or a document that lacks its kind would pass
// as a message. The wording of the refusal is left open.
test("a source without a kind is a message, unless it has another's fields", () => {
  const message = { messageId: "m", sequence: 1, rootMessageId: null };
  expect(AssistantSource.parse(message)).toEqual({ ...message, kind: "message" });
  expect(verdict(AssistantSource, { ...message, fileName: "a.pdf" })).not.toBe("accepted");
});
