/*
 * Checks `isRecentTimestamp` against a clock that stands still, around the edge of a limit of
 * three minutes and with moments that are ahead, unreadable or absent.
 */
import { expect, it, vi } from "vitest";
import { isRecentTimestamp } from "./backup-texts";

it("tells what is recent from what is not", () => {
  // With the clock fixed, each age below is exact to the millisecond and does not depend on how
  // fast the test runs.
  vi.useFakeTimers({ now: Date.parse("2026-03-02T09:00:00Z") });
  const isRecent = (moment: string | null) => isRecentTimestamp(moment, 180_000);
  // Exactly 180,000 ms old, so the limit itself still counts as recent. One second more, in the
  // next line, does not.
  expect(isRecent("2026-03-02T08:57:00Z")).toBe(true);
  expect(isRecent("2026-03-02T08:56:59Z")).toBe(false);
  // An hour ahead gives a negative age, which lies below any limit of zero or more.
  expect(isRecent("2026-03-02T10:00:00Z")).toBe(true);
  // Unreadable text parses to NaN, and a comparison with NaN is false.
  expect(isRecent("soon")).toBe(false);
  expect(isRecent(null)).toBe(false);
  vi.useRealTimers();
});
