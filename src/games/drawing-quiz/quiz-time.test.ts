/*
 * Checks that a countdown turns active at the very millisecond of its start, and how durations are
 * rounded and written.
 */
import { expect, it } from "vitest";
import { formatMinutesSeconds, getDrawingQuizStatus } from "./quiz-time";

it("starts with the end of the countdown", () => {
  const startsAt = "2026-03-01T00:00:10.000Z";
  const start = Date.parse(startsAt);
  expect(getDrawingQuizStatus({ status: "countdown", startsAt }, start - 1)).toBe("countdown");
  expect(getDrawingQuizStatus({ status: "countdown", startsAt }, start)).toBe("active");
  expect(getDrawingQuizStatus({ status: "cancelled", startsAt }, start)).toBe("cancelled");
});

// Negative time is held at zero, and 61,499 ms round to 61 seconds, hence 1:01.
it.each([
  [-5000, "0:00"],
  [61_499, "1:01"],
  [600_000, "10:00"],
])("writes %d ms as %s", (milliseconds, text) => {
  expect(formatMinutesSeconds(milliseconds)).toBe(text);
});
