/*
 * Applies the items that take effect at once, without a shot. The entry point checks whether the
 * item may be used now, takes it out of the inventory, and then runs its effect from a table,
 * which changes the game and the tank in place. Effects that last store the round in which they
 * end, not a number of rounds left. As the item is spent before its effect runs, a refusal has to
 * come before that step.
 */
import type { TankItemId, TankPlayer } from "../../../contracts/tank-battle";
import { keepMines, type RulesGame, setEffects, TankRefusal } from "./game";
import { tankItems } from "./tank-items";
import { tankKinds } from "./tank-kinds";
import { advanceTurn } from "./turns";

/** Keeps the two counters that stand beside the inventory. */
function countItems(tank: TankPlayer): void {
  const count = (item: TankItemId) => tank.inventory?.filter((held) => held === item).length ?? 0;
  tank.double = count("double");
  tank.teleport = count("teleport");
}

export function consumeItem(tank: TankPlayer, item: TankItemId): void {
  const index = tank.inventory?.indexOf(item) ?? -1;
  if (index === -1) throw new TankRefusal("보유하지 않은 아이템입니다.");
  // Builds a new list, because copies of a player share the old one and must keep it as it was.
  tank.inventory = tank.inventory?.toSpliced(index, 1);
  countItems(tank);
}

/** Heals by a part of the greatest health, given in tenths of it. */
function heal(tank: TankPlayer, part: number): void {
  const { hp } = tankKinds[tank.tank];
  // Reckons in tenths to keep one decimal: at 50 of 92, a part of 2 gives round(500 + 184) / 10 =
  // 68.4. The cap stops a heal at the greatest health.
  tank.hp = Math.min(hp, Math.round(tank.hp * 10 + hp * part) / 10);
}

const effectRounds = 4;
const weatherRounds = 3;

const uses: Partial<Record<TankItemId, (game: RulesGame, tank: TankPlayer, at: number) => void>> = {
  heal20: (_, tank) => heal(tank, 2),
  heal40: (game, tank, at) => {
    heal(tank, 4);
    advanceTurn(game, at);
  },
  shield: (_, tank) => setEffects(tank, { shield: true }),
  invisible: ({ round }, tank) => setEffects(tank, { invisible: round + effectRounds }),
  moveUp: ({ round }, tank) => {
    setEffects(tank, { moveUp: round + effectRounds });
    // Adds a full move to what is left now; the stored round is for the turns to come.
    tank.fuel += tankKinds[tank.tank].move;
  },
  reverse: (game, tank) => {
    game.wind = -game.wind;
    // Remembers the round, so that a second use in the same round is refused.
    setEffects(tank, { reversed: game.round });
  },
  snow: (game) => {
    game.gdd.snowUntil = game.round + weatherRounds;
    game.snow = true;
    game.hazards = keepMines(game.hazards);
  },
  fog: ({ gdd, round }) => {
    gdd.fogUntil = round + weatherRounds;
  },
};

/** Uses an item that works without a shot. All but one leave the turn running. */
export function applyInstantItem(game: RulesGame, tank: TankPlayer, item: TankItemId, at: number): void {
  if (!tankItems[item].instant) throw new TankRefusal("발사에 사용할 아이템입니다.");
  if (!tank.inventory?.includes(item)) throw new TankRefusal("보유하지 않은 아이템입니다.");
  if (item === "fog" && game.gdd.options.mode === "practice") {
    throw new TankRefusal("연습전에서는 안개를 사용할 수 없습니다.");
  }
  if (item === "reverse" && tank.effects?.reversed === game.round) {
    throw new TankRefusal("역풍은 턴당 한 번만 사용할 수 있습니다.");
  }
  consumeItem(tank, item);
  uses[item]?.(game, tank, at);
}
