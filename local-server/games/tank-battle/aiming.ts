import type { TankAmmo, TankPlayer } from "../../../src/contracts/tank-battle";
import { runFlight, type TankAim } from "../../../src/games/tank/engine/flight";
import { isAlive, isLocked, type RulesGame } from "../../../src/games/tank/engine/game";
import { weaponStats } from "../../../src/games/tank/engine/tank-kinds";

export interface Plan {
  aim: TankAim;
  /** About what the shot takes from the others, less what it costs the tank and its friends. */
  gain: number;
}

/** Judges a shot by where its middle shell lands; a miss is the worse, the farther it is. */
function judge(game: RulesGame, tank: TankPlayer, aim: TankAim): Plan {
  const { impact } = runFlight(game, tank, aim);
  if (!impact) return { aim, gain: Number.NEGATIVE_INFINITY };
  const { damage, pellets, radius } = weaponStats(tank.tank, aim.ammo, tank.hp, game.snow);
  let gain = 0;
  let miss = Number.POSITIVE_INFINITY;
  for (const other of game.players.filter(isAlive)) {
    const distance = Math.hypot(other.x - impact.x, other.y - 12 - impact.y);
    const hurt = (damage * pellets * Math.max(0, radius - distance)) / radius;
    const isFriend = other.team === tank.team;
    gain += isFriend ? -2 * hurt : hurt;
    if (!isFriend) miss = Math.min(miss, distance);
  }
  return { aim, gain: gain - miss / 100 };
}

function best(plans: readonly Plan[]): Plan {
  return plans.reduce((one, other) => (other.gain > one.gain ? other : one));
}

/** The numbers from one to another, both included, in steps of about this size. */
function range(from: number, to: number, step: number): number[] {
  const count = Math.max(1, Math.ceil((to - from) / step));
  return Array.from({ length: count + 1 }, (_, index) => Math.round(from + ((to - from) * index) / count));
}

/** Finds a good shot by trying: first far and wide, then around the best of those. */
export function planShot(game: RulesGame, tank: TankPlayer): Plan {
  const { effects = {} } = tank;
  const others = game.players.filter((other) => isAlive(other) && other.team !== tank.team);
  const distances = others.map(({ x }) => x - tank.x);
  const nearest = distances.reduce((one, other) => (Math.abs(other) < Math.abs(one) ? other : one), 9999);
  const tries = (ammo: TankAmmo, angles: number[], powers: number[]) =>
    angles.flatMap((angle) =>
      powers.map((power) =>
        judge(game, tank, { angle, power, ammo, direction: nearest < 0 ? -1 : 1, item: null }),
      ),
    );
  const isAngleLocked = isLocked(game, tank, "lockAngle");
  const isPowerLocked = isLocked(game, tank, "lockPower");
  const { minAngle, maxAngle } = weaponStats(tank.tank, "basic");
  const angles = isAngleLocked ? [effects.angle ?? minAngle] : range(minAngle, maxAngle, 12);
  const powers = isPowerLocked ? [effects.power ?? 50] : range(16, 100, 6);
  const { aim, gain } = best([...tries("basic", angles, powers), ...tries("special", angles, powers)]);
  if (isPowerLocked) return { aim, gain };
  const around = range(Math.max(1, aim.power - 5), Math.min(100, aim.power + 5), 1);
  return best(tries(aim.ammo, [aim.angle], around));
}
