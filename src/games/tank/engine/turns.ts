import type { TankHazard, TankPlayer } from "../../../contracts/tank-battle";
import { tankBattleConstants } from "./constants";
import { applyDamage, distanceOnGround, triggerMines } from "./explosions";
import { clearEffects, isAlive, type RulesGame, setEffects } from "./game";
import { tankKinds } from "./tank-kinds";
import { surfaceAt } from "./terrain";
import { rollRoundWeather } from "./weather";

const { maxTurns, moveDelayPercent, passDelay } = tankBattleConstants;

/** The seats of the team that has waited least, if it is one alone. */
function findLeastDelayed(players: readonly TankPlayer[]): TankPlayer[] {
  const delays = new Map<number | undefined, number>();
  for (const { team, delay } of players) delays.set(team, (delays.get(team) ?? 0) + delay);
  const least = Math.min(...delays.values());
  const teams = [...delays.keys()].filter((team) => delays.get(team) === least);
  return teams.length === 1 ? players.filter(({ team }) => team === teams[0]) : [];
}

/** Ends the game when it is decided, or in any case when forced to; tells whether it has ended. */
export function checkGameOver(game: RulesGame, isForced = false): boolean {
  const living = game.players.filter(isAlive);
  if (!isForced && new Set(living.map(({ team }) => team)).size > 1) return false;
  const winners = isForced || living.length === 0 ? findLeastDelayed(game.players) : living;
  const names = winners.map(({ displayName }) => displayName);
  game.status = "finished";
  game.gdd.winners = winners.map(({ accountId }) => accountId);
  game.winnerId = game.gdd.winners[0] ?? null;
  game.notice = names.length > 0 ? `${names.join(" · ")} 승리!` : "무승부입니다.";
  return true;
}

/** The living tank with the least delay; of several, the one that sits first after the one that played. */
function findNextSeat({ players, turn }: RulesGame): number {
  const rotation = players.map((_, index) => (turn + 1 + index) % players.length);
  const delayOf = (seat: number) => players[seat]?.delay ?? 0;
  const [next = turn] = rotation
    .filter((seat) => players[seat] && isAlive(players[seat]))
    .sort((one, other) => delayOf(one) - delayOf(other));
  return next;
}

function refreshTank(game: RulesGame, tank: TankPlayer): void {
  const timed = ["invisible", "moveUp", "lockAngle", "lockMove", "lockPower"] as const;
  const { effects = {} } = tank;
  setEffects(tank, {});
  clearEffects(tank, ...timed.filter((name) => (effects[name] ?? game.round + 1) <= game.round));
  tank.moved = 0;
  tank.fuel = tankKinds[tank.tank].move * (tank.effects?.moveUp === undefined ? 1 : 2);
}

/** Poison takes a tank down to a fifth of its health, and then lets go of it. */
function sufferPoison(tank: TankPlayer): void {
  if (!tank.poisoned) return;
  const limit = Math.floor(tankKinds[tank.tank].hp * 2);
  const strength = tank.tank === "super" ? 20 : 40;
  applyDamage(tank, Math.min(strength, Math.max(0, Math.round(tank.hp * 10) - limit)));
  if (tank.hp * 10 <= limit) tank.poisoned = false;
}

function burnFactor({ tank }: TankPlayer, { kind }: TankHazard): number {
  if (tank === "super" || (kind === "flame" && tank === "mortar")) return 0.5;
  return kind === "flame" && tank === "poseidon" ? 2 : 1;
}

/** Moves fires and clouds on, and lets them hurt the tank whose turn begins. */
function sufferHazards(game: RulesGame, tank: TankPlayer): void {
  const lastColumn = game.gdd.bands.length - 1;
  game.hazards = (game.hazards ?? []).map((hazard) => {
    if (hazard.kind === "mine") return hazard;
    const drifted = Math.min(lastColumn, Math.max(0, hazard.x + Math.sign(game.wind) * 24));
    const x = hazard.kind === "flame" ? drifted : hazard.x;
    const moved = { ...hazard, x, y: surfaceAt(game, x, hazard.y) };
    if (distanceOnGround(tank, moved) < moved.radius) {
      applyDamage(tank, Math.floor((moved.kind === "flame" ? 18 : 22) * burnFactor(tank, moved)));
    }
    return moved;
  });
  game.hazards = game.hazards.filter(({ expiresRound }) => expiresRound > game.round);
}

/** By the first rules every turn cost health. */
function sufferWear(tank: TankPlayer): void {
  const { armor, hp } = tankKinds[tank.tank];
  const isNearlyGone = tank.hp <= hp / 5;
  applyDamage(tank, Math.floor(Math.max(90, 130 - Math.floor(armor / 5)) * (isNearlyGone ? 0.5 : 1)));
}

export interface TurnEnd {
  /** Milliseconds until the next tank may act. */
  wait?: number;
  /** Delay for what the turn's tank has done besides moving. */
  extra?: number;
  /** The turn was lost: skipped, or not used in time. */
  isPassed?: boolean;
}

/** Ends the turn and begins the next one, or ends the game. */
export function advanceTurn(
  game: RulesGame,
  at: number,
  { wait = 0, extra = 0, isPassed }: TurnEnd = {},
): void {
  const { version, options } = game.gdd;
  const previous = game.players[game.turn];
  if (previous && game.round > 0) {
    const moving = Math.floor(((previous.moved ?? 0) * moveDelayPercent) / 100);
    previous.delay += isPassed ? passDelay : tankKinds[previous.tank].delay + moving + extra;
  }
  if (checkGameOver(game)) return;
  if (version <= 4 && game.round >= maxTurns) {
    checkGameOver(game, true);
    return;
  }

  game.turn = findNextSeat(game);
  game.round++;
  rollRoundWeather(game);
  const tank = game.players[game.turn];
  if (!tank) return;
  refreshTank(game, tank);
  sufferPoison(tank);
  sufferHazards(game, tank);
  if (version <= 2) sufferWear(tank);
  triggerMines(game);
  if (checkGameOver(game)) return;
  if (!isAlive(tank)) {
    advanceTurn(game, at, { wait });
    return;
  }
  game.readyAt = at + wait;
  game.deadline = game.readyAt + options.turnSeconds * 1000;
}
