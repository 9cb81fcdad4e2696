/*
 * Checks stepping through a list with wrap-around and moving ids within it. The moves must return
 * the very same array when nothing changes, which is why those cases use `toBe` instead of
 * `toEqual`.
 */
import { describe, expect, it } from "vitest";
import { moveListItem, moveListItemKeepingLast, type Placement, wrapIndex } from "./list-moves";

// From 0 by -1 through 5 gives (0 - 1 + 5) % 5 = 4. A length of 0 gives 0, where the remainder
// would be NaN.
it.each([
  [0, -1, 5, 4],
  [4, 1, 5, 0],
  [3, 1, 0, 0],
])("steps from %d by %d through %d entries to %d", (index, step, length, next) => {
  expect(wrapIndex(index, step, length)).toBe(next);
});

describe("moving an id", () => {
  const ids = ["a", "b", "c"];

  it.each([
    ["a", "c", "after", ["b", "c", "a"]],
    ["c", "a", "before", ["c", "a", "b"]],
  ] satisfies [string, string, Placement, string[]][])(
    "puts %s where %s is, %s it",
    (moved, target, place, order) => {
      expect(moveListItem(ids, moved, target, place)).toEqual(order);
    },
  );

  it.each([
    ["b", "c", "before"],
    ["b", "b", "after"],
    ["x", "a", "after"],
    ["a", "x", "after"],
  ] satisfies [string, string, Placement][])(
    "returns the list itself when %s goes nowhere",
    (moved, target, place) => {
      expect(moveListItem(ids, moved, target, place)).toBe(ids);
    },
  );

  it("keeps the pinned id last and in its place", () => {
    const pinned = ["a", "b", "p"];
    // The plain move gives b, p, a; then the pinned id is taken out and appended, giving b, a, p.
    expect(moveListItemKeepingLast(pinned, "a", "p", "after", "p")).toEqual(["b", "a", "p"]);
    expect(moveListItemKeepingLast(pinned, "p", "a", "before", "p")).toBe(pinned);
    expect(moveListItemKeepingLast(pinned, "b", "a", "after", "p")).toBe(pinned);
  });
});
