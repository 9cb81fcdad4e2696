/*
 * Checks how a battle and a clock reading become what a viewer sees: the point the camera follows,
 * the pose of each tank, the rows of the names and the angle a pointer asks for. The cases build a
 * battle with `testBattle`, fire it with `fireForTest` where a shot is needed, and then ask for
 * moments counted from `shot.startedAt`. The clock is passed in as a number, so nothing has to
 * wait or be drawn.
 */
import { describe, expect, it } from "vitest";
import type { TankPlayer } from "../../../contracts/tank-battle";
import { createTranslate } from "../../../language/translate";
import type { RulesGame } from "../engine/game";
import { testBattle } from "../engine/test-battle";
import { fireForTest } from "../playback/test-shot";
import { pathTimes } from "../playback/timeline";
import { aimFromPointer } from "./aim";
import { stackNames } from "./name-rows";
import { followSight, sceneAt } from "./scene";
import { poseTank } from "./tank-pose";

/**
 * Longer than the 320 ms over which the camera glides, so all the moments it averages lie on the
 * same side of the shot's start or end.
 */
const settled = 1000;

// The viewer is "c", who sits in the third seat and neither fires nor has the next turn in these
// cases unless the expected tank says so.
describe("followSight", () => {
  const battle = testBattle(["scout", "scout", "ion"]);
  const game = fireForTest(battle, { angle: 40, power: 80 });
  const { shot } = game;
  const { impact } = shot.paths[0] ?? {};
  const end = shot.startedAt + shot.duration;
  const ownTank = battle.players[2];
  // A negative x is how a tank off the field is told from one that stands on it; `findSight` then
  // falls back to the viewer's own tank.
  const without = (tank: number): RulesGame => ({
    ...battle,
    players: battle.players.map((player, seat) => (seat === tank ? { ...player, x: -1 } : player)),
  });

  it.each<[string, RulesGame, number, { x: number } | null | undefined]>([
    ["the shooter before the shell leaves", game, shot.startedAt - settled, shot.playersBefore[0]],
    ["what the shell has hit", game, end - 1, impact],
    ["the next tank after the shot", game, end + settled, game.players[game.turn]],
    ["the viewer’s tank when the other has fallen off the field", without(0), 0, ownTank],
  ])("looks at %s", (_, given, clock, sight) => {
    // A sight that is missing becomes NaN, to which no number is close, so such a case fails
    // instead of passing unnoticed.
    expect(followSight(given, "c", clock, false).x).toBeCloseTo(sight?.x ?? Number.NaN);
  });

  it("looks at the middle when there is no tank", () => {
    // Half of the field's 2,240 columns, and the fixed height that is used when there is neither a
    // current tank nor an own one.
    expect(followSight({ ...battle, players: [] }, "c", 0, false)).toEqual({ x: 1120, y: 800 });
  });

  it("glides from one to the next, unless motion is reduced", () => {
    const next = game.players[game.turn]?.x ?? 0;
    // The eight samples lie 40 ms apart. At 100 ms after the end, three of them (100, 60 and 20)
    // see the next tank and the five before the end still see the impact, so the average lies
    // between the two.
    const gliding = followSight(game, "c", end + 100, false).x;
    expect(gliding).toBeGreaterThan(next);
    expect(gliding).toBeLessThan(impact?.x ?? 0);
    // With reduced motion the shot is skipped, so even at its start the camera is already at the
    // next tank.
    expect(followSight(game, "c", shot.startedAt, true).x).toBe(next);
  });
});

