import type { TankBands, TankBattleState, TankShot } from "../../../contracts/tank-battle";
import { tankBattleConstants } from "../engine/constants";
import { isRulesGame, type RulesGame } from "../engine/game";
import { carveBands } from "../engine/terrain";

// The server resolves a shot at once; everybody then watches it for as long as it lasts. Times are the server's.

const { hz } = tankBattleConstants.world;

export function isShotPlaying(
  game: TankBattleState,
  now: number,
): game is TankBattleState & { shot: TankShot } {
  return game.shot !== null && now < game.shot.startedAt + game.shot.duration;
}

/** When a path's shell leaves and lands, in milliseconds after the shot began. */
export function pathTimes(shot: TankShot, index: number): { launch: number; impact: number } {
  const path = shot.paths[index];
  if (path?.impactTick !== undefined) {
    const { launchTick = 0, impactTick } = path;
    return { launch: (launchTick * 1000) / hz, impact: ((launchTick + impactTick) * 1000) / hz };
  }
  const settling = shot.frames ? 650 : 0;
  const launch = index * 250;
  const impact = launch + Math.max(650, shot.duration - shot.paths.length * 250 - settling);
  return { launch: path?.stage ? impact - 250 : launch, impact };
}

/** The ground after the first shells of the shot have landed; they stand in the order in which they land. */
export function bandsAfterLandings(game: RulesGame, landings: number): TankBands {
  if (!game.shot?.bandsBefore) return game.gdd.bands;
  const bands = [...game.shot.bandsBefore];
  for (const { x, y, radius, beam } of game.shot.stamps?.slice(0, landings) ?? []) {
    if (radius !== 0) carveBands(bands, x, y, radius, beam);
  }
  return bands;
}

/** The ground at a moment of the playback: each crater opens as its shell lands. */
export function bandsAt(game: RulesGame, now: number, isMotionReduced = false): TankBands {
  if (isMotionReduced || !isShotPlaying(game, now)) return game.gdd.bands;
  const { shot } = game;
  const landed = shot.paths.filter((_, index) => now - shot.startedAt >= pathTimes(shot, index).impact);
  return bandsAfterLandings(game, landed.length);
}

/** The wind and the round to show: while a shot plays, those in which it was fired. */
export function hudWindRound(
  game: TankBattleState,
  now: number,
): { wind: number; round: number; turnsRemaining: number } {
  let { wind, round } = game;
  if (isShotPlaying(game, now)) {
    const { status, shot } = game;
    wind = shot.wind ?? wind;
    round = shot.round ?? Math.max(1, status === "playing" ? round - 1 : round);
  }
  return { wind, round, turnsRemaining: isRulesGame(game) || round % 2 === 0 ? 1 : 2 };
}
