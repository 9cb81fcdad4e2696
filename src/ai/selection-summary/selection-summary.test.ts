import { expect, test } from "vitest";
import { describeSummaryProgress, measureProgress } from "./describe-progress";
import { findSelectedMessageRange } from "./selection";

test("a selection reaches from its first to its last message that somebody wrote", () => {
  const messages = [
    { id: "c", sequence: 3 },
    { id: "event", sequence: 1, systemEvent: "join" as const },
    { id: "a", sequence: 2 },
    { id: "b", sequence: 9 },
  ];
  const find = (...ids: string[]) => findSelectedMessageRange(messages, new Set(ids));
  expect(find("event", "c", "a")).toEqual({ startMessageId: "a", endMessageId: "c", messageCount: 2 });
  expect(find("b")).toEqual({ startMessageId: "b", endMessageId: "b", messageCount: 1 });
  expect(find("event")).toBeUndefined();
});

test("progress is never full before the summary is there", () => {
  const progress = { requestId: "6f2d0c1e-7a1b-4f0e-9a53-0d6f1f6a7b21", phase: "summarizing" } as const;
  const measure = (completedChunks: number, totalChunks: number) =>
    measureProgress({ ...progress, completedChunks, totalChunks });
  expect([measure(0, 0), measure(0, 4), measure(2, 4), measure(4, 4)]).toEqual([5, 5, 50, 95]);
  const empty = { ...progress, completedChunks: 0, totalChunks: 0 };
  expect(describeSummaryProgress(empty, (korean: string) => korean)).toMatch(/0\/1$/);
});
