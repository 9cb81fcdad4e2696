/*
 * Checks the rules for an emoji's name, type and size at their limits, and the order in which they
 * are told.
 */
import { expect, test } from "vitest";
import { findEmojiProblem } from "./emoji-file";

// "파티" as SVG breaks two rules and meets the name's; the SVG of 600,000 bytes meets the type's
// before the size's.
test.each([
  ["party_parrot", "image/png", 524_288, undefined],
  ["p", "image/png", 10, "이름은"],
  ["_party", "image/png", 10, "이름은"],
  ["p".repeat(65), "image/png", 10, "이름은"],
  ["파티", "image/svg+xml", 10, "이름은"],
  ["party", "image/svg+xml", 600_000, "PNG, JPEG"],
  ["party", "image/webp", 524_289, "이미지는 512 KB"],
])("an emoji %s of %s with %i bytes meets %s", (name, type, size, problem) => {
  const found = findEmojiProblem(name, { type, size });
  // Only the beginning of a message is compared; without an expected problem, the result itself
  // must be undefined.
  expect(problem === undefined ? found : found?.startsWith(problem)).toBe(
    problem === undefined ? undefined : true,
  );
});
