/*
 * Drives a `Drawing` against a slow pretend server on a fake clock. The tests look at two things:
 * the own strokes in its store, and the drawings that arrived at the server. From these they check
 * that nothing drawn is lost between saves and where strokes and paper are full.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { DrawingQuizCanvas, type DrawingStroke } from "../../contracts/drawing-quiz";
import { firstPen } from "./canvas";
import { Drawing } from "./drawing";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** A server that takes its time. */
function aServer() {
  // Holds whole drawings in the order they arrived, each 300 ms after its save began.
  const saved: (readonly DrawingStroke[])[] = [];
  const drawing = new Drawing([], async (strokes) => {
    await new Promise((resolve) => setTimeout(resolve, 300));
    saved.push(strokes);
  });
  return { saved, drawing };
}

/**
 * `begin` sets the first point, so a count of 450 means 449 calls of `extend`.
 */
function drawStroke(drawing: Drawing, pointCount = 1): void {
  drawing.begin(firstPen, { x: 0, y: 0 });
  for (let count = 1; count < pointCount; count++) drawing.extend({ x: 0.5, y: 0.5 });
  drawing.lift();
}

/**
 * Undefined means that the server's strokes are shown again, not that the paper is empty.
 */
const countOwn = (drawing: Drawing) => drawing.store.getState().own?.length;

test("keeps what was drawn since an older drawing was saved", async () => {
  const { saved, drawing } = aServer();
  drawStroke(drawing);
  await vi.advanceTimersByTimeAsync(200);
  // The first save runs until 300 ms, so this stroke at 200 ms has to wait for the second save.
  drawStroke(drawing);
  await vi.advanceTimersByTimeAsync(200);
  // The news of the first save comes between two strokes.
  drawing.hear(saved[0] ?? []);
  expect(countOwn(drawing)).toBe(2);
  drawStroke(drawing);
  await vi.runAllTimersAsync();
  expect(saved.map(({ length }) => length)).toEqual([1, 2, 3]);

  drawing.hear(saved[1] ?? []);
  expect(countOwn(drawing)).toBe(3);
  // The clone shows that ids and point counts decide, not the identity of the objects.
  drawing.hear(structuredClone(saved[2] ?? []));
  expect(countOwn(drawing)).toBeUndefined();
});

test("saves while the pen moves, one drawing at a time and always the latest", async () => {
  const { saved, drawing } = aServer();
  drawing.begin(firstPen, { x: 0, y: 0 });
  for (let moves = 0; moves < 100; moves++) {
    drawing.extend({ x: 0.5, y: 0.5 });
    await vi.advanceTimersByTimeAsync(16);
  }
  drawing.lift();
  await vi.runAllTimersAsync();
  const lengths = saved.map(([stroke]) => stroke?.points.length ?? 0);
  expect(lengths.length).toBeLessThan(8);
  // The point from `begin` and 100 moves make 101, so the save after lifting has the whole line.
  expect(lengths.at(-1)).toBe(101);
  expect(lengths).toEqual(lengths.toSorted((one, other) => one - other));
});

test("goes on with a long line in the next stroke, until the paper is full", () => {
  const { drawing } = aServer();
  // The first stroke takes 400 points; the next repeats the last of them, so that the line has no
  // gap.
  drawStroke(drawing, 450);
  const [first, second] = drawing.store.getState().own ?? [];
  expect([first?.points.length, second?.points[0]]).toEqual([400, first?.points.at(-1)]);
  // Two strokes exist already, so 298 more fill the paper at 300.
  for (let strokes = 2; strokes < 300; strokes++) drawStroke(drawing);
  expect(drawing.begin(firstPen, { x: 0, y: 0 })).toBe(false);

  drawing.clear();
  expect(drawing.begin(firstPen, { x: 0, y: 0 })).toBe(true);
  let moves = 0;
  while (drawing.extend({ x: 0.5, y: 0.5 })) moves++;
  // Each continued stroke repeats a point, so there are fewer moves than points.
  expect(moves).toBeGreaterThan(9900);
  expect(DrawingQuizCanvas.safeParse({ strokes: drawing.store.getState().own }).success).toBe(true);
  expect(drawing.begin(firstPen, { x: 0, y: 0 })).toBe(false);
});
