/*
 * Runs a battle from its empty lobby up to the host's start, changing the game in place and
 * throwing a refusal for what is not allowed. The start does not begin the battle: it sets the
 * time at which the last choice of tanks ends, and the status stays "lobby". Whether that time is
 * set divides the lobby into two phases. In the second, a seat can still choose a tank or leave,
 * but joining, teams, readiness and options are closed.
 */
import type { TankAction, TankId, TankPlayer, TankRules } from "../../../contracts/tank-battle";
import { type RulesGame, type TankActor, TankRefusal } from "./game";
import { countTeams } from "./start";
import { tankKinds } from "./tank-kinds";

export type LobbyAction = Extract<TankAction, { type: "configure" | "select" | "team" | "ready" | "start" }>;

/**
 * In milliseconds, like the times passed in: a start at 1000 ends the choice at 9000.
 */
const selectionLength = 8000;

/** A seat as it is taken. */
export function newTankPlayer(
  { accountId, userId, displayName }: TankActor,
  tank: TankId,
  team: number,
  randomTank?: boolean,
): TankPlayer {
  const { hp, move } = tankKinds[tank];
  return {
    accountId,
    userId,
    displayName,
    tank,
    team,
    ready: false,
    computer: false,
    randomTank,
    hp,
    x: 0,
    y: 0,
    fuel: move,
    double: 1,
    teleport: 1,
    inventory: ["double", "teleport"],
    effects: {},
    missed: 0,
    delay: 0,
    moved: 0,
  };
}

/** A battle as it is before its start. The first player is its host. */
export function newTankLobby(
  { id, players, expiresAt }: Pick<RulesGame, "id" | "players" | "expiresAt">,
  rules: Pick<TankRules, "seed" | "code" | "options">,
): RulesGame {
  return {
    id,
    revision: 0,
    hostId: players[0]?.accountId ?? "",
    status: "lobby",
    players,
    terrain: [],
    wind: 0,
    turn: 0,
    round: 0,
    readyAt: 0,
    deadline: 0,
    expiresAt,
    winnerId: null,
    notice: "",
    shot: null,
    gdd: {
      version: 6,
      bands: [],
      pillars: [],
      tornado: null,
      snowUntil: 0,
      fogUntil: 0,
      strongWind: 0,
      pillarCooldown: 0,
      supplies: [],
      winners: [],
      pings: [],
      log: [],
      ...rules,
    },
  };
}

/** Whether the host has started the game, and only the last choice of tanks is left. */
function isStarting({ gdd }: RulesGame): boolean {
  // Asks only whether the time is set, not whether it has passed.
  return gdd.selectionUntil !== undefined;
}

export function join(game: RulesGame, actor: TankActor, action: Extract<TankAction, { type: "join" }>): void {
  const { players, status } = game;
  if (status !== "lobby" || isStarting(game) || players.some(({ computer }) => computer)) {
    throw new TankRefusal("지금은 관전만 가능합니다.");
  }
  // Comes before the limit of six, so that a member of a full lobby who joins again is not
  // refused. Their seat stays as it is, even if they name another tank.
  if (players.some(({ accountId }) => accountId === actor.accountId)) return;
  if (players.length >= 6) throw new TankRefusal("최대 6명까지 참여할 수 있습니다.");
  // Teams alternate with the number of seats, so departures can upset the balance: if the second
  // of three leaves, both who stay are in team 0, and so is the next to join.
  players.push(newTankPlayer(actor, action.tank, players.length % 2, action.randomTank));
}

export function leaveLobby(game: RulesGame, seat: TankPlayer): void {
  game.players = game.players.filter((player) => player !== seat);
  // A departure calls off a start that is under way, and the host has to start again.
  game.gdd.selectionUntil = undefined;
  const [first] = game.players;
  // The last to leave ends the game; otherwise the longest seated player takes over from a host
  // who has left.
  if (!first) {
    game.status = "finished";
    game.notice = "대기실이 종료되었습니다.";
  } else if (game.hostId === seat.accountId) game.hostId = first.accountId;
}

function start(game: RulesGame, isHost: boolean, at: number): void {
  const { players, gdd } = game;
  // The host must be ready too, since every seat is checked.
  if (!isHost || players.length < 2 || players.some(({ ready }) => !ready)) {
    throw new TankRefusal("방장이 모두 준비된 뒤 시작할 수 있습니다.");
  }
  const [teamA, teamB] = countTeams(game);
  if (gdd.options.teams && teamA !== teamB) throw new TankRefusal("팀 인원이 같아야 합니다.");
  gdd.selectionUntil = at + selectionLength;
  game.notice = "8초 동안 마지막 탱크 선택을 완료하세요.";
}

export function actInLobby(game: RulesGame, seat: TankPlayer, action: LobbyAction, at: number): void {
  if (game.status !== "lobby") throw new TankRefusal("대기실에서만 변경할 수 있습니다.");
  const isHost = game.hostId === seat.accountId;
  switch (action.type) {
    case "configure":
      if (!isHost || isStarting(game)) throw new TankRefusal("방장만 시작 전에 설정할 수 있습니다.");
      game.gdd.options = action.options;
      // New options take back everyone's readiness, so that nobody starts under options they have
      // not confirmed. Teams are dealt anew by seat.
      game.players.forEach((player, index) => {
        player.ready = false;
        player.team = index % 2;
      });
      break;
    case "select":
      seat.tank = action.tank;
      seat.hp = tankKinds[action.tank].hp;
      seat.randomTank = action.randomTank ?? false;
      // During the last choice readiness stays, because the "ready" action is refused then and
      // could not restore it.
      if (!isStarting(game)) seat.ready = false;
      break;
    case "team":
      if (isStarting(game)) throw new TankRefusal("탱크 선택 중에는 팀을 바꿀 수 없습니다.");
      seat.team = action.team;
      seat.ready = false;
      break;
    case "ready":
      if (isStarting(game)) throw new TankRefusal("이미 시작을 준비하고 있습니다.");
      seat.ready = action.ready;
      break;
    case "start":
      start(game, isHost, at);
  }
}
