/*
 * Pins the film's timing by asking for the scene at, and right beside, the frames where something
 * changes.
 */
import { expect, test } from "vitest";
import { describeScene } from "./scene";

const atRest = { scale: 1, x: 0, y: 0 };

test("the panel comes in at the beginning, and every chapter ends where the next one begins", () => {
  expect(describeScene(0)).toMatchObject({
    chapter: 0,
    panelX: 370,
    calloutOpacity: 0,
    hasGuideCard: false,
    camera: atRest,
  });
  // The camera must be back before the cut: 419 is the last frame of chapter 0, 420 the first of
  // chapter 1.
  expect(describeScene(419).camera).toEqual(atRest);
  expect(describeScene(420)).toMatchObject({ chapter: 1, panelX: 0, camera: atRest });
  expect(describeScene(2099)).toMatchObject({ chapter: 4, camera: atRest });
});

test.each([
  [74, 0, false, 0],
  [75, 0, true, 0],
  [174, 0, true, 0],
  [230, 1, true, 0],
  [374, 2, true, -420],
  [375, 2, false, -420],
])("frame %i explains step %i", (frame, step, hasGuideCard, y) => {
  expect(describeScene(frame)).toMatchObject({ step, hasGuideCard, camera: { scale: 1.42, x: -665, y } });
});

test("the second chapter widens the scope before the reader's eyes", () => {
  // The scope moves on every 33 frames from 75: 108 is the first of `team`, 141 of `all`. Time 174
  // would give index 3 and is held at 2, and 175 belongs to the next step.
  const scopes = [0, 107, 108, 141, 174, 175].map((time) => describeScene(420 + time).scope);
  expect(scopes).toEqual(["channel", "channel", "team", "all", "all", "channel"]);
});
