/*
 * Holds ready-made drawings, each with its answer, hint and strokes. Shapes are laid out on a
 * canvas of 800 by 450; arc turns curves into corners, and draw fills the way between corners with
 * points and scales them to fractions of width and height. Strokes are built anew at each call, so
 * every drawing has stroke ids of its own.
 */
import { randomUUID } from "node:crypto";
import type { DrawingPoint, DrawingStroke } from "../../../src/contracts/drawing-quiz";

const [ink, red, blue, green, yellow] = ["#17211f", "#d64545", "#1976d2", "#16835d", "#f59e0b"];
const [width, height] = [800, 450];

type Line = [x: number, y: number][];

/** Part of an ellipse, in turns from its right end. */
function arc(x: number, y: number, radiusX: number, radiusY = radiusX, from = 0, to = 1): Line {
  // A full turn takes 40 steps, so 0.5 to 1 takes 20 and gives 21 points, both ends included. As y
  // grows downwards, that half runs from the left end over the top to the right.
  const steps = Math.ceil(Math.abs(to - from) * 40);
  return Array.from({ length: steps + 1 }, (_, step) => {
    const turn = 2 * Math.PI * (from + ((to - from) * step) / steps);
    return [x + radiusX * Math.cos(turn), y + radiusY * Math.sin(turn)];
  });
}

/** A hand does not jump from corner to corner. */
function draw(color: string, size: number, corners: Line): DrawingStroke {
  const points = corners.flatMap(([x, y], index): DrawingPoint[] => {
    // The first corner has none before it and counts as its own start, at distance 0.
    const [fromX, fromY] = corners[index - 1] ?? [x, y];
    // Points lie about 12 units apart: the 280 units from [400, 70] to [400, 350] get 23. The
    // minimum of one keeps the first corner, which would otherwise vanish.
    const steps = Math.max(1, Math.round(Math.hypot(x - fromX, y - fromY) / 12));
    return Array.from({ length: steps }, (_, step) => {
      // Runs from 1 / steps up to 1, so a section ends exactly on its corner and does not repeat
      // the point where the one before ended.
      const share = (step + 1) / steps;
      return { x: (fromX + (x - fromX) * share) / width, y: (fromY + (y - fromY) * share) / height };
    });
  });
  return { id: randomUUID(), color, width: size, points };
}

interface Doodle {
  answer: string;
  hint: string;
  strokes: () => DrawingStroke[];
}

/** What colleagues can draw. */
export const doodles: readonly Doodle[] = [
  {
    answer: "우산",
    hint: "오늘 같은 날 꼭 챙기세요",
    // The last corner, [210, 220], is where the arc began (400 - 190), which closes the canopy.
    strokes: () => [
      draw(red, 7, [...arc(400, 220, 190, 150, 0.5, 1), [210, 220]]),
      draw(red, 3, arc(400, 220, 70, 148, 0.5, 1)),
      draw(ink, 7, [[400, 70], [400, 350], ...arc(370, 350, 30, 32, 0, 0.5)]),
      draw(blue, 3, [
        [130, 90],
        [115, 130],
      ]),
      draw(blue, 3, [
        [160, 250],
        [145, 290],
      ]),
      draw(blue, 3, [
        [640, 110],
        [625, 150],
      ]),
      draw(blue, 3, [
        [670, 270],
        [655, 310],
      ]),
    ],
  },
  {
    answer: "물고기",
    hint: "두 글자 아니고 세 글자",
    // The tail starts at 535, just inside the body's right end at 370 + 170 = 540.
    strokes: () => [
      draw(blue, 7, arc(370, 225, 170, 95)),
      draw(blue, 7, [
        [535, 210],
        [650, 140],
        [625, 225],
        [650, 310],
        [535, 240],
      ]),
      draw(ink, 13, arc(270, 200, 5)),
      draw(blue, 3, arc(300, 225, 40, 60, -0.2, 0.2)),
      draw(blue, 3, arc(370, 225, 30, 40, -0.2, 0.2)),
      draw(green, 3, arc(130, 140, 14)),
      draw(green, 3, arc(160, 90, 20)),
    ],
  },
  {
    answer: "커피",
    hint: "월요일 아침",
    strokes: () => [
      draw(ink, 7, [
        [260, 190],
        [280, 360],
        [460, 360],
        [480, 190],
        [260, 190],
      ]),
      draw(ink, 7, arc(480, 265, 55, 45, -0.22, 0.24)),
      draw(yellow, 7, [
        [320, 160],
        [305, 130],
        [330, 105],
        [315, 75],
      ]),
      draw(yellow, 7, [
        [400, 160],
        [385, 130],
        [410, 105],
        [395, 75],
      ]),
      draw(ink, 7, [
        [210, 385],
        [530, 385],
      ]),
    ],
  },
];
