import type { TankBattleState, TankDirection, TankPlayer } from "../../../contracts/tank-battle";
import { type ImpactFeedback, impactFeedback } from "../playback/impact-feedback";
import { type ShotMoment, shotStateAt } from "../playback/shot-moment";
import { pathTimes } from "../playback/timeline";
import { turnInwards } from "../turn-inwards";

/** How long an impact can be seen. */
export const impactMs = 900;

interface EarlierImpact {
  index: number;
  /** Milliseconds since then. */
  age: number;
  feedback: ImpactFeedback;
}

/** All there is to see of a battle on the earlier board at one moment. */
export interface EarlierScene {
  game: TankBattleState;
  /** The viewer, and how they aim. */
  accountId: string;
  angle: number;
  direction: TankDirection;
  /** Since the last shot. */
  elapsed: number;
  isReplaying: boolean;
  isMotionReduced: boolean;
  /** How high the view is, in the units of the field. */
  viewHeight: number;
  moment: ShotMoment;
  impacts: readonly EarlierImpact[];
}

type Given = Pick<
  EarlierScene,
  "game" | "accountId" | "angle" | "direction" | "isMotionReduced" | "viewHeight"
>;

export function earlierSceneAt(given: Given, clock: number): EarlierScene {
  const { game, isMotionReduced } = given;
  const { shot } = game;
  const elapsed = shot ? clock - shot.startedAt : 0;
  const moment = shotStateAt(game, clock, isMotionReduced);
  return {
    ...given,
    elapsed,
    isReplaying: shot !== null && elapsed >= 0 && elapsed < shot.duration && !isMotionReduced,
    moment,
    impacts: moment.impacts
      .filter(({ index, age }) => age < impactMs && shot?.paths[index]?.impact)
      .map((impact) => ({ ...impact, feedback: impactFeedback(game, impact.index) })),
  };
}

/** The impact that shakes the field most at this moment. */
export function findStrongest(impacts: readonly EarlierImpact[]): EarlierImpact | undefined {
  const force = ({ age, feedback }: EarlierImpact) => feedback.strength * Math.max(0, 1 - age / 340) ** 2;
  return impacts.reduce<EarlierImpact | undefined>(
    (strongest, impact) => (strongest && force(strongest) >= force(impact) ? strongest : impact),
    undefined,
  );
}

interface SeenHit {
  age: number;
  direction: number;
  damage: number;
  killed: boolean;
  beforeHp: number;
}

/** What has hit a tank in the last moments, in the order in which it landed. */
export function findHits({ impacts }: EarlierScene, { accountId }: TankPlayer): SeenHit[] {
  return impacts.flatMap(({ age, feedback: { hits, direction } }) =>
    hits.filter((hit) => hit.accountId === accountId).map((hit) => ({ ...hit, age, direction })),
  );
}

interface EarlierPose {
  angle: number;
  direction: TankDirection;
  /** How far its own shot has pushed it back, up to 1. */
  recoil: number;
}

const restingAngle = 35;
const recoilMs = 280;

function findRecoil({ game: { shot }, elapsed }: EarlierScene): number {
  if (!shot || shot.teleport) return 0;
  const sinceLaunch = shot.paths
    .map((path, index) => (path.stage ? -1 : elapsed - pathTimes(shot, index).launch))
    .filter((age) => age >= 0);
  return Math.max(0, 1 - Math.min(...sinceLaunch) / recoilMs) ** 2;
}

export function poseEarlierTank(scene: EarlierScene, tank: TankPlayer): EarlierPose {
  const { accountId } = tank;
  const { game, isReplaying, angle, direction } = scene;
  if (isReplaying && game.shot?.shooterId === accountId) {
    return {
      angle: game.shot.angle ?? restingAngle,
      direction: game.shot.direction ?? direction,
      recoil: findRecoil(scene),
    };
  }
  if (accountId === scene.accountId) return { angle, direction, recoil: 0 };
  return { angle: restingAngle, direction: turnInwards(game, game.players, tank), recoil: 0 };
}
