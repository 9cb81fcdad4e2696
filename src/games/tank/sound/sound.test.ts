import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { testBattle } from "../engine/test-battle";
import { fireForTest } from "../playback/test-shot";
import { listShotCues } from "./cues";
import { TankSound } from "./TankSound";

/** Takes the place of every part of the browser's audio: it can be heard only by what it notes down. */
const started: { name: string; at: number }[] = [];
/**
 * Nothing moves it, so the audio clock stands at 0 and booked times can be compared exactly.
 */
const clock = { now: 0 };

/**
 * One class serves for all the audio parts, so it has the members of each. `connect` returns its
 * argument because the graph is built by chaining, and the low sample rate keeps the noise buffer
 * at 8 samples.
 */
function aPart(name: string) {
  return class {
    currentTime = clock.now;
    sampleRate = 8;
    state = "running";
    gain = aParameter();
    frequency = aParameter();
    connect = (next: unknown) => next;
    disconnect() {}
    getChannelData = () => new Float32Array(8);
    start(at: number) {
      started.push({ name, at });
    }
    stop() {}
    async suspend() {}
    async close() {}
  };
}

const aParameter = () => ({
  setValueAtTime() {},
  exponentialRampToValueAtTime() {},
  setTargetAtTime() {},
  cancelScheduledValues() {},
});

beforeEach(() => {
  vi.useFakeTimers();
  started.length = 0;
  for (const name of [
    "AudioContext",
    "GainNode",
    "DynamicsCompressorNode",
    "OscillatorNode",
    "AudioBufferSourceNode",
    "BiquadFilterNode",
    "AudioBuffer",
  ]) {
    vi.stubGlobal(name, aPart(name));
  }
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

test("is silent until it starts and after it pauses, and keeps the beat in between", async () => {
  const sound = new TankSound();
  sound.effect("fire");
  expect(started).toEqual([]);
  await sound.start();
  const steps = new Set(started.map(({ at }) => at.toFixed(3)));
  // Three steps fit into the 0.3 seconds booked ahead, but the second, at 0.154, has no notes in
  // the opening bar.
  expect([...steps]).toEqual(["0.040", "0.267"]);

  started.length = 0;
  sound.effect("turn");
  expect(started).toEqual([
    { name: "OscillatorNode", at: 0 },
    { name: "OscillatorNode", at: 0.12 },
  ]);
  sound.pause();
  started.length = 0;
  sound.effect("turn");
  // Long enough for ten ticks of the timer if pausing had left it running.
  vi.advanceTimersByTime(1000);
  expect(started).toEqual([]);
});

test("what a browser without sound refuses stays silent", async () => {
  // Constructing it now throws within `start`, which must swallow the error for the test to get
  // past the `await`.
  vi.stubGlobal("AudioContext", undefined);
  const sound = new TankSound();
  await sound.start();
  sound.effect("win");
  sound.close();
  expect(started).toEqual([]);
});

test("a shot is heard leaving and landing, and whoever comes late hears only what is still to come", () => {
  const game = fireForTest(testBattle(["scout", "ion"]), { power: 40 });
  const { startedAt, duration } = game.shot;
  const [first, second, ...rest] = listShotCues(game, startedAt);
  expect([first, rest]).toEqual([{ effect: "fire", inMs: 0 }, []]);
  // A precision of -2 allows a difference of less than 50 milliseconds.
  expect(second).toMatchObject({ effect: "hit", inMs: expect.closeTo(duration - 1000, -2) });
  // One millisecond past the limit of 300 for a late launch, so just the landing is left.
  expect(listShotCues(game, startedAt + 301)).toMatchObject([{ effect: "hit" }]);
  expect(listShotCues(game, startedAt + duration)).toEqual([]);
});
