/*
 * Sets up a battle from a lobby. The ground is built first, because the column scaling, the
 * surface lookups and the searches for a start all read its bands. Each player then gets a tank,
 * health, fuel, a place and an inventory, the crates are filled, and only after that does the turn
 * logic take over. Chance comes from the game's seed and round with a separate salt for each
 * purpose, so the same lobby repeats the same draws.
 */
import type { TankId, TankPlayer } from "../../../contracts/tank-battle";
import { type RulesGame, TankRefusal } from "./game";
import { drawRound, salts } from "./seeded-draws";
import { drawColumnNear, drawPair, startRow } from "./start-columns";
import { itemPool } from "./tank-items";
import { randomTankPool, tankKinds } from "./tank-kinds";
import { tankMaps } from "./tank-maps";
import { buildBands, surfaceAt, toColumn, updateTerrainHeights } from "./terrain";
import { advanceTurn } from "./turns";

/**
 * Added to `at`, so both must be in the same unit.
 */
const gameLength = 3_600_000;

/** How many players sit in team A and in team B. */
export function countTeams({ players }: RulesGame): [number, number] {
  const size = (team: number) => players.filter((player) => player.team === team).length;
  return [size(0), size(1)];
}

function drawTank(game: RulesGame, seat: number): TankId {
  // The values 1 to 5 out of 100 give the super tank. Adding the seat to the salt gives each
  // player a separate draw.
  if (drawRound(game, salts.superTank + seat, 1, 100) <= 5) return "super";
  return randomTankPool[drawRound(game, salts.otherTank + seat, 0, randomTankPool.length - 1)] ?? "mortar";
}

/** Where the map lets a seat start: by its team, or else left and right in turn. */
function slotOf(game: RulesGame, tank: TankPlayer, seat: number): { side: 0 | 1; column: number } {
  // With teams, the slot counts the earlier players of the same team; without them, seats
  // alternate sides. On the canyon without teams, seat 3 gets side 1, slot 1 and map column 2700,
  // which is column 1890 on a field 2240 wide.
  const { map, teams } = game.gdd.options;
  const side = (teams ? tank.team : seat % 2) === 1 ? 1 : 0;
  const isBefore = (other: TankPlayer, index: number) => index < seat && other.team === tank.team;
  const slot = teams ? game.players.filter(isBefore).length : Math.floor(seat / 2);
  const { left, right } = tankMaps[map];
  return { side, column: toColumn(game, (side === 0 ? left : right)[slot] ?? 0) };
}

/** Turns a lobby into a battle. */
export function startTankGame(game: RulesGame, at: number): void {
  const { gdd, players } = game;
  const { map, teams, mode } = gdd.options;
  gdd.bands = buildBands(map, gdd.version >= 4 ? 2240 : 3200);
  const [teamA, teamB] = countTeams(game);
  if (teams && (teamA !== teamB || teamA === 0)) {
    throw new TankRefusal("팀 인원이 같아야 시작할 수 있습니다.");
  }
  const isDuel = players.length === 2;
  const pair = isDuel && gdd.version === 6 ? drawPair(game) : undefined;

  players.forEach((tank, seat) => {
    if (tank.randomTank) tank.tank = drawTank(game, seat);
    // Read after the draw above, so that health and fuel belong to the drawn tank.
    const { hp, move } = tankKinds[tank.tank];
    // In a team game the last argument is `false`, which Object.assign skips, so the teams stay;
    // otherwise each seat becomes a team of its own.
    Object.assign(tank, { hp, fuel: move, delay: seat }, !teams && { team: seat });
    const { side, column } = slotOf(game, tank, seat);
    const isNearSlot = isDuel && gdd.version === 5;
    tank.x = pair?.[seat] ?? (isNearSlot ? drawColumnNear(game, column, seat, side) : column);
    // In the cavern the search starts at row 500, below the roof at 420, and meets the floor at
    // 850, so y becomes 838.
    tank.y = surfaceAt(game, tank.x, startRow(game)) - 12;
    tank.inventory = ["double", mode === "firepower" ? "powerUp" : "teleport"];
    tank.double = 1;
    tank.teleport = mode === "firepower" ? 0 : 1;
  });

  const pool = itemPool(mode);
  gdd.supplies = tankMaps[map].supply.map((worldX, index) => ({
    x: toColumn(game, worldX),
    item: pool[drawRound(game, salts.supply + index, 0, pool.length - 1)] ?? "double",
  }));
  game.status = "playing";
  game.turn = players.length - 1;
  game.expiresAt = at + gameLength;
  updateTerrainHeights(game);
  advanceTurn(game, at);
  game.notice = "바람을 읽고 포신을 조준하세요.";
}
