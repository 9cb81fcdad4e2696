import type {
  TankBattleState,
  TankEffects,
  TankHazard,
  TankPlayer,
  TankRules,
} from "../../../contracts/tank-battle";

/** A battle that these rules run. */
export type RulesGame = TankBattleState & { gdd: TankRules };

export function isRulesGame(game: TankBattleState): game is RulesGame {
  return game.gdd !== undefined;
}

/** Who does something: a member, or the seat that they have in the game. */
export type TankActor = Pick<TankPlayer, "accountId" | "userId" | "displayName">;

/** What the rules refuse, in words for the person who asked. */
export class TankRefusal extends Error {}

// The rules change the game that they are given, its players and its list of columns. Whatever lies deeper is
// replaced and never changed, so that a shot can keep the field before it, and a game its former states, for little.

export function copyGame(game: RulesGame): RulesGame {
  return { ...game, players: copyPlayers(game), gdd: { ...game.gdd, bands: [...game.gdd.bands] } };
}

export function copyPlayers(game: RulesGame): TankPlayer[] {
  return game.players.map((player) => ({ ...player }));
}

export function isAlive(tank: TankPlayer): boolean {
  return tank.hp > 0;
}

export function setEffects(tank: TankPlayer, effects: TankEffects): void {
  tank.effects = { ...tank.effects, ...effects };
}

export function clearEffects(tank: TankPlayer, ...names: (keyof TankEffects)[]): void {
  if (!tank.effects) return;
  const kept = { ...tank.effects };
  for (const name of names) delete kept[name];
  tank.effects = kept;
}

/** Whether a lock holds in this round. */
export function isLocked(
  game: RulesGame,
  tank: TankPlayer,
  lock: "lockAngle" | "lockMove" | "lockPower",
): boolean {
  return (tank.effects?.[lock] ?? 0) > game.round;
}

/** The row at which shells hit a tank and towards which they steer. */
export function aimRow(game: RulesGame, tank: TankPlayer): number {
  return game.gdd.version >= 3 ? tank.y - 12 : tank.y;
}

export function keepMines(hazards: readonly TankHazard[] = []): TankHazard[] {
  return hazards.filter(({ kind }) => kind === "mine");
}
