import { tankBattleConstants } from "./constants";

// Server and client must come to the same numbers, so shells fly in whole 65,536ths, and sines come from a table.

const { fixedScale } = tankBattleConstants;

/** The sine at every 65,536th of a full turn. */
export const sineTable = new Int32Array(fixedScale).map((_, index) =>
  Math.round(fixedScale * Math.sin((2 * Math.PI * index) / fixedScale)),
);

/** The sine of whole degrees in fixed point. */
export function sinQ16(degrees: number): number {
  const index = Math.trunc((degrees * fixedScale) / 360) % fixedScale;
  return sineTable[(index + fixedScale) % fixedScale] ?? 0;
}

export function cosQ16(degrees: number): number {
  return sinQ16(degrees + 90);
}

export function mulQ16(one: number, other: number): number {
  return Math.trunc((one * other) / fixedScale);
}

/** The largest root whose square a double still holds exactly. */
const greatestRoot = 94_906_265;

/** The root of a whole number, rounded down. */
export function integerSqrt(value: number): number {
  if (value <= 0) return 0;
  const root = Math.min(greatestRoot, Math.floor(Math.sqrt(value)));
  // Just below a large square the root itself is rounded up.
  return root * root > value ? root - 1 : root;
}

export function roundedDistance(dx: number, dy: number): number {
  return integerSqrt(Math.round(dx) ** 2 + Math.round(dy) ** 2);
}
