/*
 * Checks that an exact name beats the first entry found, and that namesakes yield none.
 */
import { expect, test } from "vitest";
import { findMeant } from "./find-meant";

test.each([
  ["박", ["박민준", "박서연"], 0],
  ["박서연", ["박서연아", "박서연"], 1],
  ["김민준", ["김민준", "김민준"], undefined],
  ["민준", ["김민준", "이서연", "김민준"], undefined],
  ["최", [], undefined],
])("%s among %j means %s", (text, names, meant) => {
  const people = names.map((name) => ({ name }));
  // Index -1 reads undefined, so such rows expect no entry.
  expect(findMeant(people, text, ({ name }) => name)).toBe(people[meant ?? -1]);
});
