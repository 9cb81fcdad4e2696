/*
 * Checks computeMenuPlacement in a 1000 by 600 window, with its default gap of 4 and padding of 8.
 */
import { expect, test } from "vitest";
import { computeMenuPlacement } from "./menu-placement";

const window = { top: 0, right: 1000, bottom: 600, left: 0 };
const anchorAt = (top: number, right = 500) => ({ top, right, bottom: top + 30, left: right - 80 });

// In the third case the anchor spans 400 to 430: above it are 400 - 4 - 8 = 388, below it 592 -
// 430 - 4 = 158. A height of 590 fits neither, so the menu opens up.
test.each([
  [
    "below, right edges in line",
    anchorAt(100),
    200,
    150,
    { top: 134, left: 300, opensUp: false, constrained: false },
  ],
  ["above when only that fits", anchorAt(500), 200, 150, { top: 346, opensUp: true, constrained: false }],
  [
    "where more room is when neither fits",
    anchorAt(400),
    200,
    590,
    { top: 8, maxHeight: 388, opensUp: true, constrained: true },
  ],
  [
    "below when neither fits and there is more room",
    anchorAt(100),
    200,
    590,
    { maxHeight: 458, opensUp: false, constrained: true },
  ],
  ["inside the left edge", anchorAt(100, 90), 200, 150, { left: 8 }],
  ["inside the right edge", anchorAt(100, 1040), 200, 150, { left: 792 }],
  ["no wider than the window", anchorAt(100), 2000, 150, { left: 8, maxWidth: 984 }],
])("%s", (_, anchor, width, height, expected) => {
  // Fields that a case leaves out are not compared.
  expect(computeMenuPlacement(anchor, window, width, height)).toMatchObject(expected);
});
