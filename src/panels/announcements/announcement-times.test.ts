/*
 * Pins down the spread between clients and the limits of the wait for the next change.
 */
import { expect, test } from "vitest";
import { computeSpread, computeTransitionWait } from "./announcement-times";

const now = Date.parse("2026-03-02T03:00:00Z");

test("clients ask for changed announcements at moments of their own", () => {
  // 97 · 31 + 98 and 97 + 98
  expect([computeSpread("ab"), computeSpread("ab", 1)]).toEqual([3105, 195]);
  // An emoji counts as one code point, not as two UTF-16 halves: 128,512 % 15,000 = 8512.
  expect(computeSpread("😀", 1)).toBe(0x1f600 % 15_000);
  expect(computeSpread("a much longer text than that")).toBeLessThan(15_000);
});

// "ab" adds 195 ms, hence 60,195; the other rows end at the lower or upper limits.
test.each([
  ["a minute ahead", "2026-03-02T03:01:00Z", false, 60_195],
  ["long past", "2026-03-02T02:00:00Z", false, 250],
  ["past by this clock, and still to come by the server's", "2026-03-02T02:00:00Z", true, 60_000],
  ["further away than timers reach", "2027-03-02T03:00:00Z", false, 2_147_000_000],
])("waits for announcements that begin at a time %s", (_, at, isSecondTry, wait) => {
  expect(computeTransitionWait(at, "ab", now, isSecondTry)).toBe(wait);
});
