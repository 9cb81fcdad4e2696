/*
 * Checks that excess text is cut before the caret, without splitting an emoji.
 */
import { expect, test } from "vitest";
import { cutTyped } from "./cut-typed";

test.each([
  ["회의 |중", "회의 |중"],
  ["회의 중입니|", "회의 중입|"],
  ["회의 실|에서", "회의 |에서"],
  ["우리 😀|팀", "우리 |팀"],
])("of %j a field for five letters keeps %j", (typed, kept) => {
  // The bar marks the caret and is not counted.
  const read = (text: string) => ({ value: text.replace("|", ""), selectionEnd: text.indexOf("|") });
  expect(cutTyped(read(typed), 5)).toBe(read(kept).value);
});
