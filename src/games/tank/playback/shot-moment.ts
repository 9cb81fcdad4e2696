import type { TankBattleState, TankHazard, TankPlayer } from "../../../contracts/tank-battle";
import { clamp01 } from "../figures";
import { findFieldAfter, findFieldBefore, impactFeedback } from "./impact-feedback";
import { isShotPlaying, pathTimes } from "./timeline";

/** What can be seen at a moment of a shot's playback. */
export interface ShotMoment {
  /** Ground heights every five columns. */
  terrain: readonly number[];
  players: readonly TankPlayer[];
  hazards: readonly TankHazard[];
  /** The paths that have come to their end, with the milliseconds since then. */
  impacts: readonly { index: number; age: number }[];
}

const settledAfterMs = 250;

function between(from: number, to: number, share: number): number {
  return from + (to - from) * share;
}

/** The field while it settles after one impact: health is lost at once, ground and tanks follow. */
function settle(game: TankBattleState, index: number, age: number): Omit<ShotMoment, "impacts"> | undefined {
  const after = findFieldAfter(game, index);
  if (!after) return undefined;
  const before = findFieldBefore(game, index);
  const { hold } = impactFeedback(game, index);
  const share = clamp01((age - hold) / (settledAfterMs - hold));
  const collapse = 1 - (1 - share) ** 3;
  return {
    terrain: after.terrain.map((height, column) =>
      between(before?.terrain[column] ?? height, height, collapse),
    ),
    players: after.players.map((player) => {
      const from = before?.players.find(({ accountId }) => accountId === player.accountId) ?? player;
      return { ...player, x: between(from.x, player.x, share), y: between(from.y, player.y, share ** 2) };
    }),
    hazards: after.hazards ?? [],
  };
}

/** The field at any moment of the server's clock: before, during and after the last shot. */
export function shotStateAt(game: TankBattleState, time: number, isMotionReduced = false): ShotMoment {
  const { terrain, players, hazards = [] } = game;
  if (isMotionReduced || !isShotPlaying(game, time)) return { terrain, players, hazards, impacts: [] };
  const { shot } = game;
  const impacts = shot.paths.flatMap((_, index) => {
    const age = time - shot.startedAt - pathTimes(shot, index).impact;
    return age < 0 ? [] : [{ index, age }];
  });
  const start = {
    terrain: shot.terrainBefore,
    players: shot.playersBefore,
    hazards: shot.hazardsBefore ?? [],
  };
  const latest = impacts.findLast(({ index }) => findFieldAfter(game, index));
  return { ...start, ...(latest && settle(game, latest.index, latest.age)), impacts };
}
