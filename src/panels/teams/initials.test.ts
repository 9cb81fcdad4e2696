/*
 * Pins the initials for several words, single words, surrounding spaces, emoji and blank names.
 */
import { expect, it } from "vitest";
import { getInitials } from "./initials";

it.each([
  ["Design Studio Seoul", "DS"],
  ["  디자인 스튜디오 ", "디스"],
  ["디자인", "디자"],
  ["x", "x"],
  ["🚀 Launch", "🚀L"],
  ["   ", "P"],
])("shortens the team name %j", (name, initials) => {
  expect(getInitials(name)).toBe(initials);
});
