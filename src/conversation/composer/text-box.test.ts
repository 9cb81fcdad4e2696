/*
 * Checks findChange with a replaced word, repeated letters and equal texts.
 */
import { expect, it } from "vitest";
import { findChange } from "./text-box";

// From "aa" to "aaa" the common start takes both letters, and the tail may not count them again,
// so the change is one "a" inserted at 2.
it.each([
  ["one two", "one **two**", { start: 4, end: 7, piece: "**two**" }],
  ["aa", "aaa", { start: 2, end: 2, piece: "a" }],
  ["aaa", "aa", { start: 2, end: 3, piece: "" }],
  ["same", "same", { start: 4, end: 4, piece: "" }],
])("finds what turns %j into %j", (before, after, change) => {
  expect(findChange(before, after)).toEqual(change);
});
