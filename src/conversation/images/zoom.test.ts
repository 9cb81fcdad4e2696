/*
 * Checks the zoom limits and steps against numbers worked out by hand, with plain objects in place
 * of image elements.
 */
import { expect, test } from "vitest";
import { findCloseZoom, findMaxZoom, stepZoom } from "./zoom";

const room = { clientWidth: 1200, clientHeight: 800 };

// The long page may grow to 1000 / 40 = 25. Filling the room's width would take 1200 / 40 = 30, so
// a double click stops at 25; the large one, with a limit of 100, gets the full 30.
test.each([
  ["a photo", { naturalWidth: 3000, clientWidth: 1200, clientHeight: 700 }, 4, 2],
  ["a small sign", { naturalWidth: 64, clientWidth: 64, clientHeight: 64 }, 4, 2],
  ["a page of 20,000 lines", { naturalWidth: 1000, clientWidth: 40, clientHeight: 800 }, 25, 25],
  ["a large one", { naturalWidth: 4000, clientWidth: 40, clientHeight: 800 }, 100, 30],
  ["one that has yet to come", { naturalWidth: 0, clientWidth: 0, clientHeight: 0 }, 4, 2],
])("%s can be read", (_, image, most, close) => {
  expect([findMaxZoom(image), findCloseZoom({ image, room })]).toEqual([most, close]);
});

test("grows by quarters, and beyond four times faster", () => {
  const go = (from: number, direction: 1 | -1, most: number, steps: number) => {
    let zoom = from;
    for (let taken = 0; taken < steps; taken++) zoom = stepZoom(zoom, direction, most);
    return zoom;
  };
  expect([go(1, 1, 4, 3), go(4, 1, 4, 1), go(1, -1, 4, 1)]).toEqual([1.75, 4, 1]);
  // Nine steps up pass 6, 9, 13.5 and 20.25 before the limit holds them at 25. Downwards, the
  // fifth step would give about 3.3 and is held at 4, from where quarters take over.
  expect([go(4, 1, 25, 1), go(4, 1, 25, 9), go(25, -1, 25, 5), go(4, -1, 25, 1)]).toEqual([6, 25, 4, 3.75]);
});
