import type {
  TankAmmo,
  TankDirection,
  TankItemId,
  TankPlayer,
  TankPoint,
  TankShotPath,
} from "../../../contracts/tank-battle";
import { tankBattleConstants } from "./constants";
import { cosQ16, integerSqrt, mulQ16, roundedDistance, sinQ16 } from "./fixed-point";
import { aimRow, isAlive, type RulesGame } from "./game";
import { weaponStats } from "./tank-kinds";
import { groundTilt, isSolid } from "./terrain";

const { fixedScale, gravityQ, windQ, world } = tankBattleConstants;

/** How a tank shoots: whole degrees above the horizontal, power up to 100, and what rides on the shell. */
export interface TankAim {
  angle: number;
  power: number;
  direction: TankDirection;
  ammo: TankAmmo;
  item: TankItemId | null;
}

/** Position and speed in fixed point; rows grow downwards. */
interface Shell {
  x: number;
  y: number;
  vx: number;
  vy: number;
}

/** How a flight ends: null when the shell has left the field. */
interface FlightEnd {
  impact: TankPoint | null;
  shieldId?: string;
}

const maxTicks = 720;
const barrelLength = 23;
/** Until then a shell passes through the tank that fires it. */
const ownTankTick = 9;
const shieldReach = 40;
const hitReach = 15;
const pillarReach = 18;
const tornadoReach = 40;
const tornadoTicks = 16;

function toPoint({ x, y }: Pick<Shell, "x" | "y">): TankPoint {
  return { x: Math.trunc(x / fixedScale), y: Math.trunc(y / fixedScale) };
}

function launch(shooter: TankPlayer, { angle, direction }: TankAim, tilt: number, speed: number): Shell {
  const barrel = Math.round(angle) + direction * tilt;
  const [sine, cosine] = [sinQ16(barrel), cosQ16(barrel)];
  const [pivot, length] = [12 * fixedScale, barrelLength * fixedScale];
  return {
    x: Math.round(shooter.x) * fixedScale + mulQ16(sinQ16(tilt), pivot) + mulQ16(cosine, length) * direction,
    y: Math.round(shooter.y) * fixedScale + mulQ16(cosQ16(tilt), pivot) - pivot - mulQ16(sine, length),
    vx: mulQ16(cosine, speed) * direction,
    vy: -mulQ16(sine, speed),
  };
}

/** The way of a shell through the tornado, which catches it up to three times and throws it out again. */
class TornadoRide {
  captures = 0;
  #ticksLeft = 0;
  #phase = 0;
  #isInside = false;

