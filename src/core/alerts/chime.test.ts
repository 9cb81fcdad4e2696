import { afterEach, expect, test, vi } from "vitest";
import { playNotificationChime } from "./chime";

const presses: (() => void)[] = [];
const started: number[] = [];

class SilentContext {
  state = "suspended";
  currentTime = 0;
  /**
   * Stays pending until the test calls the stored resolver, as if the person had pressed
   * something.
   */
  resume = () => new Promise<void>((resolve) => presses.push(resolve));
}

class SilentNode {
  gain = { setValueAtTime() {}, exponentialRampToValueAtTime() {} };
  connect() {}
  start = (time: number) => started.push(time);
  stop() {}
}

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("the first press sounds what has just come, and nothing older", async () => {
  vi.useFakeTimers();
  vi.stubGlobal("AudioContext", SilentContext);
  vi.stubGlobal("GainNode", SilentNode);
  vi.stubGlobal("OscillatorNode", SilentNode);

  playNotificationChime();
  await vi.advanceTimersByTimeAsync(60_000);
  playNotificationChime();
  for (const press of presses) press();
  await vi.advanceTimersByTimeAsync(0);
  // The first request is 60,000 ms old and dropped; the second sounds its tones at 0 and 0.16.
  expect(started).toEqual([0, 0.16]);
});
