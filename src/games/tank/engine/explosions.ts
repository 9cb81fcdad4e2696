/*
 * Works out what blasts, mines and falls do to tanks and ground, directly on the given game.
 * `explodeAt` hurts the living tanks in reach, leaves a hazard, carves the crater, and then lets
 * tanks settle and mines go off; that order matters, because a tank that falls may land on a mine.
 * Moving a tank uses the same settling and mines. Damage is counted in tenths of a point, and `hp`
 * keeps one decimal.
 */
import type {
  TankAmmo,
  TankHazard,
  TankPlayer,
  TankStamp,
  TankWeaponEffect,
} from "../../../contracts/tank-battle";
import { tankBattleConstants } from "./constants";
import { roundedDistance } from "./fixed-point";
import { aimRow, clearEffects, isAlive, type RulesGame } from "./game";
import { type TankKind, tankKinds, weaponStats } from "./tank-kinds";
import type { TankBurst, TankWeapon } from "./tank-weapons";
import { carveBands, findLanding, surfaceAt, updateTerrainHeights } from "./terrain";

const { ampPercent, maxMineDamage, world } = tankBattleConstants;

/** What a shell of an item has in place of the weapon's own. */
export type TankCharge = Pick<TankWeapon, "damage" | "radius" | "effect">;

export interface Explosion {
  /** As the tank was when it fired. */
  shooter: TankPlayer;
  ammo: TankAmmo;
  x: number;
  y: number;
  isAmplified: boolean;
  burst?: TankBurst;
  charge?: TankCharge;
}

export function applyDamage(tank: TankPlayer, tenths: number): void {
  // Counts in whole tenths to keep decimal errors out: 50.3 less 137.6 tenths is 503 - 137 = 366,
  // so 36.6.
  tank.hp = Math.max(0, Math.round(tank.hp * 10) - Math.floor(tenths)) / 10;
  if (tenths > 0) clearEffects(tank, "invisible");
}

function familyOf({ role }: TankKind): string | undefined {
  return role.split(" ")[0];
}

/** How much one family of tanks hurts another, in percent. */
function familyFactor(shooter: TankPlayer, target: TankPlayer): number {
  const [from, to] = [tankKinds[shooter.tank], tankKinds[target.tank]];
  // Comes before the family test, so a super target has its own numbers whoever fires.
  if (target.tank === "super") return from.role === "고전" ? 88 : 80;
  if (familyOf(from) === familyOf(to)) return 80;
  return from.role === "고전" && to.role === "미래" ? 110 : 100;
}

/** What a blast takes from a tank, in tenths. The product needs more digits than a number holds. */
function blastDamage(
  game: RulesGame,
  { shooter, isAmplified }: Explosion,
  { damage, radius, effect }: TankCharge,
  target: TankPlayer,
  distance: number,
): number {
  const { version, options } = game.gdd;
  // A shooter is no friend to itself and takes the full blast of its own shell.
  const isFriend = target.team === shooter.team && target.accountId !== shooter.accountId;
  // All must be whole numbers, since `BigInt` throws on a fraction. Damage 20 at distance 10 in a
  // radius of 45 against armor 30, with the other percentages at 100, gives 200 * 35 / 45 * 120 /
  // 150, cut to 124 tenths.
  const factors = [
    Math.round(damage * 10),
    radius - distance,
    version <= 2 && distance < 8 ? 115 : 100,
    isAmplified ? ampPercent : 100,
    familyFactor(shooter, target),
    isFriend ? options.friendlyFire : 100,
    120,
    effect === "mine" ? 35 : 100,
  ];
  // 100,000,000 takes back the four percentages in the middle, and the last 100 that of the mine.
  // Dividing once at the end rounds down once.
  const divisors = [radius, 100_000_000, 120 + tankKinds[target.tank].armor, 100];
  const multiply = (product: bigint, factor: number) => product * BigInt(factor);
  const tenths = Number(factors.reduce(multiply, 1n) / divisors.reduce(multiply, 1n));
  // Under the first rules a blast within reach costs at least one tenth, even with friendly fire
  // at 0.
  return version <= 2 ? Math.max(1, tenths) : tenths;
}

function craterRadius(game: RulesGame, { ammo, charge }: Explosion, weapon: TankWeapon): number {
  const { version } = game.gdd;
  const radius = Math.round(weapon.terrainRadius ?? Math.round(weapon.radius) * weapon.terrain);
  if (charge || version < 5) return radius;
  // A radius of 31 becomes 78 with basic ammo, and 55 in version 6; both steps round.
  const grown = Math.round(radius * (ammo === "special" ? 1.65 : 2.5));
  return version === 6 ? Math.round(grown * 0.7) : grown;
}

const remains: Partial<Record<TankWeaponEffect, Pick<TankHazard, "kind" | "radius" | "damage">>> = {
  flame: { kind: "flame", radius: 28, damage: 1.8 },
  gas: { kind: "gas", radius: 36, damage: 2.2 },
  mine: { kind: "mine", radius: 30, damage: 32 },
};

