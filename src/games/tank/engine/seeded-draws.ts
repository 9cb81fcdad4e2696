import type { RulesGame } from "./game";

/** Tells the draws of one round apart. Those that stand for several are counted on from here. */
export const salts = {
  windStrength: 1,
  windDirection: 2,
  snowfall: 3,
  snowLength: 4,
  pillarCount: 5,
  /** Eight for each pillar. */
  pillarSlot: 10,
  superTank: 100,
  otherTank: 120,
  pairDistance: 150,
  pairColumn: 151,
  pairPartner: 152,
  pairOrder: 153,
  startColumn: 160,
  supply: 180,
} as const;

/** A number from `low` to `high`: the same seed, round and salt always give the same one. */
export function drawSeeded(seed: string, round: number, salt: number, low: number, high: number): number {
  let state = BigInt(`0x${seed}`) ^ BigInt(round * 65_536) ^ BigInt(salt);
  state = BigInt.asUintN(64, state ^ (state << 13n));
  state ^= state >> 7n;
  state = BigInt.asUintN(64, state ^ (state << 17n));
  return low + Number(state % BigInt(high - low + 1));
}

export function drawRound(game: RulesGame, salt: number, low: number, high: number): number {
  return drawSeeded(game.gdd.seed, game.round, salt, low, high);
}

/** One item of a list that is not empty. */
export function pickSeeded<Item>(items: readonly Item[], seed: string, round: number, salt: number): Item {
  const item = items[drawSeeded(seed, round, salt, 0, items.length - 1)];
  if (item === undefined) throw new Error("Nothing to draw from");
  return item;
}

/** A second row of draws for the same game. */
export function swapSeed(seed: string): string {
  return seed.slice(8) + seed.slice(0, 8);
}
