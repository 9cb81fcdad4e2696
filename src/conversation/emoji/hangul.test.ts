/*
 * Checks that each half-typed stage, once spelled out, is a prefix of the spelled-out word; a
 * failure lists the stages that are not.
 */
import { expect, test } from "vitest";
import { spellOutHangul } from "./hangul";

test.each([
  ["사랑", ["ㅅ", "사", "살", "사라", "사랑"]],
  ["과일", ["고", "과", "광", "과이"]],
  ["값싼", ["갑", "값", "값ㅆ"]],
  ["Mail함", ["Mail", "Mailㅎ", "Mail하"]],
])("%s begins with all that is typed on the way there", (text, typed) => {
  const spelled = spellOutHangul(text);
  expect(typed.filter((part) => !spelled.startsWith(spellOutHangul(part)))).toEqual([]);
});
