/*
 * Checks the engine's arithmetic against exact numbers, in two tables of cases. The first covers
 * sines, roots, a seeded draw and the ground; the second lets a shell go off at or near a tank
 * through `hit` and compares the damage, in tenths, and the crater. Since the values are exact, a
 * changed rounding can make a case fail.
 */
import { expect, test } from "vitest";
import type { TankId, TankPlayer, TankRules } from "../../../contracts/tank-battle";
import { explodeAt } from "./explosions";
import { cosQ16, integerSqrt, roundedDistance, sineTable, sinQ16 } from "./fixed-point";
import { drawSeeded } from "./seeded-draws";
import { buildBands, carveBands, findLanding, groundTilt, isSolid, surfaceBelow, toColumn } from "./terrain";
import { testBattle } from "./test-battle";

/**
 * Solid from row 0 up to, but not including, row 1200. All columns share one inner array, and
 * `carved` copies just the outer one, so carving has to replace a column and not alter it.
 */
const wall = Array(200).fill([0, 1200]);

/**
 * A blast at row 50 with radius 10 takes rows 40 to 60, both included, so the ground goes on at
 * 61; a beam takes everything above as well.
 */
function carved(isBeam: boolean) {
  const bands = [...wall];
  carveBands(bands, 100, 50, 10, isBeam);
  return bands[100];
}

/** Columns whose ground rises to the right by one in two. */
const slope = Array.from({ length: 60 }, (_, x) => [124 - Math.ceil(x / 2), 1200]);

// The calculations are wrapped in functions, so they run inside their own test. The odd sines come
// from cutting the angle to a table index: 30 degrees is entry 5461.33, cut to 5461, which gives
// 32,766 and not 32,768.
test.each<[string, () => unknown, unknown]>([
  [
    "the sine's first entries",
    () => [...sineTable.slice(0, 12)],
    [0, 6, 13, 19, 25, 31, 38, 44, 50, 57, 63, 69],
  ],
  ["the quarters of a turn", () => [0, 90, 180, 270, -90].map(sinQ16), [0, 65_536, 0, -65_536, -65_536]],
  ["sines of whole degrees", () => [1, -1, 30, 45].map(sinQ16), [1143, -1143, 32_766, 46_341]],
  ["cosines", () => [60, 0].map(cosQ16), [32_772, 65_536]],
  ["roots", () => [-4, 0, 15, 16, 10 ** 17].map(integerSqrt), [0, 0, 3, 4, 94_906_265]],
  ["a root just below a large square", () => integerSqrt(94_906_265 ** 2 - 1), 94_906_264],
  ["a distance of halves", () => roundedDistance(2.5, -0.5), 3],
  ["a draw from one number", () => drawSeeded("fedcba9876543210", 7, 4, 5, 5), 5],
  ["a column of a narrower field", () => toColumn(testBattle(["scout"]), 5), 4],
  ["a crater leaves what is above and below", () => carved(false), [0, 40, 61, 1200]],
  ["a beam takes what is above", () => carved(true), [61, 1200]],
  [
    "nothing is solid outside",
    () => [isSolid(wall, -0.5, 9), isSolid(wall, 200, 9), isSolid(wall, 5, 1200)],
    [false, false, false],
  ],
  ["the surface from inside the ground", () => surfaceBelow(wall, 5, 77), 77],
  ["the surface of a chasm", () => surfaceBelow([[]], 0), 1200],
  ["two feet suffice at the edge", () => findLanding(buildBands("plain", 2240), 2245, 0), 850],
  ["level ground", () => groundTilt(buildBands("plain", 2240), 500, 850), 0],
  ["rising ground", () => groundTilt(slope, 24, 112), 27],
])("%s", (_, calculate, expected) => {
  expect(calculate()).toEqual(expected);
});

/** What a shell of the first tank does to the second, next to which it lands. */
function hit(
  [shooter, target]: [TankId, TankId],
  rules: Partial<TankRules> = {},
  distance = 0,
  changes: Partial<TankPlayer> = {},
) {
  const game = testBattle([shooter, target], rules, [{}, changes]);
  const [tank, other] = game.players;
  if (!tank || !other) throw new Error("Both tanks must be there");
  const before = other.hp;
  // From version 3 on a tank is aimed at 12 rows higher; this keeps a direct hit at distance 0
  // under both rules.
  const y = rules.version && rules.version < 3 ? other.y : other.y - 12;
  const stamp = explodeAt(game, {
    shooter: tank,
    ammo: "basic",
    x: other.x + distance,
    y,
    isAmplified: false,
  });
  return { lost: Math.round((before - other.hp) * 10), crater: stamp.radius };
}

/** What it costs, besides, to fall into a small crater. */
const fall = 40;
const friends = { ...testBattle(["scout"]).gdd.options, friendlyFire: 25 as const };
const rock: [TankId, TankId] = ["mortar", "cannon"];
const highUp = { bands: buildBands("canyon", 2240) };

// The mortar's crater shows the steps of the rules: 31 in version 2, times 2.5 is 78 in version 5,
// and times 0.7 is 55 by the latest. The first rules add 15 percent to a direct hit, 137 to 158,
// and a team-mate takes a quarter, 34.
test.each<[string, () => { lost: number; crater: number }, object]>([
  ["a direct hit", () => hit(rock, highUp), { lost: 137 + fall, crater: 55 }],
  ["a near one", () => hit(rock, highUp, 10), { lost: 107 + fall }],
  ["the edge of the blast", () => hit(rock, highUp, 44), { lost: 3 }],
  [
    "a direct hit by the first rules",
    () => hit(rock, { ...highUp, version: 2 }),
    { lost: 158 + fall, crater: 31 },
  ],
  ["a crater by the fifth rules", () => hit(rock, { ...highUp, version: 5 }), { crater: 78 }],
  ["the cannon's wide crater", () => hit(["cannon", "scout"]), { crater: 137 }],
  [
    "a team-mate is spared",
    () => hit(rock, { ...highUp, options: friends }, 0, { team: 0 }),
    { lost: 34 + fall },
  ],
])("%s", (_, shoot, expected) => {
  expect(shoot()).toMatchObject(expected);
});
