/*
 * Tests waitForMailOperations with a mocked mailApi.operations and fake timers, so that a minute
 * of polling passes at once. Each test hands over a set of ids, moves the clock and looks at what
 * is left in the set, which the function changes in place.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { mailApi } from "../api/mail";
import type { MailOperation } from "../contracts/mail";
import { createTestCore } from "../core/test-core";
import { waitForMailOperations } from "./wait-for-operations";

vi.mock("../api/mail");

const ask = vi.mocked(mailApi.operations);

/**
 * Builds one response with an operation per id; all of them share the same error text.
 */
function answer(statuses: Record<string, MailOperation["status"]>, error: string | null = null) {
  const operations = Object.entries(statuses).map(([id, status]) => ({
    id,
    status,
    error,
    accountId: "account",
    type: "action" as const,
    createdAt: "2026-03-02T03:00:00Z",
  }));
  return { operations };
}

beforeEach(() => {
  vi.useFakeTimers();
  createTestCore();
});
afterEach(() => {
  vi.clearAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

it("asks for a hundred at a time until all are done", async () => {
  // With 150 ids the first question takes 100 and the next the remaining 50.
  const ids = new Set(Array.from({ length: 150 }, (_, index) => `o${index}`));
  ask.mockImplementation(async (asked = []) =>
    answer(Object.fromEntries(asked.map((id) => [id, "done"] as const))),
  );
  const waiting = waitForMailOperations(ids);
  await vi.runAllTimersAsync();
  await waiting;
  expect(ids.size).toBe(0);
  expect(ask.mock.calls.map(([asked]) => asked?.length)).toEqual([100, 50]);

  // The set is empty by now, so the call returns before it starts a timer, and the count stays at
  // two.
  await waitForMailOperations(ids);
  expect(ask).toHaveBeenCalledTimes(2);
});

it("gives up after a minute and leaves what is not done", async () => {
  ask.mockResolvedValue(answer({ a: "done", b: "sent", stranger: "failed" }));
  const ids = new Set(["a", "b", "lost"]);
  const waiting = waitForMailOperations(ids);
  await vi.advanceTimersByTimeAsync(59_000);
  // The first question goes out at once and one follows each second: 60 of them from second 0 to
  // second 59.
  expect(ask).toHaveBeenCalledTimes(60);
  await vi.runAllTimersAsync();
  await waiting;
  expect([...ids]).toEqual(["b", "lost"]);
});

it.each<[MailOperation["status"], string | null, string]>([
  ["failed", "폴더가 없습니다.", "폴더가 없습니다."],
  ["uncertain", null, "메일 서버에 반영하지 못했습니다. 다시 시도해 주세요."],
])("ends with what went wrong when one is %s", async (status, error, message) => {
  ask.mockResolvedValue(answer({ a: "done", b: status, c: "running" }, error));
  const ids = new Set(["a", "b", "c"]);
  // A question without an answer says nothing of the operations.
  ask.mockRejectedValueOnce(new TypeError("Failed to fetch"));
  // The expectation is attached before the clock moves, so that the rejection has a handler when
  // it comes.
  const failure = expect(waitForMailOperations(ids)).rejects.toThrow(message);
  await vi.advanceTimersByTimeAsync(3000);
  await failure;
  // "a" comes before "b" in the answer and is taken out before "b" throws.
  expect([...ids]).toEqual(["b", "c"]);
});
