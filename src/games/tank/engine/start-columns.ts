import { tankBattleConstants } from "./constants";
import { type RulesGame, TankRefusal } from "./game";
import { drawRound, pickSeeded, salts, swapSeed } from "./seeded-draws";
import { isSolid, surfaceAt, toColumn } from "./terrain";

const { water } = tankBattleConstants.world;
const headroom = 48;

/** A column where a tank stands level, and the row of its feet. */
interface Spot {
  x: number;
  feet: number;
}

function noSafeStart(): TankRefusal {
  return new TankRefusal("안전한 시작 위치를 찾지 못했습니다. 다른 맵을 선택해 주세요.");
}

/** The row below which tanks start: in the cavern, under its roof. */
export function startRow({ gdd }: RulesGame): number {
  return gdd.options.map === "cavern" ? 500 : 0;
}

/** The columns between two where the ground is level at all these distances, with room above it. */
function findSpots(game: RulesGame, first: number, last: number, offsets: readonly number[]): Spot[] {
  const { bands } = game.gdd;
  const fromRow = startRow(game);
  const spots: Spot[] = [];
  for (let x = first; x <= last; x++) {
    const feet = surfaceAt(game, x, fromRow);
    if (feet < headroom || feet >= water) continue;
    const isSafe = offsets.every(
      (offset) =>
        surfaceAt(game, x + offset, fromRow) === feet && !isSolid(bands, x + offset, feet - headroom),
    );
    if (isSafe) spots.push({ x, feet });
  }
  return spots;
}

const bodyWidth = Array.from({ length: 49 }, (_, index) => index - 24);

/** Two columns for a duel: near each other, at some distance, or far apart. */
export function drawPair(game: RulesGame): [number, number] {
  const { seed, bands } = game.gdd;
  const columns = bands.length;
  const spots = findSpots(game, 48, columns - 49, bodyWidth);
  if (spots.length === 0) throw noSafeStart();
  const distances = [
    [96, 260],
    [360, 850],
    [Math.round(columns * 0.55), columns - 96],
  ] as const;
  const range = drawRound(game, salts.pairDistance, 0, 2);
  const [least, greatest] = distances[range] ?? distances[0];
  const first = drawRound(game, salts.pairColumn, 0, spots.length - 1);
  for (const left of [...spots.slice(first), ...spots.slice(0, first)]) {
    const partners = spots.filter(({ x, feet }) => {
      const distance = x - left.x;
      return distance >= least && distance <= greatest && (range > 0 || Math.abs(feet - left.feet) <= 48);
    });
    if (partners.length === 0) continue;
    const { x } = pickSeeded(partners, swapSeed(seed), game.round, salts.pairPartner);
    return drawRound(game, salts.pairOrder, 0, 1) === 1 ? [left.x, x] : [x, left.x];
  }
  throw noSafeStart();
}

/** A level column near the one that the map names for a seat. */
export function drawColumnNear(game: RulesGame, column: number, seat: number, side: 0 | 1): number {
  const { seed, bands } = game.gdd;
  const reach = toColumn(game, 250);
  const [first, last] = [Math.max(24, column - reach), Math.min(bands.length - 25, column + reach)];
  const spots = findSpots(game, first, last, [-24, -12, 0, 12, 24]);
  if (spots.length === 0) throw noSafeStart();
  return pickSeeded(spots, side === 0 ? seed : swapSeed(seed), game.round, salts.startColumn + seat).x;
}
