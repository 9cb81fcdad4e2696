import type { TankBands, TankMapId } from "../../../contracts/tank-battle";
import { tankBattleConstants } from "./constants";
import { cosQ16, integerSqrt, sinQ16 } from "./fixed-point";
import type { RulesGame } from "./game";
import { tankMaps } from "./tank-maps";

const { width: worldWidth, height } = tankBattleConstants.world;

/** Where a column of the maps' world lies in this field. */
export function toColumn(game: RulesGame, worldX: number): number {
  return Math.round((worldX * game.gdd.bands.length) / worldWidth);
}

export function buildBands(map: TankMapId, columns: number): TankBands {
  const { spans } = tankMaps[map];
  return Array.from({ length: columns }, (_, column) => {
    const worldX = Math.floor((column * worldWidth) / columns);
    return [...(spans.find(({ start, end }) => start <= worldX && worldX < end)?.bands ?? [])];
  });
}

export function isSolid(bands: TankBands, x: number, y: number): boolean {
  if (y < 0 || y >= height) return false;
  let isInRun = false;
  for (const edge of bands[Math.floor(x)] ?? []) {
    if (edge > y) break;
    isInRun = !isInRun;
  }
  return isInRun;
}

/** The first solid row from `fromY` down; the bottom of the field where there is none. */
export function surfaceBelow(bands: TankBands, x: number, fromY = 0): number {
  const column = bands[Math.floor(x)] ?? [];
  const bottom = column.findIndex((edge, index) => index % 2 === 1 && edge > fromY);
  const top = column[bottom - 1];
  return top === undefined ? height : Math.max(fromY, top);
}

export function surfaceAt(game: RulesGame, x: number, fromY = 0): number {
  return surfaceBelow(game.gdd.bands, x, fromY);
}

const feet = [-12, -6, 0, 6, 12] as const;

/** The first row from `fromY` down where two of a tank's five feet find ground. */
export function findLanding(bands: TankBands, x: number, fromY: number): number {
  for (let row = Math.max(0, Math.round(fromY)); row < height; row++) {
    if (feet.filter((foot) => isSolid(bands, x + foot, row)).length >= 2) return row;
  }
  return height;
}

/** Keeps the heights that the boards draw in step with the ground. */
export function updateTerrainHeights(game: RulesGame): void {
  const columns = game.gdd.bands.length;
  game.terrain = Array.from({ length: Math.ceil(columns / 5) + 1 }, (_, index) =>
    surfaceAt(game, Math.min(columns - 1, 5 * index)),
  );
}

function cutColumn(column: readonly number[], from: number, to: number): number[] {
  const rest: number[] = [];
  let top = 0;
  column.forEach((edge, index) => {
    if (index % 2 === 0) top = edge;
    else if (edge <= from || top >= to) rest.push(top, edge);
    else {
      if (top < from) rest.push(top, from);
      if (edge > to) rest.push(to, edge);
    }
  });
  return rest;
}

/** Cuts a circle out of the ground; a beam cuts everything above it, too. */
export function carveBands(bands: TankBands, x: number, y: number, size: number, isBeam = false): void {
  const [centre, row, radius] = [Math.round(x), Math.round(y), Math.round(size)];
  const last = Math.min(bands.length - 1, centre + radius);
  for (let index = Math.max(0, centre - radius); index <= last; index++) {
    const half = integerSqrt(radius ** 2 - (index - centre) ** 2);
    const from = isBeam ? 0 : Math.max(0, row - half);
    bands[index] = cutColumn(bands[index] ?? [], from, Math.min(height, row + half + 1));
  }
}

/** The ground next to one foot of a tank, unless it is too far above or below. */
function findFooting(column: readonly number[], feetY: number): number | undefined {
  let nearest: number | undefined;
  column.forEach((top, index) => {
    const distance = Math.abs(top - feetY);
    if (index % 2 === 1 || distance > 36) return;
    if (nearest === undefined || distance < Math.abs(nearest - feetY)) nearest = top;
  });
  return nearest;
}

/** How far the ground under a tank leans, in whole degrees; positive where it rises to the right. */
export function groundTilt(bands: TankBands, x: number, feetY: number): number {
  const sums = { n: 0, x: 0, y: 0, xx: 0, xy: 0 };
  for (const foot of feet) {
    const top = findFooting(bands[Math.round(x) + foot] ?? [], feetY);
    if (top === undefined) continue;
    sums.n += 1;
    sums.x += foot;
    sums.y += top;
    sums.xx += foot * foot;
    sums.xy += foot * top;
  }
  if (sums.n < 2) return 0;
  const run = sums.n * sums.xx - sums.x ** 2;
  const rise = sums.x * sums.y - sums.n * sums.xy;
  let tilt = 0;
  let leastError = Number.POSITIVE_INFINITY;
  for (let degrees = -45; degrees <= 45; degrees++) {
    const error = Math.abs(rise * cosQ16(degrees) - run * sinQ16(degrees));
    if (error < leastError) [tilt, leastError] = [degrees, error];
  }
  return tilt;
}
