/*
 * Tests the state of a summary through a stubbed fetch, and the range search and progress figures
 * as plain functions. The helper starts a summary whose request stays open until its fail function
 * answers, so that a test can look at the running summary, or close it, in between.
 */
import { afterEach, expect, test, vi } from "vitest";
import { aChannel, createTestCore } from "../../core/test-core";
import { describeSummaryProgress, measureProgress } from "./describe-progress";
import { findSelectedMessageRange } from "./selection";
import {
  closeSelectionSummary,
  isSummarizing,
  selectionSummary,
  summarizeSelection,
} from "./selection-summary";

afterEach(() => vi.unstubAllGlobals());

/** A summary of a selection, and the way to end it with a failure. */
function beginSummary() {
  const core = createTestCore({ channels: [aChannel("general")] });
  // Replaced by the promise's resolver once fetch is called; an answer given before that would go
  // nowhere.
  let answer = (_: Response) => {};
  vi.stubGlobal(
    "fetch",
    () =>
      new Promise<Response>((resolve) => {
        answer = resolve;
      }),
  );
  // Not awaited here: it settles only after fail has answered, so waiting would hang the test.
  const done = summarizeSelection(core, { startMessageId: "a", endMessageId: "b", messageCount: 2 });
  const fail = (code: string) => {
    // The response has the default status 200; the failure is told by the event in its body.
    answer(new Response(JSON.stringify({ type: "error", code, message: "AI가 바쁩니다." })));
    return done;
  };
  return { core, fail };
}

// MESSAGE_NOT_FOUND is one of the codes for a lost selection, so a text of our own replaces the
// server's and there is no retry. AI_BUSY is not, and keeps the server's message.
test.each([
  ["AI_BUSY", "AI가 바쁩니다.", true],
  ["MESSAGE_NOT_FOUND", "선택한 메시지가 현재 대화에 없습니다. 메시지를 다시 선택해 주세요.", false],
])("a summary that fails with %s says so", async (code, error, retryable) => {
  const { core, fail } = beginSummary();
  expect(isSummarizing(selectionSummary.get(core))).toBe(true);
  await fail(code);
  expect(selectionSummary.get(core).shown).toMatchObject({ error, retryable });
  expect(isSummarizing(selectionSummary.get(core))).toBe(false);
});

test("what comes after the summary was closed does not bring it back", async () => {
  const { core, fail } = beginSummary();
  // Closing does not bump the guard, so the state itself has to ignore the late failure.
  closeSelectionSummary(core);
  await fail("AI_BUSY");
  expect(selectionSummary.get(core).shown).toBeUndefined();
});

test("a selection reaches from its first to its last message that somebody wrote", () => {
  const messages = [
    { id: "c", sequence: 3 },
    { id: "event", sequence: 1, systemEvent: "join" as const },
    { id: "a", sequence: 2 },
    { id: "b", sequence: 9 },
  ];
  // The messages are listed out of order on purpose. By sequence they are event 1, a 2, c 3 and b
  // 9, so the event would come first if system events counted.
  const find = (...ids: string[]) => findSelectedMessageRange(messages, new Set(ids));
  expect(find("event", "c", "a")).toEqual({ startMessageId: "a", endMessageId: "c", messageCount: 2 });
  expect(find("b")).toEqual({ startMessageId: "b", endMessageId: "b", messageCount: 1 });
  expect(find("event")).toBeUndefined();
});

test("progress is never full before the summary is there", () => {
  const progress = { requestId: "6f2d0c1e-7a1b-4f0e-9a53-0d6f1f6a7b21", phase: "summarizing" } as const;
  const measure = (completedChunks: number, totalChunks: number) =>
    measureProgress({ ...progress, completedChunks, totalChunks });
  // No total gives 5 at once, and none of four gives 0 + 5. Two of four give 45 + 5, all four 90 +
  // 5.
  expect([measure(0, 0), measure(0, 4), measure(2, 4), measure(4, 4)]).toEqual([5, 5, 50, 95]);
  // A total of 0 is written as 1, so the text reads 0/1 and not 0/0.
  const empty = { ...progress, completedChunks: 0, totalChunks: 0 };
  expect(describeSummaryProgress(empty, (korean: string) => korean)).toMatch(/0\/1$/);
});
