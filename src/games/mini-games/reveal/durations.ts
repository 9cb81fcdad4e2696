import type { MiniGameKind } from "../../../contracts/mini-games";

/** How long a result keeps people waiting. The ladder is its own suspense. */
const revealDurations: Readonly<Record<MiniGameKind, number>> = {
  ladder: 0,
  winner_picker: 2400,
  wheel: 3400,
  team_split: 2100,
  order_picker: 2100,
  fortune_cookie: 2300,
};

export function getRevealDuration(kind: MiniGameKind, isMotionReduced: boolean): number {
  return isMotionReduced ? 0 : revealDurations[kind];
}
