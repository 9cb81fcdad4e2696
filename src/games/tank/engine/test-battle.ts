import {
  type TankId,
  type TankPlayer,
  TankRoomOptions,
  type TankRules,
} from "../../../contracts/tank-battle";
import type { RulesGame } from "./game";
import { newTankLobby, newTankPlayer } from "./lobby";
import { buildBands, surfaceAt, updateTerrainHeights } from "./terrain";

const start = 1_770_000_000_000;

/** A lobby for tests, with a ready seat for each tank. Its members are called by the letters of the alphabet. */
export function testLobby(tanks: readonly TankId[], rules: Partial<TankRules> = {}): RulesGame {
  const players = tanks.map((tank, seat) => {
    const name = "abcdef"[seat] ?? "";
    const actor = { accountId: name, userId: name, displayName: name };
    return { ...newTankPlayer(actor, tank, seat), ready: true };
  });
  return newTankLobby(
    { id: "4f9b0f52-6f5e-4f0e-9a55-0b7d3ea6a001", players, expiresAt: start + 600_000 },
    { seed: "0123456789abcdef", code: "ABCDEF", options: TankRoomOptions.parse({}), ...rules },
  );
}

/** A battle on the plain without wind; the first tank is on turn, and the others stand 300 columns apart. */
export function testBattle(
  tanks: readonly TankId[],
  rules: Partial<TankRules> = {},
  changes: readonly Partial<TankPlayer>[] = [],
): RulesGame {
  const game = testLobby(tanks, rules);
  game.gdd.bands = rules.bands ?? buildBands("plain", 2240);
  game.players.forEach((tank, seat) => {
    tank.x = 400 + 300 * seat;
    tank.y = surfaceAt(game, tank.x) - 12;
    Object.assign(tank, changes[seat]);
  });
  updateTerrainHeights(game);
  const turn = { round: 1, readyAt: start, deadline: start + 20_000, hazards: [], snow: false };
  return Object.assign(game, { status: "playing" }, turn);
}
