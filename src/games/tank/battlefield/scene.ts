import type { TankPlayer, TankPoint, TankShotPath } from "../../../contracts/tank-battle";
import type { RulesGame } from "../engine/game";
import { type FlyingShell, findFlyingShells } from "../playback/flying-shells";
import { type ImpactFeedback, impactFeedback } from "../playback/impact-feedback";
import { type ShotMoment, shotStateAt } from "../playback/shot-moment";
import { hudWindRound, isShotPlaying, pathTimes } from "../playback/timeline";

export interface SeenImpact {
  index: number;
  /** Milliseconds since then. */
  age: number;
  path: TankShotPath;
  feedback: ImpactFeedback;
}

/** All there is to see of a battle at one moment. */
export interface Scene {
  game: RulesGame;
  /** The viewer; a spectator has no tank. */
  accountId: string;
  /** The server's time. */
  clock: number;
  isMotionReduced: boolean;
  /** A shot is on its way; then its record tells what the weather and the field were like. */
  isReplaying: boolean;
  moment: ShotMoment;
  shells: readonly FlyingShell[];
  impacts: readonly SeenImpact[];
  me: TankPlayer | undefined;
  wind: number;
  round: number;
}

export function sceneAt(game: RulesGame, accountId: string, clock: number, isMotionReduced: boolean): Scene {
  const moment = shotStateAt(game, clock, isMotionReduced);
  const isReplaying = !isMotionReduced && isShotPlaying(game, clock);
  return {
    game,
    accountId,
    clock,
    isMotionReduced,
    isReplaying,
    moment,
    shells: game.shot && isReplaying ? findFlyingShells(game.shot, clock - game.shot.startedAt) : [],
    impacts: moment.impacts.flatMap((impact) => {
      const path = game.shot?.paths[impact.index];
      return path ? [{ ...impact, path, feedback: impactFeedback(game, impact.index) }] : [];
    }),
    me: moment.players.find((player) => player.accountId === accountId),
    ...hudWindRound(game, clock),
  };
}

/** What the camera looks at: the shell, then what it has hit, then the tank whose turn it is. */
function findSight(game: RulesGame, accountId: string, clock: number, isMotionReduced: boolean): TankPoint {
  const own = game.players.find((player) => player.accountId === accountId);
  const elsewhere = own ?? { x: game.gdd.bands.length / 2, y: 800 };
  const onField = (tank: TankPlayer | undefined) => (tank && tank.x >= 0 ? tank : elsewhere);
  if (isMotionReduced || !isShotPlaying(game, clock)) return onField(game.players[game.turn]);

  const { shot } = game;
  const elapsed = clock - shot.startedAt;
  const [shell] = findFlyingShells(shot, elapsed);
  if (shell) return shell;
  const landed = shot.paths.findLast((_, index) => elapsed >= pathTimes(shot, index).impact);
  const landing = landed?.impact ?? landed?.points.at(-1);
  return landing ?? onField(shot.playersBefore.find((player) => player.accountId === shot.shooterId));
}

const glideMs = 320;
const glideSteps = 8;

/**
 * Where the camera looks. It glides where its aim jumps: this is the middle of what there was to look at in the last
 * moments.
 */
export function followSight(
  game: RulesGame,
  accountId: string,
  clock: number,
  isMotionReduced: boolean,
): TankPoint {
  const sum = { x: 0, y: 0 };
  for (let step = 0; step < glideSteps; step++) {
    const { x, y } = findSight(game, accountId, clock - (step * glideMs) / glideSteps, isMotionReduced);
    sum.x += x;
    sum.y += y;
  }
  return { x: sum.x / glideSteps, y: sum.y / glideSteps };
}
