/*
 * Checks where a picker of fixed size stands for buttons and windows that leave it more or less
 * room.
 */
import { expect, test } from "vitest";
import { placeReactionPicker } from "./picker-placement";

const picker = { width: 350, height: 400 };
const buttonAt = (top: number, right = 900) => ({ top, right, bottom: top + 28 });

// The first row: the button ends at 128, and a gap of 8 gives top 136; 900 + 72 - 350 gives left
// 622. With neither side free, the picker ends at the lowest line allowed: 700 - 76 - 400 = 224.
test.each([
  [
    "beyond its button on a wide window",
    buttonAt(100),
    { width: 1440, height: 900 },
    { top: 136, left: 622 },
  ],
  ["away from the right edge", buttonAt(100, 1420), { width: 1440, height: 900 }, { top: 136, left: 1078 }],
  ["away from the left edge", buttonAt(100, 200), { width: 1440, height: 900 }, { top: 136, left: 12 }],
  ["above near the bottom", buttonAt(600), { width: 1440, height: 900 }, { top: 192, left: 622 }],
  [
    "at the right of a narrow window",
    buttonAt(100, 300),
    { width: 720, height: 900 },
    { top: 136, left: 358 },
  ],
  ["over its button when neither fits", buttonAt(300), { width: 720, height: 700 }, { top: 224, left: 358 }],
  [
    "from the top when the window is lower",
    buttonAt(100),
    { width: 1440, height: 380 },
    { top: 12, left: 622 },
  ],
])("the picker stands %s", (_, button, window, place) => {
  expect(placeReactionPicker(button, picker, window)).toEqual(place);
});
