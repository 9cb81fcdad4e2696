/*
 * Pins down how scene keys and frame numbers translate into each other.
 */
import { expect, it } from "vitest";
import { findFirstFrame, findScene } from "./scenes";

// Search has index 8: 8 * 180 + 25 = 1465. Unknown keys count as index 0.
it.each([
  ["search", 1465],
  ["panel", 25],
  ["nowhere", 25],
  [null, 25],
])("begins for ?scene=%s at frame %i", (key, frame) => {
  expect(findFirstFrame(key)).toBe(frame);
});

it.each([
  [179, "panel", 179],
  [180, "layout", 0],
  [1799, "alert", 179],
])("draws at frame %i the scene %s", (frame, key, local) => {
  expect(findScene(frame)).toMatchObject({ scene: { key }, local });
});
