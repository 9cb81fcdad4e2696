/*
 * Checks the pure arithmetic of the emoji grid: where arrow keys lead across sections with short
 * last rows, and which rows are drawn at a scroll position.
 */
import { expect, test } from "vitest";
import { findShownRows, layOutSections, moveInGrid } from "./grid";

const emojis = (count: number) =>
  Array.from({ length: count }, (_, index) => ({ value: String(index), name: "", words: [] }));
/** Rows of 3; of 8 and 4; of 1. */
const sections = [3, 12, 1].map((count, index) => ({ id: String(index), title: "", emojis: emojis(count) }));

// Down from index 6 of twelve would be 14 and is held at 11; up from the last section lands on 8,
// where the row of index 11 begins.
test.each([
  [undefined, "ArrowDown", [0, 0]],
  [undefined, "ArrowLeft", undefined],
  [[0, 2], "ArrowRight", [1, 0]],
  [[1, 0], "ArrowLeft", [0, 2]],
  [[0, 1], "ArrowDown", [1, 1]],
  [[1, 6], "ArrowDown", [1, 11]],
  [[1, 11], "ArrowDown", [2, 0]],
  [[2, 0], "ArrowUp", [1, 8]],
  [[1, 6], "ArrowUp", [0, 2]],
  [[0, 0], "ArrowUp", [0, 0]],
  [[2, 0], "ArrowRight", [2, 0]],
] as const)("from %j the key %s leads to %j", (from, key, to) => {
  const place = from && { section: from[0], index: from[1] };
  expect(moveInGrid(sections, place, key)).toEqual(to && { section: to[0], index: to[1] });
});

test("draws the rows in sight and no others", () => {
  const [, second] = layOutSections(
    [
      { id: "one", title: "하나", emojis: emojis(80) },
      { id: "two", title: "둘", emojis: emojis(800) },
    ],
    40,
  );
  // The first section takes 28 + 10 × 40 = 428, the second 28 + 100 × 40 = 4028.
  expect(second).toEqual({ top: 428, heading: 28, height: 4028 });
  if (second === undefined) throw new Error("Two sections");
  expect(findShownRows(second, 40, 0, 390)).toEqual([0, 1]);
  // The rows begin at 456, so (1256 − 456) / 40 = 20 less two spare rows gives 18, and 29.75
  // rounded up plus two gives 32.
  expect(findShownRows(second, 40, 1256, 390)).toEqual([18, 32]);
});
