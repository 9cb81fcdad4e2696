/*
 * Runs TypingSignal on a fake clock and notes each report with the time since the start, so that
 * both the repeating and the idle end can be checked to the millisecond.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { TypingSignal } from "./typing-signal";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

it("says every 2.5 seconds that the person types, and once that they have stopped", () => {
  const reports: [boolean, number][] = [];
  const start = Date.now();
  const signal = new TypingSignal((active) => reports.push([active, Date.now() - start]));
  for (let time = 0; time < 6000; time += 500) {
    signal.signal();
    vi.advanceTimersByTime(500);
  }
  // The last signal came at 5500, and the idle time of 4000 after it gives the false at 9500.
  vi.advanceTimersByTime(10_000);
  // The idle timer has already stopped it, so this adds no second false.
  signal.stop();
  expect(reports).toEqual([
    [true, 0],
    [true, 2500],
    [true, 5000],
    [false, 9500],
  ]);
});
