import type { TankPlayer } from "../../../contracts/tank-battle";
import type { Translate } from "../../../language/translate";
import { namePlayer } from "../name-player";
import type { Scene } from "./scene";

/** What stands above a tank. */
export function nameTank({ game }: Scene, tank: TankPlayer, t: Translate): string {
  const name = namePlayer(tank, t);
  return game.gdd.options.teams ? `${name} · ${tank.team === 0 ? "A" : "B"}` : name;
}

/** About as wide as the name is drawn: Korean letters take more room than Latin ones. */
function guessWidth(name: string): number {
  return [...name].reduce((width, letter) => width + (letter >= "ᄀ" ? 15 : 9), 6);
}

/**
 * The row in which each tank's name stands, by account. It is the lowest one unless a neighbour's name is there, and
 * the tank whose turn it is and the viewer's own choose first.
 */
export function stackNames(scene: Scene, t: Translate): ReadonlyMap<string, number> {
  const { game, moment, accountId } = scene;
  const current = game.players[game.turn]?.accountId;
  const rank = (tank: TankPlayer) => [current, accountId].indexOf(tank.accountId) + 1 || 3;
  const placed: { row: number; left: number; right: number }[] = [];
  const rows = new Map<string, number>();
  for (const tank of moment.players.toSorted((one, other) => rank(one) - rank(other))) {
    const half = guessWidth(nameTank(scene, tank, t)) / 2;
    const [left, right] = [tank.x - half, tank.x + half];
    const taken = placed.filter((name) => name.left < right && left < name.right).map(({ row }) => row);
    let row = 0;
    while (taken.includes(row)) row++;
    placed.push({ row, left, right });
    rows.set(tank.accountId, row);
  }
  return rows;
}
