import { expect, test } from "vitest";
import { clampCallWindow, moveCallWindow, resizeCallWindow } from "./window-place";

const page = { width: 1000, height: 800 };
const place = { left: 500, top: 300, width: 440, height: 460 };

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
