/*
 * Tries both patterns at the end of a text and at a caret inside it, with their limits of 80 and
 * 32 characters.
 */
import { expect, it } from "vitest";
import { findMentionQuery, findSlashCommandQuery } from "./queries";

// In the last row the text is 162 units long, 2 for "x@" and 160 for the letters. That is within
// the 163 units searched, so the x is seen and refuses the mention.
it.each([
  ["hi @kim", { start: 3, end: 7, query: "kim" }],
  ["@", { start: 0, end: 1, query: "" }],
  ["(@김민준", { start: 1, end: 5, query: "김민준" }],
  ["mail@kim", undefined],
  ["\\@kim", undefined],
  ["@kim ", undefined],
  [`x @${"a".repeat(80)}`, { start: 2, end: 83, query: "a".repeat(80) }],
  [`@${"a".repeat(81)}`, undefined],
  [`x@${"𝒜".repeat(80)}`, undefined],
])("finds the mention at the end of %j", (text, query) => {
  expect(findMentionQuery(text, text.length)).toEqual(query);
});

it("looks only at what stands before the caret", () => {
  expect(findMentionQuery("@kim said", 3)).toEqual({ start: 0, end: 3, query: "ki" });
});

it.each([
  ["/Poll", "poll"],
  ["/", ""],
  [" /poll", undefined],
  ["/poll now", undefined],
  [`/${"a".repeat(33)}`, undefined],
])("finds the command in %j", (text, query) => {
  expect(findSlashCommandQuery(text, text.length)?.query).toBe(query);
});
