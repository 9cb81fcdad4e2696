/*
 * Checks the figures, camera, shake, slope and colours that the battle display works out from
 * plain numbers. Each row of the table holds a name, a function that calculates and the value it
 * must give. One test body runs the function and compares the two, so a new case needs a new row
 * and nothing else.
 */
import { expect, test } from "vitest";
import { fitViewport, placeCamera, shakeOffset } from "./battlefield/camera";
import { legacyTilt } from "./earlier-board/geometry";
import { chargePower, displayTenths, previewDelay } from "./figures";
import { shellColour } from "./sprites/shell-colours";

/**
 * Shared by the camera rows. On a field 2240 wide its left edge can go no further than 2240 − 1280
 * = 960.
 */
const view = { width: 1280, height: 720 };

// The calculations are wrapped in functions so that they run inside their own test, where an error
// fails that row alone. In the delay row, doubling adds 180 to a basic shot (560 to 740) but 220
// to a special one (600 to 820).
test.each<[string, () => unknown, unknown]>([
  ["a charge just before its half", () => chargePower(1224.4), 100],
  ["a charge on its way", () => [-5, 0, 612].map(chargePower), [0, 0, 50]],
  ["health in whole tenths", () => displayTenths(98.55), 986],
  [
    "what a shot adds to the delay",
    () => [
      previewDelay("scout"),
      previewDelay("scout", "special"),
      previewDelay("scout", "basic", "double"),
      previewDelay("scout", "special", "double"),
      previewDelay("scout", "special", "teleport"),
    ],
    [560, 600, 740, 820, 760],
  ],
  ["a small view", () => fitViewport(400, 300), { width: 640, height: 480 }],
  ["a wide view", () => fitViewport(2000, 1000), { width: 1280, height: 640 }],
  ["the camera at both edges", () => [5, 2235].map((x) => placeCamera(view, x, 800, 2240).x), [0, 960]],
  ["the camera high up and deep down", () => [-900, 1190].map((y) => placeCamera(view, 0, y).y), [-600, 480]],
  ["a view wider than the field", () => placeCamera(view, 100, 800, 500).x, 0],
  [
    "no shake before, after or without force",
    () => [shakeOffset(-1, 1), shakeOffset(340, 1), shakeOffset(9, 0)],
    Array(3).fill({ x: 0, y: 0, rotation: 0 }),
  ],
  ["the first jolt", () => shakeOffset(0, 0.5), { x: 4.5, y: -3, rotation: 0 }],
  [
    "ground that rises to the right",
    () => legacyTilt([300, 300, 300, 290, 280, 270, 260], 15),
    expect.closeTo(53.13 - 8.13, 0),
  ],
  ["no ground", () => legacyTilt([], 15), 0],
  [
    "colours by tank, by effect and for a teleport",
    () => [
      shellColour("ion", "special", "ion"),
      shellColour(undefined, "special", "gas"),
      shellColour(undefined, "special", "blast"),
      shellColour("ion", "basic", "laser", true),
    ],
    ["#ffe58b", "#a5df58", "#ff634d", "#91ffff"],
  ],
])("%s", (_, calculate, expected) => {
  // Compares by content, so fresh objects and arrays pass, and expect.closeTo can stand in as an
  // expected value.
  expect(calculate()).toEqual(expected);
});
