/*
 * Decides what the shells of items do where they land. An item can bring a charge of its own,
 * change the tanks nearby, leave a pillar or a tornado on the field, or move a tank. For teleport
 * and summon the landing step only answers that nothing explodes; the move itself is a separate
 * call. That call makes its checks before it sets a position, so a refusal leaves the tanks where
 * they were.
 */
import type { TankItemId, TankPlayer, TankPoint } from "../../../contracts/tank-battle";
import { tankBattleConstants } from "./constants";
import { collectSupplies, type TankCharge } from "./explosions";
import { roundedDistance } from "./fixed-point";
import { clearEffects, isAlive, type RulesGame, setEffects, TankRefusal } from "./game";
import { tankKinds } from "./tank-kinds";
import { findLanding } from "./terrain";

/** What explodes in place of the weapon's own shell. */
export const itemCharges: Partial<Record<TankItemId, TankCharge>> = {
  satellite: { damage: 27, radius: 66, effect: "ion" },
  gasShot: { damage: 15, radius: 43, effect: "gas" },
};

/**
 * Added to the current round: a lock from round 5 stores 8 and holds through round 7.
 */
const fieldRounds = 3;

interface StatusShell {
  /**
   * A tank exactly this far away is not reached, as the distance must be smaller.
   */
  radius: number;
  affect(tank: TankPlayer, until: number): void;
}

/** Shells that change the tanks around them and hurt nobody. */
const statusShells: Partial<Record<TankItemId, StatusShell>> = {
  shieldShot: { radius: 40, affect: (tank) => setEffects(tank, { shield: true }) },
  cure: { radius: 80, affect: (tank) => clearEffects(tank, "lockAngle", "lockMove", "lockPower") },
  antidote: {
    radius: 80,
    // Poison is a field of the tank itself and not one of its effects, so clearing effects would
    // not end it.
    affect: (tank) => {
      tank.poisoned = false;
    },
  },
  lockAngle: {
    radius: 70,
    // Stores an angle beside the lock: the one already kept, or else the least that this kind of
    // tank can reach.
    affect: (tank, until) =>
      setEffects(tank, { lockAngle: until, angle: tank.effects?.angle ?? tankKinds[tank.tank].minAngle }),
  },
  lockMove: { radius: 70, affect: (tank, until) => setEffects(tank, { lockMove: until }) },
  lockPower: {
    radius: 70,
    affect: (tank, until) => setEffects(tank, { lockPower: until, power: tank.effects?.power ?? 50 }),
  },
};

/** Lets the shell of an item work where it lands; tells whether the item has a shell that does not explode. */
export function landItemShell(
  { gdd, players, round }: RulesGame,
  item: TankItemId,
  { x, y }: TankPoint,
): boolean {
  const until = round + fieldRounds;
  const status = statusShells[item];
  // Tanks of either team are changed, the shooter included. Of the pillars only the newest two
  // stay, so a third pushes out the oldest, while a new tornado replaces the one before.
  if (status) {
    for (const tank of players.filter(isAlive)) {
      if (roundedDistance(tank.x - x, tank.y - y) < status.radius) status.affect(tank, until);
    }
  } else if (item === "pillarShot") gdd.pillars = [...gdd.pillars, { x, expires: until }].slice(-2);
  else if (item === "tornadoShot") gdd.tornado = { x, expires: until };
  else return item === "teleport" || item === "summon";
  return true;
}

/**
 * Takes the first living opponent in the order of seats, not the nearest one.
 */
function findSummoned(game: RulesGame, shooter: TankPlayer, { x, y }: TankPoint): TankPlayer | undefined {
  return game.players.find(
    (tank) => isAlive(tank) && tank.team !== shooter.team && roundedDistance(tank.x - x, tank.y - y) < 70,
  );
}

/** Moves the shooter to where the shell lands, or a tank from there to the shooter. */
export function transport(
  game: RulesGame,
  shooter: TankPlayer,
  item: "teleport" | "summon",
  impact: TankPoint | null,
): void {
  if (!impact) throw new TankRefusal("안전한 착탄 위치가 없어 아이템을 유지했습니다.");
  const isSummoning = item === "summon";
  const mover = isSummoning ? findSummoned(game, shooter, impact) : shooter;
  // A summoned tank comes down 40 columns from the shooter, on the side of the impact: with the
  // shooter at 500 and the impact at 300, that is 460. An impact in the shooter's own column
  // counts as right.
  const column = isSummoning ? shooter.x + (impact.x < shooter.x ? -40 : 40) : impact.x;
  // A tank's row lies 12 above its ground, so this is the ground under the shooter.
  const row = isSummoning ? shooter.y + 12 : impact.y;
  const ground = findLanding(game.gdd.bands, column, row);
  // The mover is left out, or its old place would block a short hop.
  const isTaken = game.players.some(
    (tank) =>
      tank !== mover &&
      isAlive(tank) &&
      Math.abs(tank.x - column) < 30 &&
      Math.abs(tank.y - (ground - 12)) < 30,
  );
  // Refuses a summon that finds nobody, ground at or below the water line, a drop of more than 40
  // rows, and a place within 30 of another living tank both across and down.
  if (!mover || ground >= tankBattleConstants.world.water || ground - row > 40 || isTaken) {
    throw new TankRefusal("안전한 이동 위치가 없어 아이템을 유지했습니다.");
  }
  mover.x = column;
  mover.y = ground - 12;
  collectSupplies(game, mover);
}
