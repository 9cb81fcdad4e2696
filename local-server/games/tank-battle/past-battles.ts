/*
 * Builds two finished battles on demand. One is replayed from a recorded log, so it carries its
 * first state and can be signed as a replay; the other is put together from formulas as a final
 * state with a single shot. The table at the end maps conversation keys to the builder functions
 * themselves, so nothing is parsed or computed until one of them is called.
 */
import { type TankBattleState, type TankPlayer, TankReplay } from "../../../src/contracts/tank-battle";
import { newTankPlayer } from "../../../src/games/tank/engine/lobby";
import recordedBattle from "../../../src/games/tank/engine/recorded-battle.json";
import { replayTankLog } from "../../../src/games/tank/engine/replay";

/** One that its players can watch again. */
function finishedBattle(): TankBattleState {
  const { initial, records } = TankReplay.parse(recordedBattle);
  // The first state is kept as text inside gdd because signReplay parses gdd.initial to get the
  // start of the replay. The text is made before the field is set, so it does not contain itself.
  const gdd = initial.gdd && { ...initial.gdd, initial: JSON.stringify(initial) };
  return replayTankLog({ ...initial, gdd }, records);
}

const boardWidth = 1080;

/**
 * The two waves add at most 60 to either side of 340, so the ground stays between 280 and 400.
 * Both the terrain and the tanks take their height from here, which keeps them together.
 */
function hillAt(x: number): number {
  return Math.round(340 + 46 * Math.sin(x / 150) + 14 * Math.sin(x / 47));
}

/**
 * One height for every 5 units with both edges included: 1080 / 5 + 1 = 217 values. Since y grows
 * downwards, adding the depth lowers the ground.
 */
function heights(crater?: { x: number; radius: number }): number[] {
  return Array.from({ length: boardWidth / 5 + 1 }, (_, index) => {
    const x = 5 * index;
    // The depth follows a half circle. With the crater at 851 and radius 38, x = 850 sinks by
    // about 38, while x = 890 is 39 away and would give a negative square; the zero keeps the root
    // from becoming NaN.
    const depth = crater ? Math.sqrt(Math.max(0, crater.radius ** 2 - (x - crater.x) ** 2)) : 0;
    return Math.round(hillAt(x) + depth);
  });
}

function seatAt(key: string, displayName: string, x: number, hp: number): TankPlayer {
  const actor = { accountId: `account-${key}`, userId: `user-${key}`, displayName };
  const tank = key === "minjun" ? "cannon" : "twin";
  return { ...newTankPlayer(actor, tank, 0), ready: true, x, y: hillAt(x) - 12, hp };
}

/** One by rules that are no more, on the small board of that time. All that is left of it is its last shot. */
function earlierBattle(): TankBattleState {
  const [shooter, target] = [seatAt("minjun", "박민준", 210, 48), seatAt("seoyeon", "김서연", 845, 26)];
  // The ground under the target is blown away, so the tank ends 30 lower as well as without
  // health.
  const after = [shooter, { ...target, hp: 0, y: target.y + 30 }];
  const impact = { x: target.x + 6, y: target.y };
  // 49 points make 48 steps, so part runs from exactly 0 to exactly 1 and the path ends on the
  // impact.
  const points = Array.from({ length: 49 }, (_, index) => {
    const part = index / 48;
    // A parabola that is 0 at both ends and highest in the middle: 4 * 230 * 0.5 * 0.5 = 230.
    const rise = 4 * 230 * part * (1 - part);
    return {
      x: shooter.x + (impact.x - shooter.x) * part,
      y: shooter.y + (impact.y - shooter.y) * part - rise,
    };
  });
  const terrain = heights({ x: impact.x, radius: 38 });
  return {
    id: "9d2b7c64-1f0a-4c39-8f57-3e6a0d4b2c90",
    revision: 41,
    hostId: shooter.accountId,
    status: "finished",
    players: after,
    terrain,
    wind: 3,
    turn: 0,
    round: 17,
    readyAt: 0,
    deadline: 0,
    expiresAt: 0,
    winnerId: shooter.accountId,
    notice: "박민준 승리!",
    shot: {
      id: "last",
      startedAt: 0,
      duration: 3600,
      teleport: false,
      ammo: "basic",
      shooterId: shooter.accountId,
      angle: 45,
      direction: 1,
      paths: [{ points, impact, radius: 45, effect: "blast" }],
      frames: [{ terrain, players: after }],
      terrainBefore: heights(),
      playersBefore: [shooter, target],
    },
  };
}

/** The battles of earlier days, by the conversations where they were. Each is played when somebody asks for it. */
export const pastBattles: Readonly<Record<string, () => TankBattleState>> = {
  lunch: finishedBattle,
  random: earlierBattle,
};
