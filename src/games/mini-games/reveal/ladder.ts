/*
 * Turns a ladder into coordinates and SVG paths. LadderPlan places lanes and rows, traceLadder
 * walks down from one lane, and traceWinners does so for each winner and adds the lane of the
 * prize.
 */
import type { LadderResult, MiniGameResult } from "../../../contracts/mini-games";

const [firstLane, laneGap] = [54, 88];
const [top, bottom] = [46, 220];

/** Where the lanes and rows of a ladder stand. */
export class LadderPlan {
  readonly width: number;
  readonly top = top;
  readonly bottom = bottom;

  constructor(
    readonly laneCount: number,
    private readonly rowCount: number,
  ) {
    // Five lanes would need 460 and get 520; seven get 636.
    this.width = Math.max(520, 2 * firstLane + (laneCount - 1) * laneGap);
  }

  x(lane: number): number {
    // Spreads the lanes over the full width; needs at least two, or it divides by zero.
    return firstLane + (lane * (this.width - 2 * firstLane)) / (this.laneCount - 1);
  }

  y(row: number): number {
    // The extra gap keeps rungs off both ends: row 0 of 3 lies at 89.5.
    return top + ((row + 1) * (bottom - top)) / (this.rowCount + 1);
  }
}

interface LadderPath {
  outline: string;
  /** Where it ends. */
  lane: number;
}

/** Climbs down from a lane and crosses every rung on the way. */
export function traceLadder(plan: LadderPlan, { rungs, rowCount }: LadderResult, start: number): LadderPath {
  const hasRung = (row: number, lane: number) => rungs.some((rung) => rung.row === row && rung.lane === lane);
  let lane = start;
  let outline = `M${plan.x(lane)} ${plan.top}`;
  for (let row = 0; row < rowCount; row++) {
    // A rung bears the number of its left lane, so one at `lane - 1` leads left.
    const step = hasRung(row, lane) ? 1 : hasRung(row, lane - 1) ? -1 : 0;
    if (step === 0) continue;
    lane += step;
    outline += `V${plan.y(row)}H${plan.x(lane)}`;
  }
  return { outline: `${outline}V${plan.bottom}`, lane };
}

/** The way of each winner, and the lane where the prize waits. */
export function traceWinners(
  plan: LadderPlan,
  ladder: LadderResult,
  { participants, winners }: Pick<MiniGameResult, "participants" | "winners">,
): { outline: string; goal: number }[] {
  const { winningLane, winningLanes = [] } = ladder;
  // The list takes precedence over the single lane.
  const goals = winningLanes.length > 0 ? winningLanes : [winningLane];
  return winners.map(({ id }, index) => {
    // A winner missing from the participants starts at lane 0.
    const start = Math.max(
      0,
      participants.findIndex((participant) => participant.id === id),
    );
    const { outline, lane } = traceLadder(plan, ladder, start);
    // Winners beyond the known goals get the lane where their way ends.
    return { outline, goal: goals[index] ?? lane };
  });
}