  /** Carries the shell on by one tick if it is caught; tells whether that was all that moves it. */
  carry(shell: Shell, tornadoX: number, direction: TankDirection): boolean {
    const isInside = Math.abs(toPoint(shell).x - tornadoX) <= tornadoReach;
    if (isInside && !this.#isInside && this.captures < 3) {
      this.captures++;
      this.#ticksLeft = tornadoTicks;
      this.#phase = 0;
    }
    this.#isInside = isInside;
    if (this.#ticksLeft === 0) return false;

    shell.x = tornadoX * fixedScale + mulQ16(cosQ16(this.#phase), tornadoReach * fixedScale);
    shell.y -= Math.trunc((42 * fixedScale) / 10);
    this.#phase += 18;
    this.#ticksLeft--;
    if (this.#ticksLeft > 0) return true;
    shell.vx = direction * 3 * fixedScale;
    shell.vy = (this.captures === 3 ? 3 : -2) * fixedScale;
    return false;
  }
}

function findTarget(game: RulesGame, shooter: TankPlayer, shell: Shell): TankPlayer | undefined {
  const { homingCorpses, homingFriends } = game.gdd.options;
  const { x, y } = toPoint(shell);
  let target: TankPlayer | undefined;
  let leastDistance = Number.POSITIVE_INFINITY;
  for (const tank of game.players) {
    if (tank.accountId === shooter.accountId) continue;
    if (!isAlive(tank) && !homingCorpses) continue;
    if (tank.team === shooter.team && !homingFriends) continue;
    const distance = roundedDistance(tank.x - x, aimRow(game, tank) - y);
    if (distance < leastDistance) [target, leastDistance] = [tank, distance];
  }
  return target;
}

/** Turns a falling shell by up to six degrees towards a point, and draws its speed towards that of its launch. */
function steer(shell: Shell, { x, y }: TankPoint, launchSpeed: number): void {
  const [dx, dy] = [x * fixedScale - shell.x, y * fixedScale - shell.y];
  let best = { vx: 0, vy: 0 };
  let bestFit = Number.NEGATIVE_INFINITY;
  for (let degrees = -6; degrees <= 6; degrees++) {
    const [sine, cosine] = [sinQ16(degrees), cosQ16(degrees)];
    const vx = mulQ16(shell.vx, cosine) - mulQ16(shell.vy, sine);
    const vy = mulQ16(shell.vx, sine) + mulQ16(shell.vy, cosine);
    const fit = vx * dx + vy * dy;
    if (fit > bestFit) [best, bestFit] = [{ vx, vy }, fit];
  }
  const speed = Math.max(1, integerSqrt(best.vx ** 2 + best.vy ** 2));
  const newSpeed = speed + Math.trunc(((launchSpeed - speed) * 8) / 100);
  shell.vx = Math.trunc((best.vx * newSpeed) / speed);
  shell.vy = Math.trunc((best.vy * newSpeed) / speed);
}

/** The point of the shell's last movement that is closest to the tank that it hit. */
function projectHit(
  game: RulesGame,
  tank: TankPlayer,
  from: Shell,
  to: Shell,
  current: TankPoint,
): TankPoint {
  const [tankX, tankY] = [Math.round(tank.x), Math.round(aimRow(game, tank))];
  if (game.gdd.version < 3) return { x: tankX, y: tankY };
  // These products need more digits than a number holds.
  const [dx, dy] = [BigInt(to.x - from.x), BigInt(to.y - from.y)];
  const length = dx * dx + dy * dy;
  if (length === 0n) return current;
  const along = BigInt(tankX * fixedScale - from.x) * dx + BigInt(tankY * fixedScale - from.y) * dy;
  return {
    x: Math.round((from.x + Number((dx * along) / length)) / fixedScale),
    y: Math.round((from.y + Number((dy * along) / length)) / fixedScale),
  };
}

/** Follows one tick's movement in steps of at most four units to the first thing that ends the flight. */
function findEnd(
  game: RulesGame,
  touchable: readonly TankPlayer[],
  from: Shell,
  to: Shell,
): FlightEnd | undefined {
  const { bands } = game.gdd;
  const [dx, dy] = [to.x - from.x, to.y - from.y];
  const steps = Math.max(1, Math.ceil(Math.max(Math.abs(dx), Math.abs(dy)) / (4 * fixedScale)));
  for (let step = 1; step <= steps; step++) {
    const point = toPoint({
      x: from.x + Math.trunc((dx * step) / steps),
      y: from.y + Math.trunc((dy * step) / steps),
    });
    const shielded = touchable.find(
      (tank) => tank.effects?.shield && roundedDistance(tank.x - point.x, tank.y - point.y) <= shieldReach,
    );
    if (shielded) return { impact: point, shieldId: shielded.accountId };
    const hit = touchable.find(
      (tank) => roundedDistance(tank.x - point.x, aimRow(game, tank) - point.y) < hitReach,
    );
    if (hit) return { impact: projectHit(game, hit, from, to, point) };
    if (isSolid(bands, point.x, point.y)) return { impact: point };
    if (point.x < 0 || point.x >= bands.length || point.y >= world.height) return { impact: null };
  }
}

/** How the ground leans the tank; the first rules knew nothing of it. */
export function tiltOf(game: RulesGame, tank: TankPlayer): number {
  return game.gdd.version >= 4 ? groundTilt(game.gdd.bands, tank.x, tank.y + 12) : 0;
}

/**
 * Flies one shell, tick by tick: it stops after each, and returns the path when the shell has come to its end.
 * It looks at the field as that is at every tick, and changes nothing.
 */
export function* flyProjectile(
  game: RulesGame,
  shooter: TankPlayer,
  aim: TankAim,
  tilt: number,
): Generator<void, TankShotPath> {
  const { radius, effect, muzzleK } = weaponStats(shooter.tank, aim.ammo, shooter.hp, game.snow);
  const power = Math.round(aim.power);
  const speed = Math.trunc((power * Math.round(muzzleK * 1000) * fixedScale) / 1000);
  const shell = launch(shooter, aim, tilt, speed);
  const ride = new TornadoRide();
  let boostIndex = aim.item === "powerUp" || aim.item === "tornadoPass" ? 0 : null;
  let lastPoint = toPoint(shell);
  const points = [lastPoint];

  if (power === 0) {
    const underfoot = { x: shooter.x, y: shooter.y + 12 };
    return { points: [underfoot], impact: underfoot, radius, boostIndex, effect, ticks: 1, captures: 0 };
  }

  for (let tick = 0; ; tick++) {
    const from = { ...shell };
    const { tornado, pillars } = game.gdd;
    const isCarried =
      tornado !== null && aim.item !== "tornadoPass" && ride.carry(shell, tornado.x, aim.direction);
    if (!isCarried) {
      const isHoming = effect === "homing" && aim.item !== "teleport" && shell.vy > 0;
      const target = isHoming ? findTarget(game, shooter, shell) : undefined;
      if (target) {
        steer(shell, { x: Math.round(target.x), y: Math.round(aimRow(game, target)) }, speed);
      }
      shell.vx += game.wind * windQ;
      shell.vy += gravityQ;
      shell.x += shell.vx;
      shell.y += shell.vy;
    }
    if (shell.y < -world.height * fixedScale) {
      shell.y = -world.height * fixedScale;
      shell.vy = 2 * fixedScale;
    }

    const point = toPoint(shell);
    const [left, right] = [Math.min(point.x, lastPoint.x), Math.max(point.x, lastPoint.x)];
    const passesPillar = pillars.some(({ x }) => left <= x + pillarReach && right >= x - pillarReach);
    if (boostIndex === null && aim.item !== "teleport" && passesPillar) boostIndex = points.length;
    if (tick % 4 === 0) {
      lastPoint = point;
      points.push(point);
    }

    const touchable = game.players.filter(
      (tank) => isAlive(tank) && (tick >= ownTankTick || tank.accountId !== shooter.accountId),
    );
    const ticks = tick + 1;
    const end = findEnd(game, touchable, from, shell) ?? (ticks === maxTicks ? { impact: null } : undefined);
    if (end) {
      points.push(end.impact ?? toPoint(shell));
      return {
        ...end,
        points: points.slice(0, 200),
        radius,
        boostIndex,
        effect,
        ticks,
        captures: ride.captures,
      };
    }
    yield;
  }
}

/** Flies one shell to its end, over the field as it is now. */
export function runFlight(game: RulesGame, shooter: TankPlayer, aim: TankAim): TankShotPath {
  const flight = flyProjectile(game, shooter, aim, tiltOf(game, shooter));
  let step = flight.next();
  while (!step.done) step = flight.next();
  return step.value;
}
