/*
 * Checks the clock of a shot's playback: when shells leave and land, when craters open, and which
 * wind and round are shown meanwhile. The flight times are tested on hand-made paths, the rest on
 * shots fired through the real rules.
 */
import { describe, expect, it } from "vitest";
import type { TankShot } from "../../../contracts/tank-battle";
import { testBattle } from "../engine/test-battle";
import { fireForTest } from "./test-shot";
import { bandsAt, hudWindRound, pathTimes } from "./timeline";

/**
 * No points are needed: pathTimes reads only ticks, stage and the number of paths.
 */
const path = { points: [], impact: null, radius: 40 };

describe("pathTimes", () => {
  const shot = fireForTest(testBattle(["scout", "scout"]), {}).shot;
  // The paths put into this one have no ticks, so their times are worked out from the duration.
  const old = { ...shot, duration: 3000 };
  const stages = [path, { ...path, stage: 1 }];

  // An impactTick counts from the launch: (4 + 20) * 1000 / 60 = 400. Without ticks each path
  // takes 250 ms off the duration, and frames, even an empty list, take 650 more: 3000 - 250 - 650
  // = 2100. At 700 ms only 450 would be left, so the minimum of 650 applies. A later stage
  // launches 250 ms before its impact.
  it.each<[string, TankShot, number, { launch: number; impact: number }]>([
    [
      "by ticks",
      { ...shot, paths: [{ ...path, launchTick: 4, impactTick: 20 }] },
      0,
      { launch: 4000 / 60, impact: 400 },
    ],
    [
      "one after the other",
      { ...old, frames: undefined, paths: [path, path] },
      1,
      { launch: 250, impact: 2750 },
    ],
    ["with time to settle", { ...old, frames: [], paths: [path] }, 0, { launch: 0, impact: 2100 }],
    [
      "never too soon",
      { ...old, duration: 700, frames: undefined, paths: [path] },
      0,
      { launch: 0, impact: 650 },
    ],
    ["for a later stage", { ...old, frames: undefined, paths: stages }, 1, { launch: 2500, impact: 2750 }],
  ])("tells when a shell leaves and lands: %s", (_, given, index, times) => {
    const { launch, impact } = pathTimes(given, index);
    expect([launch, impact]).toEqual([expect.closeTo(times.launch), expect.closeTo(times.impact)]);
  });
});

it("opens the craters one by one as the shells land", () => {
  const game = fireForTest(testBattle(["twin", "scout"]), { ammo: "special" });
  const { shot } = game;
  const { bandsBefore } = shot;
  const landings = shot.paths.map((_, index) => pathTimes(shot, index).impact);
  const first = Math.min(...landings);

  expect(bandsAt(game, shot.startedAt)).toEqual(bandsBefore);
  // A crater opens at the very millisecond of its landing. The ground must now differ from both
  // the old and the final one, which needs a weapon whose shells do not all land together.
  const afterFirst = bandsAt(game, shot.startedAt + first);
  expect(afterFirst).not.toEqual(bandsBefore);
  expect(afterFirst).not.toEqual(game.gdd.bands);
  expect(bandsAt(game, shot.startedAt + Math.max(...landings))).toEqual(game.gdd.bands);
  expect(bandsAt(game, shot.startedAt, true)).toBe(game.gdd.bands);
});

it("keeps the wind and the round of a shot until it is over", () => {
  // The wind is changed after firing, so that 4 can only come from the shot.
  const game = { ...fireForTest({ ...testBattle(["scout", "scout"]), wind: 4, round: 7 }, {}), wind: -2 };
  const end = game.shot.startedAt + game.shot.duration;
  expect(hudWindRound(game, end - 1)).toEqual({ wind: 4, round: 7, turnsRemaining: 1 });
  expect(hudWindRound(game, end)).toEqual({ wind: -2, round: 8, turnsRemaining: 1 });

  // A shot that recorded neither shows the battle's current wind and one round less, 8 - 1 = 7.
  // Without gdd an odd round has two turns left and an even one has one.
  const shot = { ...game.shot, wind: undefined, round: undefined };
  const earlier = { ...game, gdd: undefined, shot };
  expect(hudWindRound(earlier, end - 1)).toEqual({ wind: -2, round: 7, turnsRemaining: 2 });
  expect(hudWindRound(earlier, end)).toEqual({ wind: -2, round: 8, turnsRemaining: 1 });
});
