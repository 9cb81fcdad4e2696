/*
 * Draws the weather of a round and writes it onto the game. rollRoundWeather is the way in;
 * advanceTurn calls it once the round number has gone up, so what expires is measured against the
 * new round. Counters and end rounds that must outlast a round stay in gdd, while wind, snow and
 * firePillar are set anew each time. Old pillars and an old tornado have to go before new ones are
 * raised, since both raising steps hold back while one still stands.
 */
import { isAlive, keepMines, type RulesGame } from "./game";
import { drawRound, salts } from "./seeded-draws";
import { tankMaps } from "./tank-maps";
import { toColumn } from "./terrain";

const strongWind = 8;

function rollWind(game: RulesGame): void {
  const [least, greatest] = tankMaps[game.gdd.options.map].wind;
  const drawn = drawRound(game, salts.windStrength, least, greatest);
  // Nobody has to fight a storm for long.
  const strength = game.gdd.strongWind >= 3 ? Math.min(5, drawn) : drawn;
  // The sign is the direction: sufferHazards lets flames drift to lower columns when the wind is
  // negative.
  game.wind = drawRound(game, salts.windDirection, 0, 1) === 1 ? strength : -strength;
  // Three rounds in a row of 8 or more bring the count to 3. The next strength is then held to 5
  // at most, which is below 8 and so sets the count back to 0.
  game.gdd.strongWind = strength >= strongWind ? game.gdd.strongWind + 1 : 0;
}

function rollSnow(game: RulesGame): void {
  const chance = game.gdd.options.mode === "practice" ? 4 : 8;
  if (drawRound(game, salts.snowfall, 0, 99) < chance) {
    // A snowfall of length 3 drawn in round 10 ends at 13, so it snows in rounds 10, 11 and 12.
    game.gdd.snowUntil = game.round + drawRound(game, salts.snowLength, 3, 5);
  }
  game.snow = game.gdd.snowUntil > game.round;
  // This comes before sufferHazards in the turn, so a hazard dropped here no longer hurts the tank
  // that is about to play.
  if (game.snow) game.hazards = keepMines(game.hazards);
}

/** Looks eight times for a place where neither a pillar nor a tank stands. */
function findPillarColumn(game: RulesGame, pillar: number): number | undefined {
  const { amp } = tankMaps[game.gdd.options.map];
  for (let attempt = 0; attempt < 8; attempt++) {
    // Each pillar has eight salts of its own, 0 to 7 for the first and 8 to 15 for the second, so
    // no attempt repeats the draw of another.
    const slot = drawRound(game, salts.pillarSlot + 8 * pillar + attempt, 0, amp.length - 1);
    const column = toColumn(game, amp[slot] ?? 0);
    const isTaken =
      game.gdd.pillars.some(({ x }) => x === column) ||
      game.players.some((tank) => isAlive(tank) && Math.abs(tank.x - column) < 40);
    // When all eight attempts fail, the result is undefined and raisePillars leaves that pillar
    // out.
    if (!isTaken) return column;
  }
}

function raisePillars(game: RulesGame): void {
  const { gdd, round } = game;
  const isDue = round >= 3 && gdd.pillars.length === 0 && round >= gdd.pillarCooldown;
  if (!isDue || (gdd.options.mode === "practice" && round % 2 === 0)) return;
  const count = drawRound(game, salts.pillarCount, 1, 2);
  for (let pillar = 0; pillar < count; pillar++) {
    const x = findPillarColumn(game, pillar);
    // The list is replaced at once, so the search for the second pillar already sees the first.
    // One raised in round 3 expires at 7 and stands through round 6.
    if (x !== undefined) gdd.pillars = [...gdd.pillars, { x, expires: round + 4 }];
  }
  // The pause also starts when no place was found. After round 3 the next pillars can come in
  // round 9.
  gdd.pillarCooldown = round + 6;
}

function raiseTornado({ gdd, round }: RulesGame, x: number): void {
  const isStormy = gdd.options.map === "windway" || gdd.options.map === "cavern";
  // With no tornado standing, one rises in rounds 1, 7, 13 and so on, and each lasts three rounds.
  if (isStormy && !gdd.tornado && round % 6 === 1) gdd.tornado = { x, expires: round + 3 };
}

/** Makes the weather of the round that has just begun. */
export function rollRoundWeather(game: RulesGame): void {
  const { gdd, round } = game;
  rollWind(game);
  rollSnow(game);
  gdd.pillars = gdd.pillars.filter(({ expires }) => expires > round);
  if (gdd.tornado && gdd.tornado.expires <= round) gdd.tornado = null;
  raisePillars(game);
  raiseTornado(game, toColumn(game, 1600));
  // Only the first pillar in the list reaches firePillar, even when two were raised.
  const [first] = gdd.pillars;
  game.firePillar = first
    ? { x: first.x, width: 36, top: 0, bottom: 1200, expiresRound: first.expires }
    : null;
}
