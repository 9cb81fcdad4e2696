/*
 * Checks the placement arithmetic with tables of cases, each comparing plain numbers with an
 * expected list. The first table covers moving, resizing and clamping, the second the free corner
 * for a new window, the third the place on a phone.
 */
import { expect, test } from "vitest";
import {
  clampCallWindow,
  findOpenCorner,
  findUpperPlace,
  moveCallWindow,
  resizeCallWindow,
} from "./window-place";

const page = { width: 1000, height: 800 };
const place = { left: 500, top: 300, width: 440, height: 460 };

// Traced for the first case: left stops at 1000 - 440 - 12 = 548 and top at 800 - 460 - 12 = 328.
// When shrinking, the right edge stays at 940, so the least width of 280 puts left at 660.
test.each([
  ["beyond the lower right corner", moveCallWindow(place, 900, 900, page), [548, 328, 440, 460]],
  ["beyond the upper left corner", moveCallWindow(place, -900, -900, page), [12, 12, 440, 460]],
  ["on a page that is too small", clampCallWindow(place, { width: 300, height: 200 }), [12, 12, 276, 176]],
  [
    "larger, with the lower right corner in its place",
    resizeCallWindow(place, -100, -50, page),
    [400, 250, 540, 510],
  ],
  ["no smaller than it may be", resizeCallWindow(place, 900, 900, page), [660, 460, 280, 300]],
  ["no larger than the page", resizeCallWindow(place, -900, -900, page), [12, 12, 928, 748]],
])("the window stands %s", (_, { left, top, width, height }, expected) => {
  expect([left, top, width, height]).toEqual(expected);
});

const composer = { left: 100, top: 700, right: 980, bottom: 780 };
const thread = { left: 620, top: 200, right: 980, bottom: 780 };
const usual = { right: 20, bottom: 24 };

// Above the composer, bottom is 800 - 700 + 8 = 108, and 692 - 12 leaves a height of 680. On the
// large screen the panel gives 1920 - 1500 + 8 = 428, accepted because the 1492 left over is at
// least three times 440.
test.each([
  ["in the lower right corner", page, [], usual, [20, 24, 764]],
  ["above what people type into", page, [composer], usual, [20, 108, 680]],
  ["where it stands, as that is free", page, [composer], { right: 200, bottom: 150 }, [200, 150, 638]],
  ["at the left, as there is no room at the right", page, [thread], usual, [548, 24, 764]],
  [
    "beside a panel on a large screen",
    { ...page, width: 1920 },
    [{ ...thread, left: 1500, right: 1910 }],
    usual,
    [428, 24, 764],
  ],
  ["below what is open at the right", page, [{ ...thread, bottom: 480 }], usual, [20, 24, 288]],
  [
    "lower, as a keyboard is open",
    { width: 440, height: 480 },
    [{ ...composer, top: 390 }],
    usual,
    [12, 98, 370],
  ],
])("a new window stands %s", (_, size, taken, present, expected) => {
  const { right, bottom, maxHeight } = findOpenCorner({ width: 440, height: 460 }, size, taken, present);
  expect([right, bottom, maxHeight]).toEqual(expected);
});

const phone = { width: 390, height: 844 };
const field = { left: 12, top: 742, right: 378, bottom: 832 };

// First case: top is 96 + 8 = 104, room is 734 - 104 = 630, and keeping 88 for the newest message
// leaves 542. In the last case the room is 188, under the least height of 240, hence undefined.
test.each([
  ["below the bar at the top", phone, field, [16, 380, 542]],
  [
    "as high as leaves the newest message in sight",
    { ...phone, height: 568 },
    { ...field, top: 466 },
    [16, 198, 266],
  ],
  ["lower, as a keyboard is open", { ...phone, height: 480 }, { ...field, top: 378 }, [16, 136, 240]],
  ["elsewhere, as there is no room", { ...phone, height: 390 }, { ...field, top: 300 }, undefined],
])("a call on a phone stands %s", (_, size, taken, expected) => {
  const place = findUpperPlace({ width: 358, height: 360 }, size, 96, [taken]);
  expect(place && [place.right, place.bottom, place.maxHeight]).toEqual(expected);
});
