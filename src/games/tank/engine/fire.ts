/*
 * Turns a fire action into a finished shot. `resolveFire` checks the aim, saves how the field
 * looks, and runs a `Barrage` that changes the game at once; the saved state and the barrage's
 * lists go into `game.shot`, from which the flight can be shown while the next turn waits. The
 * check stands first because it throws, and by then nothing may have changed.
 */
import type { TankAction, TankPlayer } from "../../../contracts/tank-battle";
import { Barrage } from "./barrage";
import { tankBattleConstants } from "./constants";
import type { TankAim } from "./flight";
import { copyPlayers, isLocked, type RulesGame, setEffects, TankRefusal } from "./game";
import { consumeItem } from "./instant-items";
import { tankItems } from "./tank-items";
import { weaponStats } from "./tank-kinds";
import { advanceTurn } from "./turns";

const { doubleDelay, doubleSpecialDelay, world } = tankBattleConstants;

function checkAim(game: RulesGame, shooter: TankPlayer, { angle, power, item, ammo }: TankAim): void {
  const { minAngle, maxAngle } = weaponStats(shooter.tank, ammo);
  if (angle < minAngle || angle > maxAngle) throw new TankRefusal("허용 사각 밖입니다.");
  // A lock demands the angle or power of the last shot, as `resolveFire` stores them; where none
  // is stored, it is the lowest angle and a power of 50.
  const { angle: lockedAngle = minAngle, power: lockedPower = 50 } = shooter.effects ?? {};
  if (isLocked(game, shooter, "lockAngle") && angle !== lockedAngle) {
    throw new TankRefusal(`각도가 ${lockedAngle}도로 고정되었습니다.`);
  }
  if (isLocked(game, shooter, "lockPower") && power !== lockedPower) {
    throw new TankRefusal(`파워가 ${lockedPower}으로 고정되었습니다.`);
  }
  if (item && (tankItems[item].instant || !shooter.inventory?.includes(item))) {
    throw new TankRefusal("발사 아이템을 확인해 주세요.");
  }
  if (item === "gasShot" && game.snow) {
    throw new TankRefusal("눈이 오는 동안 독구름탄은 사용할 수 없습니다.");
  }
}

/** How long it takes to play a shot back, in milliseconds. */
function playbackLength({ gdd }: RulesGame, lastTick: number): number {
  const flying = Math.ceil((lastTick * 1000) / world.hz);
  // 90 ticks take 1500 ms and last 2500 with the pause after them; the first rules add just 500
  // and stop at 13 seconds.
  return gdd.version === 1 ? Math.min(13_000, flying + 500) : flying + 1000;
}

/** Fires a whole shot, with all that comes of it, and ends the turn. */
export function resolveFire(
  game: RulesGame,
  shooter: TankPlayer,
  action: Extract<TankAction, { type: "fire" }>,
  at: number,
): void {
  const { item, direction } = action;
  const ammo = item === "teleport" ? "basic" : (action.ammo ?? "basic");
  // Rounded before the check, so 44.6 is tested, flown and stored as 45.
  const [angle, power] = [Math.round(action.angle), Math.round(action.power)];
  const aim: TankAim = { angle, power, direction, ammo, item };
  checkAim(game, shooter, aim);

  // Read before the barrage, which may cost the shooter `hp` that goes into these numbers.
  const weapon = weaponStats(shooter.tank, ammo, shooter.hp, game.snow);
  const { gdd, wind, snow, round, firePillar, terrain, hazards = [] } = game;
  // Bands and players are copied because the barrage changes them in place, while hazards are
  // replaced as a whole list.
  const before = {
    wind,
    snow,
    round,
    firePillar,
    pillarsBefore: gdd.pillars,
    tornadoBefore: gdd.tornado,
    fogUntilBefore: gdd.fogUntil,
    bandsBefore: [...gdd.bands],
    terrainBefore: terrain,
    hazardsBefore: hazards,
    playersBefore: copyPlayers(game),
  };
  const barrage = new Barrage(game, shooter, aim);
  barrage.run();
  if (item) consumeItem(shooter, item);
  shooter.missed = 0;
  setEffects(shooter, { angle, power });

  const duration = playbackLength(game, barrage.lastTick);
  game.shot = {
    id: `${game.id}:${game.revision}:shot`,
    startedAt: at,
    duration,
    teleport: item === "teleport",
    shooterId: shooter.accountId,
    angle,
    power,
    direction,
    ammo,
    ...before,
    paths: barrage.paths,
    stamps: barrage.stamps,
    frames: barrage.frames,
  };
  game.notice = `${shooter.displayName} · ${item ? tankItems[item].name : weapon.name}`;
  const forDouble = ammo === "special" ? doubleSpecialDelay : doubleDelay;
  // With a weapon delay of 100, a double shot costs 320 with special ammo and 280 with basic.
  advanceTurn(game, at, { wait: duration, extra: weapon.delay + (item === "double" ? forDouble : 0) });
}
