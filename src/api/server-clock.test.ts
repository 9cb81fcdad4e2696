/*
 * Checks when an answer's date header moves the clock that `serverNow` reads. The offset lives in
 * the module and outlasts each test, so what one answer leaves behind is where the next begins.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { noteServerTime, serverNow } from "./server-clock";

const minute = 60_000;
/**
 * The 400 ms are lost in the header's whole seconds. With a device ten minutes ahead and 80 ms on
 * the way, the offset must lie between -600,400 and -599,320 ms; the middle, -599,860, leaves an
 * error of 140 ms.
 */
const now = Date.parse("2026-03-02T09:00:00.400Z");

/** An answer that took its time to a device whose clock is off. */
function answer({ off = 0, took = 80, cached = false }): number {
  vi.setSystemTime(now + off);
  const headers = new Headers({ date: new Date(now - took / 2).toUTCString() });
  // Most answers say nothing of caches, which then ask again.
  if (cached) headers.set("cache-control", "max-age=600");
  // The sending time is read from the device's clock too, so it carries the same `off` as the
  // faked present.
  noteServerTime(headers, now + off - took);
  return serverNow() - now;
}

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

test("a device whose clock is right keeps it, however slow the line", () => {
  expect([answer({}), answer({ took: 4000 }), answer({ cached: true, off: 0 })]).toEqual([0, 0, 0]);
});

test("a clock that is off is put right within a second, and when somebody sets it", () => {
  for (const off of [10 * minute, -3 * minute, 0]) expect(Math.abs(answer({ off }))).toBeLessThan(1000);
});

test("an answer from a cache tells nothing", () => {
  answer({});
  // The kept answer is ignored and the offset stays 0, so the device's whole five minutes show.
  expect(answer({ off: 5 * minute, cached: true })).toBe(5 * minute);
  answer({});
});
