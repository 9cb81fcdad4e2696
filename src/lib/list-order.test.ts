/*
 * Checks replaying one person's move on a newer order, and cutting a new order down to what a
 * request may name. Strings stand for lists, one id per letter.
 */
import { expect, it } from "vitest";
import { cutOrder, repeatMove } from "./list-order";

it.each([
  ["abc", "bac", "abc", "bac"],
  ["abc", "bca", "cab", "cab"],
  ["abc", "abcx", "cab", "cxab"],
  ["abc", "xabc", "bca", "xbca"],
])("makes %s into %s, and %s into %s by the same move", (before, moved, newest, expected) => {
  expect(repeatMove([...before], [...moved], [...newest]).join("")).toBe(expected);
});

// For "abcdegfh" the changes span indexes 5 to 6. The end becomes 8, and the start goes back to 4
// to fill four ids: "egfh".
it.each([
  ["abcdefgh", "bacdefgh", "bac"],
  ["abcdefgh", "abcdegfh", "egfh"],
  ["abcdefgh", "abcdefhg", "efhg"],
  ["abcdefgh", "abcdexfgh", "dexf"],
  ["abcdefgh", "abcdefghx", "fghx"],
  ["abcdefgh", "bcdefgah", "bcdefgah"],
  ["abcdefgh", "abcdefgh", ""],
])("of %s that becomes %s it names %s, where it may name four", (before, after, expected) => {
  expect(cutOrder([...before], [...after], 4).join("")).toBe(expected);
});
