import { randomBytes, randomInt, randomUUID } from "node:crypto";
import {
  type TankAction,
  type TankBattleState,
  type TankPlayer,
  TankRoomOptions,
} from "../../../src/contracts/tank-battle";
import { applyTankInput } from "../../../src/games/tank/engine/apply-input";
import {
  isRulesGame,
  type RulesGame,
  type TankActor,
  TankRefusal,
} from "../../../src/games/tank/engine/game";
import { newTankLobby, newTankPlayer } from "../../../src/games/tank/engine/lobby";
import { type Conversation, conversationsIn, tellMembers } from "../../conversation/conversation";
import type { Company, TeamUser } from "../../core/company";
import { Refusal } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { nameOf } from "../../people/people";
import { pastBattles } from "./past-battles";

interface Table {
  game: TankBattleState | null;
  /** The last battle that these rules brought to its end; others may already gather for the next one. */
  finished: RulesGame | null;
  lookedAt: number;
}

export const tableIn = ownState(({ id }: Conversation): Table => {
  const game = pastBattles[id]?.() ?? null;
  return { game, finished: game && isRulesGame(game) ? game : null, lookedAt: 0 };
});

const clockIn = ownState((_: Company) => ({ aheadMs: 0 }));

/** The time by which battles go, in milliseconds. */
export function battleTime(company: Company): number {
  return Date.now() + clockIn(company).aheadMs;
}

function tellOf(company: Company, conversation: Conversation, { id: gameId, revision }: RulesGame): void {
  tellMembers(company, conversation, { type: "tank.battle.changed", gameId, revision });
}

function keep(company: Company, conversation: Conversation, game: RulesGame): void {
  const table = tableIn(conversation);
  if (table.game === game) return;
  table.game = game;
  if (game.status === "finished" && game.round > 0) table.finished = game;
  tellOf(company, conversation, game);
}

/** What somebody sees who looks at the table. The last shot of an old battle flies anew for whoever comes back. */
export function lookAtTable(conversation: Conversation, now: number): TankBattleState | null {
  const table = tableIn(conversation);
  const { game, lookedAt } = table;
  table.lookedAt = now;
  if (game?.shot && !isRulesGame(game) && now - lookedAt > 10_000) {
    table.game = { ...game, shot: { ...game.shot, startedAt: now } };
  }
  return table.game;
}

/** The battle in a conversation, unless it was played by rules that are no more. */
export function battleIn(conversation: Conversation): RulesGame | undefined {
  const { game } = tableIn(conversation);
  return game && isRulesGame(game) ? game : undefined;
}

function runRules(game: RulesGame, actor: TankActor, action: TankAction | null, at: number): RulesGame {
  try {
    return applyTankInput(game, actor, action, at);
  } catch (error) {
    if (error instanceof TankRefusal) throw new Refusal(409, "TANK_BATTLE_REFUSED", error.message);
    throw error;
  }
}

export function toActor(company: Company, { id, accountId }: TeamUser): TankActor {
  return { accountId, userId: id, displayName: nameOf(company, id) };
}

const lobbyLength = 30 * 60_000;
const codeLetters = "ABCDEFGHJKLMNPQRSTUVWXYZ23456789";

function computerSeat(): TankPlayer {
  const actor = { accountId: "computer", userId: "computer", displayName: "컴퓨터" };
  return { ...newTankPlayer(actor, "scout", 1, true), computer: true };
}

/** A new battle; one against the computer begins at once. */
function createBattle(
  host: TankActor,
  action: Extract<TankAction, { type: "create" }>,
  at: number,
): RulesGame {
  const { tank, randomTank, mode, options = TankRoomOptions.parse({}) } = action;
  const isSolo = mode === "solo";
  const players = [newTankPlayer(host, tank, 0, randomTank), ...(isSolo ? [computerSeat()] : [])];
  const game = newTankLobby(
    {
      id: randomUUID(),
      players: players.map((player) => ({ ...player, ready: isSolo })),
      expiresAt: at + lobbyLength,
    },
    {
      seed: randomBytes(8).toString("hex"),
      code: Array.from({ length: 6 }, () => codeLetters[randomInt(codeLetters.length)]).join(""),
      options,
    },
  );
  if (isSolo) game.gdd.selectionUntil = at;
  game.gdd.initial = JSON.stringify(game);
  return isSolo ? runRules(game, host, null, at) : game;
}

/** Carries out what a member does, or refuses it in the words of the rules. */
export function actInBattle(
  company: Company,
  conversation: Conversation,
  actor: TankActor,
  action: TankAction,
): void {
  const at = battleTime(company);
  const game = battleIn(conversation);
  const isFree = !game || game.status === "finished";
  if (action.type === "create" && isFree) keep(company, conversation, createBattle(actor, action, at));
  else if (game) keep(company, conversation, runRules(game, actor, action, at));
  else throw new Refusal(409, "TANK_BATTLE_REFUSED", "진행 중인 대전이 없습니다.");
}

/** When the time alone will change a battle. */
function nextChange({ status, deadline, expiresAt, gdd }: RulesGame): number {
  return Math.min(expiresAt, status === "playing" ? deadline : (gdd.selectionUntil ?? expiresAt));
}

/** Does what a battle's clock demands: it starts a lobby, ends a turn and closes what nobody plays. */
export function keepBattleTime(company: Company): void {
  company.listen((event) => {
    if (event.type !== "tank.battle.changed") return;
    const conversation = conversationsIn(company).get(event.channelId);
    const game = conversation && battleIn(conversation);
    if (!game || game.status === "finished") return;
    company.inBackground(async () => {
      const moment = nextChange(game);
      // Timers may be a little early, and the rules know no mercy.
      while (battleTime(company) < moment) await company.pause(moment - battleTime(company));
      const [host] = game.players;
      if (!host || battleIn(conversation) !== game) return;
      keep(company, conversation, runRules(game, host, null, battleTime(company)));
    });
  });
}

/** Lets the time of battles run ahead to where the next tank may act, or the lobby has become a battle. */
export function hurryBattle(company: Company, conversation: Conversation): void {
  const game = battleIn(conversation);
  if (!game) return;
  const moment = game.status === "playing" ? game.readyAt : nextChange(game);
  clockIn(company).aheadMs += Math.max(0, moment - battleTime(company));
  tellOf(company, conversation, game);
}
