import type { TankBands, TankDirection, TankPlayer } from "../../../contracts/tank-battle";
import { groundTilt } from "../engine/terrain";
import { pathTimes } from "../playback/timeline";
import { turnInwards } from "../turn-inwards";
import type { Scene } from "./scene";

export interface Aim {
  angle: number;
  direction: TankDirection;
}

interface TankPose extends Aim {
  isMine: boolean;
  isShooter: boolean;
  /** Only its shadow can be seen through the fog. */
  isFogged: boolean;
  isStruck: boolean;
  tilt: number;
  /** How far it has been pushed back by its shot. */
  recoil: number;
  /** How far it has come down while its engine runs, or while it dances. */
  bob: number;
}

const recoilMs = 180;

/** The tilt of the ground under a tank at the moment; the first rules knew nothing of it. */
export function findTilt({ game }: Scene, bands: TankBands, { x, y }: TankPlayer): number {
  return game.gdd.version >= 4 ? groundTilt(bands, x, y + 12) : 0;
}

function findRecoil({ game: { shot }, clock, isMotionReduced }: Scene, tank: TankPlayer): number {
  if (!shot || isMotionReduced || shot.shooterId !== tank.accountId) return 0;
  const sinceLaunch = shot.paths
    .map((path, index) => (path.stage ? -1 : clock - shot.startedAt - pathTimes(shot, index).launch))
    .filter((age) => age >= 0);
  const age = Math.min(...sinceLaunch);
  return age < recoilMs ? 8 * Math.sin((Math.PI * age) / recoilMs) : 0;
}

function findBob({ game, clock, isMotionReduced }: Scene, { accountId, hp }: TankPlayer): number {
  if (isMotionReduced || hp <= 0) return 0;
  const hasWon = game.status === "finished" && game.gdd.winners.includes(accountId);
  return hasWon ? 3 * Math.sin(clock / 140) : 0.6 * Math.sin(clock / 550);
}

/** How a tank stands and aims; `ownAim` is that of the viewer's tank, as long as it has not fired. */
export function poseTank(scene: Scene, bands: TankBands, tank: TankPlayer, ownAim: Aim): TankPose {
  const { game, me, moment, isReplaying } = scene;
  const { shot, gdd, round } = game;
  const isMine = tank.accountId === scene.accountId;
  const isShooter = isReplaying && shot?.shooterId === tank.accountId;
  const direction = turnInwards(game, moment.players, tank);
  const idleAim = isMine ? ownAim : { direction, angle: tank.effects?.angle ?? 30 };
  const shotAim = { direction: shot?.direction ?? 1, angle: shot?.angle ?? 30 };
  const isTeamMate = me !== undefined && me.team === tank.team;
  return {
    ...(isShooter ? shotAim : idleAim),
    isMine,
    isShooter,
    isFogged: gdd.fogUntil > round && !isMine && !isTeamMate,
    isStruck: scene.impacts.some(
      ({ age, feedback }) => age < 160 && feedback.hits.some(({ accountId }) => accountId === tank.accountId),
    ),
    tilt: findTilt(scene, bands, tank),
    recoil: findRecoil(scene, tank),
    bob: findBob(scene, tank),
  };
}
