import type { TankAmmo, TankBattleState, TankId, TankPlayer } from "../../../contracts/tank-battle";
import { isAlive } from "../engine/game";
import { tankItems } from "../engine/tank-items";
import { isShotPlaying } from "../playback/timeline";
import type { TankBattle } from "./tank-battle";

// What follows from a battle, its clock and what the person has chosen.

export function findMe({ game, accountId }: Pick<TankBattle, "game" | "accountId">): TankPlayer | undefined {
  return game?.players.find((player) => player.accountId === accountId);
}

/** The person has gone back from a result to the choice of tanks. */
function hasReturned({ game, returnedFromId }: TankBattle): boolean {
  return game?.status === "finished" && game.id === returnedFromId;
}

/** Whether to show the lobby, and not the battlefield. */
export function isInLobby(battle: TankBattle): boolean {
  return !battle.game || battle.game.status === "lobby" || hasReturned(battle);
}

export function canCreate({ game }: Pick<TankBattle, "game">): boolean {
  return !game || game.status === "finished";
}

export function isAgainstComputer(battle: TankBattle): boolean {
  if (isInLobby(battle) && canCreate(battle)) return battle.mode === "solo";
  return battle.game?.players.some(({ computer }) => computer) ?? false;
}

/** The tank that the person plays with, or would. */
export function shownTank(battle: TankBattle): TankId {
  return (hasReturned(battle) ? undefined : findMe(battle)?.tank) ?? battle.tank;
}

/** The weapon of the next shot: a teleport leaves the primary one. */
export function firedAmmo({ item, ammo }: TankBattle): TankAmmo {
  return item === "teleport" ? "basic" : ammo;
}

export function isInstant({ item }: Pick<TankBattle, "item">): boolean {
  return item !== null && tankItems[item].instant;
}

/** Whether the person may touch the controls at all, be it only to aim ahead of their turn. */
export function canAim(battle: TankBattle): boolean {
  const me = findMe(battle);
  return battle.game?.status === "playing" && me !== undefined && isAlive(me) && !battle.isLeaving;
}

/** Whether it is the person's turn at that time of the server. */
export function isMyTurn(battle: TankBattle, at = battle.now): boolean {
  const { game } = battle;
  const me = findMe(battle);
  if (game?.status !== "playing" || !me || !isAlive(me) || game.players[game.turn] !== me) return false;
  return game.readyAt <= at && at < game.deadline;
}

/** Whether the person may move, fire or use something right now. */
export function mayAct(battle: TankBattle): boolean {
  return isMyTurn(battle) && !battle.isBusy && !battle.isLeaving;
}

export function secondsLeft({ game, now }: Pick<TankBattle, "game" | "now">): number {
  if (!game) return 0;
  return Math.max(0, Math.ceil((game.deadline - Math.max(now, game.readyAt)) / 1000));
}

export function isResultShown(battle: TankBattle): boolean {
  const { game, now } = battle;
  return game?.status === "finished" && !isShotPlaying(game, now) && !hasReturned(battle);
}

/** Whether a lock holds the person's angle or power in this round. */
export function isHeld(battle: TankBattle, lock: "lockAngle" | "lockPower"): boolean {
  const until = findMe(battle)?.effects?.[lock] ?? 0;
  return until > (battle.game?.round ?? 0);
}

/** The seconds that a turn lasts. */
export function turnLength({ gdd }: TankBattleState): number {
  return gdd?.options.turnSeconds ?? 20;
}
