/*
 * Runs the font check against a fake canvas, where a chosen look stands for the emoji the device
 * lacks. A foreign width or an empty drawing must each rule out 16 and 15.1, while a look like all
 * others lets 16 pass.
 */
import { afterEach, expect, test, vi } from "vitest";
import { findNewestEmojiVersion } from "./emoji-support";

afterEach(() => vi.unstubAllGlobals());

const known = { width: 20, isDrawn: true };

/** A device whose fonts know the emoji up to version 15, and show later ones in this way. */
function standOnDevice(unknown: typeof known): void {
  let last = known;
  // The 15.1 sample is joined with U+200D, so this pattern makes both it and the 16 sample
  // unknown.
  const find = (text: string) => (/\u{1FAE9}|\u200D/u.test(text) ? unknown : known);
  const canvas = {
    measureText: find,
    clearRect: () => {},
    fillText: (text: string) => {
      last = find(text);
    },
    // One non-zero byte is enough, as the check asks whether any part is above zero.
    getImageData: () => ({ data: [0, last.isDrawn ? 255 : 0] }),
  };
  vi.stubGlobal("document", { createElement: () => ({ getContext: () => canvas }) });
  vi.stubGlobal("getComputedStyle", () => ({ getPropertyValue: () => "sans-serif" }));
}

test.each([
  ["as a box", { width: 12, isDrawn: true }, 15],
  ["as an empty place", { width: 20, isDrawn: false }, 15],
  ["like all others", known, 16],
])("offers no emoji that this device shows %s", (_, unknown, newest) => {
  standOnDevice(unknown);
  expect(findNewestEmojiVersion()).toBe(newest);
});
