/*
 * Checks that smaller amounts keep more decimals: six, four, then two, with rounding and thousands
 * separators.
 */
import { expect, test } from "vitest";
import { formatMicroDollars } from "./format-micro-dollars";

test.each([
  [1234, "$0.001234"],
  [250_000, "$0.2500"],
  [12_345_678, "$12.35"],
  [1_234_567_890, "$1,234.57"],
])("%i microdollars are %s", (amount, text) => {
  expect(formatMicroDollars(amount)).toBe(text);
});
