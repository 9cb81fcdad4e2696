/*
 * Checks the countdown's wording, in Korean, at the borders between seconds, minutes and the end.
 */
import { expect, test } from "vitest";
import { createTranslate } from "../../language/translate";
import { describeRemainingTime } from "./remaining-time";

// In the fourth row 999 ms count as no second yet, so 61 s are left, which round up to 2 minutes.
test.each([
  [90, 40_000, "예상 50초"],
  [90, 90_000, "곧 완료 예정"],
  [90, 200_000, "곧 완료 예정"],
  [61, 999, "예상 2분"],
  [60, 0, "예상 1분"],
])("%i s, estimated %i ms ago, read as %s", (estimate, elapsed, expected) => {
  expect(describeRemainingTime(estimate, elapsed, createTranslate("ko", "Pellora"))).toBe(expected);
});
