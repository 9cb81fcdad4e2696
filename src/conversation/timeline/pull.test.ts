/*
 * Follows the arithmetic of a pull through its stages: whether it may begin, how far it has gone,
 * and where its sign stands. Plain objects and numbers are enough, as these functions touch no
 * DOM.
 */
import { expect, test } from "vitest";
import { isPullReady, measurePull, placePullIndicator, startPull } from "./pull";

/**
 * The furthest scrollTop is 2000 - 500 = 1500, so 1499 is one pixel short and still counts as the
 * bottom.
 */
const list = (scrollTop: number) => ({ scrollTop, scrollHeight: 2000, clientHeight: 500 });

test("a pull begins at an edge of the list", () => {
  expect(startPull(list(1), 0, 0)).toMatchObject({ atTop: true, atBottom: false });
  expect(startPull(list(1499), 0, 0)).toMatchObject({ atTop: false, atBottom: true });
  expect(startPull(list(700), 0, 0)).toBeUndefined();
});

// 117 × 0.55 = 64.35 passes the 64 needed, while 300 × 0.55 = 165 is cut to 96. Moving 101
// sideways against 100 down is no pull.
test.each([
  ["down from the top", "top", 0, 100, 55, false],
  ["far enough", "top", 0, 117, 64.35, true],
  ["as far as it goes", "top", 0, 300, 96, true],
  ["up from the bottom", "bottom", 10, -100, 55, false],
  ["sideways", "top", 101, 100, undefined, false],
  ["into the list", "top", 0, -50, undefined, false],
])("a finger moves %s", (_, edge, byX, byY, distance, ready) => {
  const pull = measurePull(
    { x: 50, y: 500, atTop: edge === "top", atBottom: edge === "bottom" },
    50 + byX,
    500 + byY,
  );
  expect(pull?.distance).toEqual(distance && expect.closeTo(distance));
  expect(pull !== undefined && isPullReady(pull)).toBe(ready);
});

test("its sign comes out from behind the edge", () => {
  expect([placePullIndicator("top", 0, false), placePullIndicator("top", 64, false)]).toEqual([-44, 12]);
  expect([placePullIndicator("bottom", 0, false), placePullIndicator("bottom", 20, true)]).toEqual([44, -12]);
});
