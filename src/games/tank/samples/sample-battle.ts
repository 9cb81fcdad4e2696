/*
 * Builds a battle of six for display and fires a single shot in it through the engine's own input
 * handling. The shot needs a battle whose turn points to a player, and it takes aim, power, ammo
 * and item from the same choice that built the field.
 */
import type { TankAmmo, TankId, TankItemId, TankMapId, TankRules } from "../../../contracts/tank-battle";
import { applyTankInput } from "../engine/apply-input";
import type { RulesGame } from "../engine/game";
import { tankMaps } from "../engine/tank-maps";
import { buildBands, surfaceAt, toColumn, updateTerrainHeights } from "../engine/terrain";
import { testBattle } from "../engine/test-battle";

export interface SampleChoice {
  map: TankMapId;
  tank: TankId;
  ammo: TankAmmo;
  item: TankItemId | null;
  angle: number;
  power: number;
  wind: number;
  /** Snow, fog, a pillar, a tornado, a shield and whatever else can lie about. */
  weather: boolean;
  version: TankRules["version"];
}

const names = ["김서연", "박민준", "이하은", "Alexandra Papadopoulos-Richardson", "남궁하늘별", "최지훈"];

/** A battle of six on any of the fields, with the first tank on turn. */
export function createSampleBattle({ map, tank, item, wind, weather, version }: SampleChoice): RulesGame {
  // The chosen tank takes seat 0 and so the first turn; the other five are fixed, so a kind can
  // appear twice.
  const tanks: TankId[] = [tank, "laser", "poseidon", "bulwark", "cannon", "ion"];
  const game = testBattle(tanks, { version, bands: buildBands(map, 2240) });
  game.gdd.options = { ...game.gdd.options, map, teams: weather };
  const { left, right, supply, amp } = tankMaps[map];
  // On a field without gaps they stand close enough to be seen together.
  const starts = map === "plain" ? [1300, 1900, 1100, 2080, 900, 2280] : [...left, ...right];
  // Even seats form team 0 and odd ones team 1. Health falls by 12 per seat, from nothing for the
  // first to 60 for the sixth, so the bars differ. The height is read at the column already stored
  // in `x`, so the two lines must keep their order.
  game.players.forEach((player, seat) => {
    player.displayName = names[seat] ?? "";
    player.team = seat % 2;
    player.x = toColumn(game, starts[seat] ?? 0);
    player.y = surfaceAt(game, player.x) - 12;
    player.hp -= seat * 12;
    player.inventory = item ? [item] : [];
  });
  updateTerrainHeights(game);
  game.wind = wind;
  game.gdd.supplies = supply.map((x) => ({ x: toColumn(game, x), item: "double" }));
  if (!weather) return game;

  game.snow = true;
  game.gdd.fogUntil = 9;
  game.gdd.pillars = [{ x: toColumn(game, amp[0] ?? 0), expires: 9 }];
  game.gdd.tornado = { x: 1120, expires: 9 };
  game.gdd.pings = [{ accountId: "a", text: "좋은 한 발!", until: Number.POSITIVE_INFINITY }];
  const [first, , third] = game.players;
  if (first) first.effects = { shield: true };
  game.hazards = (["flame", "gas", "mine"] as const).map((kind, index) => {
    // The three hazards lie 110, 220 and 330 to the right of the third tank.
    const x = (third?.x ?? 0) + 110 + 110 * index;
    return { id: kind, kind, x, y: surfaceAt(game, x), radius: 45, damage: 9, ownerId: "b", expiresRound: 9 };
  });
  return game;
}

/**
 * Faces the first living player of another team: on the plain, seat 0 at 1300 looks right towards
 * seat 1 at 1900. Without a target it also fires to the right.
 */
export function fireSample(
  game: RulesGame,
  { ammo, item, angle, power }: SampleChoice,
  at: number,
): RulesGame {
  const shooter = game.players[game.turn];
  if (!shooter) return game;
  const target = game.players.find(({ team, hp }) => team !== shooter.team && hp > 0);
  const direction = target && target.x < shooter.x ? -1 : 1;
  const action = { type: "fire", gameId: game.id, revision: game.revision, direction } as const;
  // The copy opens the turn at exactly `at` and ends it 1 ms later, so the shot falls inside its
  // turn whatever times the battle had. The game passed in keeps its own times.
  return applyTankInput(
    { ...game, readyAt: at, deadline: at + 1, expiresAt: at + 1 },
    shooter,
    { ...action, angle, power, ammo, item },
    at,
  );
}
