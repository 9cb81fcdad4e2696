import type { TankAction, TankPlayer } from "../../../contracts/tank-battle";
import { actInBattle, leaveBattle, missTurn } from "./battle";
import { tankBattleConstants } from "./constants";
import { copyGame, type RulesGame, type TankActor, TankRefusal } from "./game";
import { actInLobby, join, leaveLobby } from "./lobby";
import { startTankGame } from "./start";
import { advanceTurn } from "./turns";

const { maxReplayInputs } = tankBattleConstants;

const pings = { ready: "준비됐어요", nice: "좋은 한 발!", sorry: "미안해요", help: "도와주세요" };
const pingLength = 4000;

/** Does what is due by now: a start, a turn that nobody used, or the end of a game that nobody plays. */
function letTimePass(game: RulesGame, at: number): void {
  const { selectionUntil } = game.gdd;
  if (game.status === "lobby" && selectionUntil !== undefined && at >= selectionUntil)
    startTankGame(game, at);
  const tank = game.players[game.turn];
  if (tank && game.status === "playing" && at >= game.deadline) {
    const hasSurrendered = missTurn(tank);
    const news = [tank.displayName, "시간 초과", hasSurrendered && "항복"];
    game.notice = news.filter(Boolean).join(" · ");
    advanceTurn(game, at, { isPassed: true });
  }
  if (game.status !== "finished" && at >= game.expiresAt) {
    game.status = "finished";
    game.notice = "대전 대기 시간이 만료되었습니다.";
  }
}

/** Ends a game whose log has room for this end only. */
function limitLog(game: RulesGame, hasAction: boolean): void {
  if (game.gdd.log.length < maxReplayInputs - 1) return;
  if (hasAction) throw new TankRefusal("입력 기록 한도에 도달한 대전입니다.");
  if (game.status === "finished") return;
  game.status = "finished";
  game.notice = "입력 기록 한도에 도달해 대전을 종료했습니다.";
}

function ping({ gdd }: RulesGame, { accountId }: TankPlayer, word: keyof typeof pings, at: number): void {
  const showing = gdd.pings.filter(({ until }) => until > at);
  if (showing.some((shown) => shown.accountId === accountId)) {
    throw new TankRefusal("잠시 후 다시 알려 주세요.");
  }
  gdd.pings = [...showing, { accountId, text: pings[word], until: at + pingLength }].slice(-6);
}

function act(game: RulesGame, actor: TankActor, action: TankAction, at: number): void {
  if (action.type === "create") throw new TankRefusal("이미 진행 중인 대전이 있습니다.");
  if (action.gameId !== game.id || action.revision !== game.revision) {
    throw new TankRefusal("대전 상태가 바뀌었습니다. 다시 시도해 주세요.");
  }
  if (action.type === "join") {
    join(game, actor, action);
    return;
  }
  const seat = game.players.find(({ accountId }) => accountId === actor.accountId);
  if (!seat) throw new TankRefusal("대전에 먼저 참여해 주세요.");
  switch (action.type) {
    case "leave":
      if (game.status === "lobby") leaveLobby(game, seat);
      if (game.status === "playing") leaveBattle(game, seat, at);
      break;
    case "ping":
      ping(game, seat, action.ping, at);
      break;
    case "skip":
    case "item":
    case "move":
    case "fire":
      actInBattle(game, seat, action, at);
      break;
    default:
      actInLobby(game, seat, action, at);
  }
}

/** Compares as JSON does: a field without a value is none. */
function isSame(one: unknown, other: unknown): boolean {
  if (one === other) return true;
  if (typeof one !== "object" || typeof other !== "object" || !one || !other) return false;
  const keys = new Set([...Object.keys(one), ...Object.keys(other)]);
  return [...keys].every((key) => isSame(Reflect.get(one, key), Reflect.get(other, key)));
}

/**
 * The one way in which a game changes: what the time brings, and then what a member does, if anything.
 * It gives the next state and leaves the given one as it is; where nothing changes, it gives that one back.
 * What the rules do not allow throws a `TankRefusal`.
 */
export function applyTankInput(
  game: RulesGame,
  actor: TankActor,
  action: TankAction | null,
  at: number,
): RulesGame {
  const next = copyGame(game);
  letTimePass(next, at);
  limitLog(next, action !== null);
  if (action) act(next, actor, action, at);
  if (isSame(next, game)) return game;
  next.revision = game.revision + 1;
  const { accountId, userId, displayName } = actor;
  const entry = { actor: accountId, userId, displayName, at, input: JSON.stringify(action) };
  next.gdd.log = [...next.gdd.log, entry];
  return next;
}