describe("poseTank", () => {
  // Differs from the shots below in angle and direction, so a pose shows which of the two aims it
  // was taken from.
  const ownAim = { angle: 70, direction: -1 } as const;
  const pose = (game: RulesGame, viewer: string, tank: TankPlayer | undefined, clock = 0) => {
    if (!tank) throw new Error("No such tank");
    return poseTank(sceneAt(game, viewer, clock, false), game.gdd.bands, tank, ownAim);
  };

  it("turns a tank towards its only opponent, and otherwise to the middle of the field", () => {
    const direction = (tanks: ("scout" | "ion")[], version: 5 | 6) => {
      const game = testBattle(tanks, { version });
      return pose(game, "", game.players[1]).direction;
    };
    // The second tank stands at 700 of 2,240, to the right of the first.
    expect(direction(["scout", "ion"], 6)).toBe(-1);
    // At 700 the tank is left of the middle at 1,120, so it faces right. Version 5 does this even
    // with a single opponent, version 6 only when there are more.
    expect(direction(["scout", "ion"], 5)).toBe(1);
    expect(direction(["scout", "ion", "ion"], 6)).toBe(1);
  });

  it("shows how the viewer aims, but the shooter as it fired", () => {
    const game = fireForTest(testBattle(["scout", "ion"]), { angle: 25 });
    const [shooter] = game.players;
    expect(pose(game, "a", shooter, game.shot.startedAt)).toMatchObject({ angle: 25, direction: 1 });
    // At exactly the shot's full duration the replay is over, and the viewer's own aim is back.
    expect(pose(game, "a", shooter, game.shot.startedAt + game.shot.duration)).toMatchObject(ownAim);
  });

  it("pushes the shooter back for a moment, and marks whom it hits", () => {
    const game = fireForTest(testBattle(["scout", "ion"]), { power: 0 });
    const [shooter] = game.players;
    const { startedAt } = game.shot;
    const landing = startedAt + pathTimes(game.shot, 0).impact;
    // 90 ms is half of the 180 ms recoil, where its sine peaks at 8. Without power the shell comes
    // down on the shooter itself, so it is struck as well.
    expect(pose(game, "b", shooter, startedAt + 90)).toMatchObject({ recoil: 8, isStruck: true });
    // 180 ms after landing, both the recoil (180 ms) and the mark of a hit (160 ms) have run out.
    expect(pose(game, "b", shooter, landing + 180)).toMatchObject({ recoil: 0, isStruck: false });
  });

  it("hides in the fog whoever is not of the viewer’s team", () => {
    const battle = testBattle(["scout", "scout", "ion"], { fogUntil: 9 });
    // "a" and "c" form one team and "b" the other. A spectator has no tank and so no team, which
    // leaves every tank in the fog.
    const teams = battle.players.map((player, seat) => ({ ...player, team: seat === 1 ? 1 : 0 }));
    const game = { ...battle, players: teams };
    const fogged = (viewer: string) => teams.map((tank) => pose(game, viewer, tank).isFogged);
    expect(fogged("a")).toEqual([false, true, false]);
    expect(fogged("spectator")).toEqual([true, true, true]);
  });
});

// Five Korean letters count as 6 + 5 × 15 = 81 units, so names 56 apart overlap while names 112
// apart do not.
it("keeps the names of neighbours apart, with the current tank’s and the viewer’s lowest", () => {
  const battle = testBattle(["scout", "scout", "scout", "scout"]);
  const places = [400, 456, 512, 900];
  const players = battle.players.map((tank, seat) => ({
    ...tank,
    displayName: "남궁하늘별",
    x: places[seat] ?? 0,
  }));
  const rows = stackNames(
    sceneAt({ ...battle, players, turn: 1 }, "c", 0, false),
    createTranslate("ko", "Pellora"),
  );
  // "b" has the turn and takes row 0. The viewer's "c" overlaps it and moves up to row 1, and "a"
  // can share that row because it touches only "b". "d" stands alone and stays at the bottom.
  expect(Object.fromEntries(rows)).toEqual({ b: 0, c: 1, a: 1, d: 0 });
});

describe("aimFromPointer", () => {
  // A catapult turns from 0 to 90 degrees.
  const tank = { tank: "mortar", x: 500, y: 800 } as const;

  // The angle is counted from the tank's body: 45 degrees on ground tilted by 30 leaves 15 when
  // facing up the slope and takes 75 when facing down it. Pointers out of reach end at the nearest
  // limit, 90 behind the tank and 0 below it.
  it.each<[string, { x: number; y: number }, -1 | 1, number, number]>([
    ["ahead", { x: 600, y: 700 }, 1, 0, 45],
    ["to the left", { x: 400, y: 700 }, -1, 0, 45],
    ["behind it", { x: 400, y: 700 }, 1, 0, 90],
    ["below it", { x: 600, y: 900 }, 1, 0, 0],
    ["from ground that rises ahead", { x: 606, y: 698.4 }, 1, 30, 15],
    ["from ground that rises behind", { x: 406, y: 698.4 }, -1, 30, 75],
  ])("aims %s", (_, pointer, direction, tilt, angle) => {
    expect(aimFromPointer(pointer, tank, direction, tilt)).toBe(angle);
  });
});
