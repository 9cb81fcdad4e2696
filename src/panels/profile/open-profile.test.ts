/*
 * Checks where a profile opens for given edges and a fixed page size.
 */
import { expect, test } from "vitest";
import { placeProfilePopover } from "./open-profile";

const page = { width: 1000, height: 800 };

// Near the right edge, 780 + 10 + 330 exceeds 1000, so the left becomes 700 - 330 - 10 = 360. The
// own one is held at 1000 - 300 - 12 = 688.
test.each([
  ["beside a name", { left: 300, right: 380, top: 200 }, false, { left: 390, top: 200 }],
  ["left of a name near the right edge", { left: 700, right: 780, top: 200 }, false, { left: 360, top: 200 }],
  ["above the lower edge", { left: 300, right: 380, top: 700 }, false, { left: 390, top: 300 }],
  ["below the header", { left: 300, right: 380, top: 10 }, false, { left: 390, top: 68 }],
  ["the own one below its button", { left: 900, right: 990, top: 10 }, true, { left: 688, top: 48 }],
])("a profile opens %s", (_, edges, isOwn, place) => {
  expect(placeProfilePopover({ ...edges, bottom: 40 }, isOwn, page)).toEqual(place);
});
