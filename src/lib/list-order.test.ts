import { expect, it } from "vitest";
import { repeatMove } from "./list-order";

it.each([
  ["abc", "bac", "abc", "bac"],
  ["abc", "bca", "cab", "cab"],
  ["abc", "abcx", "cab", "cxab"],
  ["abc", "xabc", "bca", "xbca"],
])("makes %s into %s, and %s into %s by the same move", (before, moved, newest, expected) => {
  expect(repeatMove([...before], [...moved], [...newest]).join("")).toBe(expected);
});
