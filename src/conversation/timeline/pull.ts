const edgeTolerance = 1;
const resistance = 0.55;
const longest = 96;
const readyAt = 64;

export type PullEdge = "top" | "bottom";

/** Where a finger has gone down on the list. */
export interface PullStart {
  x: number;
  y: number;
  atTop: boolean;
  atBottom: boolean;
}

export interface Pull {
  edge: PullEdge;
  distance: number;
}

export const isPullReady = ({ distance }: Pull) => distance >= readyAt;

/** A pull begins only where the list cannot scroll any further. */
export function startPull(
  { scrollTop, scrollHeight, clientHeight }: Pick<Element, "scrollTop" | "scrollHeight" | "clientHeight">,
  x: number,
  y: number,
): PullStart | undefined {
  const atTop = scrollTop <= edgeTolerance;
  const atBottom = scrollHeight - scrollTop - clientHeight <= edgeTolerance;
  return atTop || atBottom ? { x, y, atTop, atBottom } : undefined;
}

/** How far the finger has pulled the list beyond its edge; any other movement is none. */
export function measurePull(
  { x, y, atTop, atBottom }: PullStart,
  toX: number,
  toY: number,
): Pull | undefined {
  const down = toY - y;
  const edge = down > 0 && atTop ? "top" : down < 0 && atBottom ? "bottom" : undefined;
  if (edge === undefined || Math.abs(toX - x) > Math.abs(down)) return undefined;
  return { edge, distance: Math.min(longest, Math.abs(down) * resistance) };
}

/** How far the sign of a pull stands from its edge, in pixels downwards; beyond the edge it is out of sight. */
export function placePullIndicator(edge: PullEdge, distance: number, refreshing: boolean): number {
  const offset = refreshing ? 12 : Math.max(-44, distance - 52);
  return edge === "top" ? offset : -offset;
}