function leaveHazard(game: RulesGame, { shooter, x, y }: Explosion, effect: TankWeaponEffect): void {
  const left = remains[effect];
  if (!left || (game.snow && left.kind !== "mine")) return;
  const { id, revision, round, hazards = [] } = game;
  // Armed from the next revision on, so the action that lays a mine cannot set it off.
  const hazard: TankHazard = {
    id: `${id}:${revision}:hazard:${hazards.length}`,
    ...left,
    armedRevision: revision + 1,
    x,
    y: surfaceAt(game, x, y),
    ownerId: shooter.accountId,
    expiresRound: left.kind === "mine" ? 999 : round + 4,
  };
  // A new list, since saved frames may hold the old one; beyond 36 the oldest go.
  game.hazards = [...hazards, hazard].slice(-36);
}

/** Lets a shell go off: it hurts the tanks around, leaves what it carries and tears the ground open under them. */
export function explodeAt(game: RulesGame, explosion: Explosion): TankStamp {
  const { shooter, ammo, x, y, burst, charge } = explosion;
  // Later spreads win: a burst overrides the weapon, and an item's charge overrides both.
  const weapon = { ...weaponStats(shooter.tank, ammo, shooter.hp, game.snow), ...burst, ...charge };
  const { effect, damage } = weapon;
  const radius = Math.round(weapon.radius);
  const isBeam = effect === "ion";
  for (const tank of game.players.filter(isAlive)) {
    const below = aimRow(game, tank) - y;
    // A beam reaches all the way up: a tank above the impact counts as level with it, so just its
    // sideways distance matters.
    const distance = roundedDistance(tank.x - x, isBeam ? Math.max(0, below) : below);
    if (distance >= radius) continue;
    applyDamage(tank, blastDamage(game, explosion, { damage, radius, effect }, tank, distance));
    if (effect === "poison" || effect === "root") tank.poisoned = true;
  }
  leaveHazard(game, explosion, effect);
  const crater = craterRadius(game, explosion, weapon);
  if (crater > 0) carveBands(game.gdd.bands, x, y, crater, isBeam);
  settleTanks(game);
  triggerMines(game);
  return { x, y, radius: crater, ...(isBeam && { beam: true }) };
}

/** Lets every tank fall onto the ground that is left to it. */
export function settleTanks(game: RulesGame): void {
  const { bands } = game.gdd;
  for (const tank of game.players.filter(isAlive)) {
    const ground = findLanding(bands, tank.x, tank.y + 12);
    if (tank.x < 0 || tank.x >= bands.length || ground >= world.water) {
      tank.hp = 0;
      tank.y = world.water;
      continue;
    }
    const fall = ground - (tank.y + 12);
    // A drop of one row is free. 30 rows would give 24 tenths and are raised to 40; 100 rows cost
    // 80.
    if (fall > 1) applyDamage(tank, Math.max(40, Math.floor((fall * 8) / 10)));
    tank.y = ground - 12;
  }
  updateTerrainHeights(game);
}

/** How far a tank stands from something on the ground. */
export function distanceOnGround(tank: TankPlayer, { x, y }: TankHazard): number {
  return roundedDistance(tank.x - x, tank.y + 12 - y);
}

function blowMine(game: RulesGame, mine: TankHazard): void {
  for (const tank of game.players) {
    const { armor, hover } = tankKinds[tank.tank];
    const distance = distanceOnGround(tank, mine);
    if (!isAlive(tank) || hover || distance >= mine.radius) continue;
    const force = (mine.damage * 10 * (mine.radius - distance)) / mine.radius;
    // Reaches 700 tenths at most, which a digger or a super then halves to 350.
    const tenths = Math.min(maxMineDamage, Math.floor((force * armor) / 100));
    const isHardened = tank.tank === "digger" || tank.tank === "super";
    applyDamage(tank, isHardened ? Math.floor(tenths / 2) : tenths);
  }
}

/** Sets off the mines that tanks stand on. One that was laid just now sleeps until the next change. */
export function triggerMines(game: RulesGame): void {
  game.hazards = game.hazards?.flatMap((hazard) => {
    if (hazard.kind !== "mine" || (hazard.armedRevision ?? 0) > game.revision) return hazard;
    // The mine sinks with ground that was shot away beneath it.
    const mine = { ...hazard, y: surfaceAt(game, hazard.x, hazard.y) };
    // Who laid the mine does not matter: its owner sets it off as well.
    const isTouched = game.players.some(
      (tank) => isAlive(tank) && !tankKinds[tank.tank].hover && distanceOnGround(tank, mine) <= 4,
    );
    if (!isTouched) return mine;
    blowMine(game, mine);
    return [];
  });
}

/** Gives a tank the crates within its reach, as far as it has room for them. */
export function collectSupplies(game: RulesGame, tank: TankPlayer): void {
  game.gdd.supplies = game.gdd.supplies.filter(({ x, item }) => {
    // Read anew for each crate, so with two items and two crates in reach the second crate stays.
    const { inventory = [] } = tank;
    if (Math.abs(x - tank.x) > 24 || inventory.length >= 3) return true;
    tank.inventory = [...inventory, item];
    return false;
  });
}
