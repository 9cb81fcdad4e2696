/*
 * Drives TourClock by hand: performance.now and the animation frame functions are replaced, so a
 * test moves time on and then runs the one waiting callback itself. The last table checks
 * interpolateKeyframes alone.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { interpolateKeyframes } from "./interpolate-keyframes";
import { TourClock } from "./tour-clock";

let now = 0;
let scheduled: FrameRequestCallback | undefined;

beforeEach(() => {
  now = 1000;
  scheduled = undefined;
  vi.spyOn(performance, "now").mockImplementation(() => now);
  vi.stubGlobal("requestAnimationFrame", (callback: FrameRequestCallback) => {
    scheduled = callback;
    return 1;
  });
  vi.stubGlobal("cancelAnimationFrame", () => {
    scheduled = undefined;
  });
});
afterEach(() => {
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

function startClock(initialFrame: number, loop = false) {
  const clock = new TourClock(initialFrame);
  clock.setTiming({ durationInFrames: 100, fps: 10, loop });
  clock.play();
  // Emptied before the tick runs, because a tick that plays on schedules the next one. After a
  // pause nothing waits, so the frame stays.
  const after = (ms: number) => {
    now += ms;
    const tick = scheduled;
    scheduled = undefined;
    tick?.(now);
    return clock.state.getState().frame;
  };
  return { clock, after };
}

test("the time that has passed decides which frame shows, also after a jump", () => {
  const { clock, after } = startClock(20);
  // At 10 fps a frame lasts 100 ms: 99 ms is still frame 20, and 3000 ms in all gives 20 + 30.
  expect([after(99), after(1), after(2900)]).toEqual([20, 21, 50]);
  clock.seekTo(3.5);
  expect([after(0), after(1000)]).toEqual([4, 14]);
  clock.seekTo(-5);
  // The display's frame began before the jump.
  expect(after(-8)).toBe(0);
  clock.seekTo(500);
  expect(clock.state.getState()).toEqual({ frame: 99, isPlaying: true });
});

test("a tour stops at its last frame and starts again from the first", () => {
  const { clock, after } = startClock(98);
  expect(after(5000)).toBe(99);
  expect([clock.state.getState().isPlaying, scheduled]).toEqual([false, undefined]);
  clock.play();
  expect([after(0), after(700)]).toEqual([0, 7]);
  clock.pause();
  expect(after(700)).toBe(7);
});

test("a loop passes its end without losing time", () => {
  const { after } = startClock(95, true);
  // After 550 ms the count is 95 + 5 = 100, shown as 0. After 10,600 ms it is 201, shown as 1;
  // counting anew from the wrap would lose 50 ms.
  expect([after(400), after(150), after(10_050)]).toEqual([99, 0, 1]);
});

test.each([
  [-3, 0],
  [9, 0.5],
  [18, 1],
  [60, 0.5],
  [500, 0],
])("frame %i lies at %f", (frame, expected) => {
  expect(interpolateKeyframes(frame, [0, 18, 42, 78], [0, 1, 1, 0])).toBeCloseTo(expected);
});
