import { randomInt } from "node:crypto";
import { TankAction, type TankPlayer } from "../../../src/contracts/tank-battle";
import { applyTankInput } from "../../../src/games/tank/engine/apply-input";
import { isLocked, type RulesGame, type TankActor, TankRefusal } from "../../../src/games/tank/engine/game";
import { randomTankPool } from "../../../src/games/tank/engine/tank-kinds";
import { type Conversation, conversationsIn } from "../../conversation/conversation";
import type { Company } from "../../core/company";
import { isScripted } from "../../core/presence";
import { type Plan, planShot } from "./aiming";
import { actInBattle, battleIn, battleTime, toActor } from "./battle";

/** An action without the state that it is based on. */
export interface Intention {
  type: string;
  [field: string]: unknown;
}

/** Bases an action on the battle as it is now. */
export function toAction(game: RulesGame | undefined, intention: Intention): TankAction {
  const state = game && intention.type !== "create" && { gameId: game.id, revision: game.revision };
  return TankAction.parse({ ...intention, ...state });
}

/** Like somebody who has played a few times: close, and often enough not close enough. */
const computerError = 3;

function shoot(game: RulesGame, tank: TankPlayer, { aim, gain }: Plan, powerError: number): Intention {
  const error = isLocked(game, tank, "lockPower") ? 0 : randomInt(-powerError, powerError + 1);
  const isWorthTwo = gain > 15 && tank.inventory?.includes("double");
  return {
    type: "fire",
    ...aim,
    power: Math.min(100, Math.max(1, aim.power + error)),
    item: isWorthTwo ? "double" : null,
  };
}

/** Whether a step is allowed and costs nothing but fuel. */
function isSafeStep(game: RulesGame, tank: TankPlayer, step: TankAction): boolean {
  try {
    const { players } = applyTankInput(game, tank, step, game.readyAt);
    return players.some(({ accountId, hp }) => accountId === tank.accountId && hp === tank.hp);
  } catch (error) {
    if (error instanceof TankRefusal) return false;
    throw error;
  }
}

/** Shoots, or first goes where something can be hit. */
export function playTurn(game: RulesGame, tank: TankPlayer, powerError: number): TankAction {
  const plan = planShot(game, tank);
  const step = toAction(game, { type: "move", direction: plan.aim.direction });
  if (plan.gain < 0 && isSafeStep(game, tank, step)) return step;
  return toAction(game, shoot(game, tank, plan, powerError));
}

/** What somebody will do next, and in how many milliseconds. */
interface Move {
  actor: TankActor;
  inMs: number;
  choose(): TankAction;
}

function nextMoveInBattle(company: Company, game: RulesGame): Move | undefined {
  const tank = game.players[game.turn];
  if (!tank || !(tank.computer || isScripted(company, tank))) return undefined;
  const thinking = tank.moved ? 200 : 1500;
  const inMs = Math.max(0, game.readyAt - battleTime(company)) + thinking;
  return { actor: tank, inMs, choose: () => playTurn(game, tank, computerError) };
}

/** A colleague comes to a lobby in which somebody waits alone, and leaves when nobody else is left. */
function nextMoveInLobby(company: Company, conversation: Conversation, game: RulesGame): Move | undefined {
  const { players } = game;
  const guest = players.find((player) => isScripted(company, player));
  if (guest && players.length === 1) {
    return { actor: guest, inMs: 500, choose: () => toAction(game, { type: "leave" }) };
  }
  if (guest && !guest.ready) {
    return { actor: guest, inMs: 1200, choose: () => toAction(game, { type: "ready", ready: true }) };
  }
  const members = [...conversation.seats.keys()].map((userId) => company.user(userId));
  const visitor = players.length === 1 && members.find((user) => isScripted(company, user));
  if (!visitor) return undefined;
  const tank = randomTankPool[randomInt(randomTankPool.length)];
  const choose = () => toAction(game, { type: "join", tank });
  return { actor: toActor(company, visitor), inMs: 2500, choose };
}

/** Lets the computer play, and colleagues who are at work without anybody at the keyboard. */
export function letOpponentsPlay(company: Company): void {
  company.listen((event) => {
    if (event.type !== "tank.battle.changed") return;
    const conversation = conversationsIn(company).get(event.channelId);
    const game = conversation && battleIn(conversation);
    if (!game || game.status === "finished") return;
    const isLobby = game.status === "lobby";
    const move = isLobby ? nextMoveInLobby(company, conversation, game) : nextMoveInBattle(company, game);
    if (!move) return;
    company.inBackground(async () => {
      await company.pause(move.inMs);
      if (battleIn(conversation) === game) actInBattle(company, conversation, move.actor, move.choose());
    });
  });
}
