/*
 * Checks what a shot's playback shows at chosen moments and how each impact is rated. playShot
 * builds a battle by hand with round numbers, so the expected values can be worked out on paper;
 * see reduces a moment to the first ground column and the second tank. The last test fires through
 * the real rules instead, to show that playback begins and ends with fields the engine itself
 * produces.
 */
import { describe, expect, it } from "vitest";
import type { TankBattleState, TankShot } from "../../../contracts/tank-battle";
import type { RulesGame } from "../engine/game";
import { testBattle } from "../engine/test-battle";
import { impactFeedback } from "./impact-feedback";
import { shotStateAt } from "./shot-moment";
import { fireForTest } from "./test-shot";

const startedAt = 1000;
const heights = (height: number) => [height, height];

/**
 * Two shells at two tanks that stand at 100 and 200: the first, at 1 s, takes 40 from the second tank and moves it by
 * 10 down and to the right; the other, at 1.1 s, destroys it.
 */
function playShot(changes: Partial<TankShot> = {}): TankBattleState {
  const battle: RulesGame = testBattle(["scout", "scout"]);
  // Only the second tank takes the health and the shift; the shooter is the same in every field,
  // so it never counts as hit.
  const playersWith = (hp: number, moved: number) =>
    battle.players.map((player, seat) => {
      const [x, y] = [100 * (seat + 1), 500];
      return seat === 0 ? { ...player, x, y } : { ...player, x: x + moved, y: y + moved, hp };
    });
  // The last two points decide the direction of the feedback: x grows from 150 to 200, hence 1.
  const points = [
    { x: 150, y: 400 },
    { x: 200, y: 500 },
  ];
  // With an impactTick, pathTimes leaves the duration aside: at 60 ticks a second, ticks 60 and 66
  // give 1000 and 1100 ms.
  const path = { points, impact: { x: 200, y: 500 }, radius: 50, launchTick: 0 };
  // A frame is the field its path leaves and also the field before the next path. The second
  // impact therefore settles from health 60 and x 210, not from playersBefore.
  const shot: TankShot = {
    id: "shot",
    startedAt,
    duration: 2000,
    teleport: false,
    terrainBefore: heights(512),
    playersBefore: playersWith(100, 0),
    frames: [
      { terrain: heights(522), players: playersWith(60, 10) },
      { terrain: heights(532), players: playersWith(0, 20) },
    ],
    paths: [
      { ...path, impactTick: 60 },
      { ...path, impactTick: 66 },
    ],
    ...changes,
  };
  // These fields have to equal the last frame, because shotStateAt returns them once the shot is
  // over.
  return { ...battle, terrain: heights(532), players: playersWith(0, 20), shot };
}

function see(game: TankBattleState, elapsed: number) {
  const { terrain, players, impacts } = shotStateAt(game, startedAt + elapsed);
  const target = players[1];
  return { ground: terrain[0], x: target?.x, y: target?.y, hp: target?.hp, impacts: impacts.length };
}

describe("shotStateAt", () => {
  // A hit holds the field for 85 ms and has settled after 250, so 82.5 ms past the hold is a share
  // of 0.5. The ground has then covered 1 - 0.5³ = 0.875 of its 10, which is 8.75; x moves evenly
  // to 215; y goes by the square, 0.25 of 10, to 512.5. At 2000 the shot is over, so the list of
  // impacts is empty again.
  it.each<[string, number, ReturnType<typeof see>]>([
    ["before the shot", -10, { ground: 512, x: 200, y: 500, hp: 100, impacts: 0 }],
    ["at the impact only health is lost", 1000, { ground: 512, x: 200, y: 500, hp: 60, impacts: 1 }],
    ["nothing moves while it holds", 1085, { ground: 512, x: 200, y: 500, hp: 60, impacts: 1 }],
    ["the next impact takes over", 1100, { ground: 522, x: 210, y: 510, hp: 0, impacts: 2 }],
    [
      "half way the ground is ahead of the tank, which falls ever faster",
      1100 + 85 + 82.5,
      { ground: 522 + 8.75, x: 215, y: 512.5, hp: 0, impacts: 2 },
    ],
    ["settled", 1350, { ground: 532, x: 220, y: 520, hp: 0, impacts: 2 }],
    ["at the end", 2000, { ground: 532, x: 220, y: 520, hp: 0, impacts: 0 }],
  ])("shows the field at every moment: %s", (_, elapsed, seen) => {
    expect(see(playShot(), elapsed)).toEqual(seen);
  });

  it("changes everything at the last impact when only the outcome is known", () => {
    // Without frames the first path has no field after it: its impact is listed but the old field
    // stays. The last path falls back on the battle itself.
    const game = playShot({ frames: undefined });
    // Without frames there is nothing to settle after the last impact, which therefore comes later.
    expect(see(game, 1050)).toMatchObject({ hp: 100, impacts: 1 });
    // Health drops at the impact, while x is still 200 because the hold has just begun.
    expect(see(game, 1100)).toMatchObject({ hp: 0, x: 200, impacts: 2 });
  });

  it("shows the outcome at once where motion is reduced", () => {
    const game = playShot();
    expect(shotStateAt(game, startedAt, true)).toEqual({
      terrain: game.terrain,
      players: game.players,
      hazards: [],
      impacts: [],
    });
  });
});

describe("impactFeedback", () => {
  it("tells whom each impact hurt, and how hard it strikes", () => {
    const game = playShot();
    // The radius is 50 * 0.9 + 40 * 0.4 = 61. Killed is false, as 60 health remain.
    expect(impactFeedback(game, 0)).toEqual({
      hits: [{ accountId: "b", damage: 40, beforeHp: 100, killed: false }],
      strength: expect.closeTo(0.65 + 0.5 + 40 / 90),
      kind: "hit",
      radius: 61,
      hold: 85,
      direction: 1,
    });
    // Damage counts from the first frame, 60 to 0. The sum 0.65 + 0.5 + 60 / 90 is about 1.82 and
    // is capped.
    expect(impactFeedback(game, 1)).toMatchObject({ hits: [{ damage: 60, killed: true }], strength: 1.8 });
  });

  it.each<[string, Partial<TankShot>, Partial<ReturnType<typeof impactFeedback>>]>([
    [
      "for a teleport nobody is hurt",
      { teleport: true },
      { hits: [], kind: "teleport", strength: 0, hold: 0 },
    ],
    [
      "a path of one point flies as the shot does",
      { direction: -1, paths: [{ points: [{ x: 1, y: 1 }], impact: null, radius: 10 }], frames: [] },
      { direction: -1 },
    ],
    [
      "a new tank is not hurt",
      { playersBefore: [], frames: undefined },
      { hits: [], kind: "impact", hold: 45 },
    ],
  ])("%s", (_, changes, feedback) => {
    expect(impactFeedback(playShot(changes), 0)).toMatchObject(feedback);
  });
});

it("plays a real shot from what was before it to what is now", () => {
  const game = fireForTest(testBattle(["scout", "scout"]), { power: 0 });
  const { shot } = game;
  expect(shotStateAt(game, shot.startedAt).players).toEqual(shot.playersBefore);
  // toBe, because after the end the battle's own list is handed on, not a copy.
  expect(shotStateAt(game, shot.startedAt + shot.duration).players).toBe(game.players);
});
