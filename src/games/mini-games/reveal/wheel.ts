import type { MiniGameResult } from "../../../contracts/mini-games";

const fullTurns = 7 * 360;

/** How far the wheel turns until the pointer at its top shows the middle of the first winner's slice. */
export function getWheelRotation({
  participants,
  winners,
}: Pick<MiniGameResult, "participants" | "winners">): number {
  const index = participants.findIndex(({ id }) => id === winners[0]?.id);
  return index === -1 ? fullTurns : fullTurns - ((index + 0.5) * 360) / participants.length;
}

/** The outline of one of `count` slices of a wheel, clockwise from its top. */
export function drawSlice(index: number, count: number, radius: number): string {
  const corner = (edge: number) => {
    const turn = (edge / count) * 2 * Math.PI;
    return `${(radius * Math.sin(turn)).toFixed(2)} ${(-radius * Math.cos(turn)).toFixed(2)}`;
  };
  return `M0 0L${corner(index)}A${radius} ${radius} 0 0 1 ${corner(index + 1)}Z`;
}
