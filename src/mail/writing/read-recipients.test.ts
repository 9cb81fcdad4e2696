/*
 * Checks which addresses are read from typed or pasted entries, and that splitting a list leaves
 * quoted names whole.
 */
import { expect, test } from "vitest";
import { readRecipients, splitEntries } from "./read-recipients";

// One bad address spoils the entry: in the last row two words have an @ but only one is valid, so
// the result is empty.
test.each([
  ["kim@studio.example", ["kim@studio.example"]],
  ['"김민수" <kim@studio.example>', ["kim@studio.example"]],
  ["kim@studio.example lee@studio.example", ["kim@studio.example", "lee@studio.example"]],
  ["김민수\tkim@studio.example 이하은\tlee@studio.example", ["kim@studio.example", "lee@studio.example"]],
  ["김민수", []],
  ["kim@studio.example 김민수", []],
  ["kim@studio lee@studio.example", []],
])("%j names %j", (entry, emails) => {
  expect(readRecipients(entry).map(({ email }) => email)).toEqual(emails);
});

test("a comma within a name ends no entry", () => {
  const entries = splitEntries('"김민수, 부장" <kim@studio.example>, lee@studio.example', ",");
  expect(entries.map((entry) => readRecipients(entry).map(({ email }) => email))).toEqual([
    ["kim@studio.example"],
    ["lee@studio.example"],
  ]);
});
