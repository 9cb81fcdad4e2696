/*
 * Carries out what a player does in their turn, and their leaving, directly on the given game.
 * `actInBattle` checks the turn and hands the action on; a move is refused before it changes
 * anything, and afterwards ground, mines and crates are dealt with in that order. A tank that dies
 * in its move passes the turn on unless the game is over.
 */
import type { TankAction, TankDirection, TankPlayer } from "../../../contracts/tank-battle";
import { collectSupplies, settleTanks, triggerMines } from "./explosions";
import { resolveFire } from "./fire";
import { roundedDistance } from "./fixed-point";
import { isAlive, isLocked, type RulesGame, TankRefusal } from "./game";
import { applyInstantItem } from "./instant-items";
import { isSolid } from "./terrain";
import { advanceTurn, checkGameOver } from "./turns";

export type BattleAction = Extract<TankAction, { type: "skip" | "item" | "move" | "fire" }>;

const moveLength = 15;
/**
 * Turns in a row: `resolveFire` sets the count back to 0.
 */
const surrenderAfter = 3;

/** Counts a lost turn; tells whether it was one too many, which destroys the tank. */
export function missTurn(tank: TankPlayer): boolean {
  tank.missed++;
  const hasSurrendered = tank.missed >= surrenderAfter;
  if (hasSurrendered) tank.hp = 0;
  return hasSurrendered;
}

function move(game: RulesGame, tank: TankPlayer, direction: TankDirection, at: number): void {
  if (isLocked(game, tank, "lockMove")) throw new TankRefusal("이동이 고정되어 있습니다.");
  if (tank.fuel <= 0) throw new TankRefusal("이동 연료가 없습니다.");
  // From version 3 on one unit of fuel carries a tank five columns, so a full step costs 3 instead
  // of 15; with 2 left it goes 10 columns.
  const columnsPerFuel = game.gdd.version >= 3 ? 5 : 1;
  const spent = Math.min(moveLength / columnsPerFuel, tank.fuel);
  const x = tank.x + direction * spent * columnsPerFuel;
  // The ground is probed 16 rows above the tank's feet, so a lower rise does not stop it.
  const isBlocked =
    x < 15 ||
    x > 3185 ||
    isSolid(game.gdd.bands, x, tank.y - 4) ||
    game.players.some(
      (other) => other !== tank && isAlive(other) && roundedDistance(other.x - x, other.y - tank.y) < 30,
    );
  if (isBlocked) throw new TankRefusal("그쪽으로 이동할 수 없습니다.");
  tank.x = x;
  tank.fuel -= spent;
  tank.moved = (tank.moved ?? 0) + spent;
  // The tank must stand on its new ground first, as mines measure from its feet.
  settleTanks(game);
  triggerMines(game);
  collectSupplies(game, tank);
  if (!checkGameOver(game) && !isAlive(tank)) advanceTurn(game, at);
}

export function actInBattle(game: RulesGame, tank: TankPlayer, action: BattleAction, at: number): void {
  const isTheirTurn = game.players[game.turn] === tank && game.readyAt <= at && at < game.deadline;
  if (game.status !== "playing" || !isAlive(tank) || !isTheirTurn) {
    throw new TankRefusal("지금은 조작할 수 없습니다.");
  }
  switch (action.type) {
    case "skip":
      missTurn(tank);
      advanceTurn(game, at, { isPassed: true });
      break;
    case "item":
      applyInstantItem(game, tank, action.item, at);
      break;
    case "move":
      move(game, tank, action.direction, at);
      break;
    case "fire":
      resolveFire(game, tank, action, at);
  }
}

export function leaveBattle(game: RulesGame, tank: TankPlayer, at: number): void {
  tank.hp = 0;
  if (!checkGameOver(game) && game.players[game.turn] === tank) {
    // Keeps the rest of the wait: leaving 1000 ms before `readyAt` gives 1000, leaving after it
    // gives 0.
    advanceTurn(game, at, { wait: Math.max(0, game.readyAt - at) });
  }
}
