/*
 * Plays small battles through the entry for inputs and checks the states that come back. One
 * helper acts for a member, one sends an input without an action so that only time passes, and one
 * changes the turn directly on a prepared battle. An input gives a new state and leaves the old
 * one alone, which lets several cases start from one shared battle.
 */
import { describe, expect, test } from "vitest";
import { TankAction, type TankPlayer, type TankRules } from "../../../contracts/tank-battle";
import { applyTankInput } from "./apply-input";
import type { RulesGame } from "./game";
import { testBattle, testLobby } from "./test-battle";
import { advanceTurn } from "./turns";

/**
 * The condition is true for every type and serves only to take the union apart, so that each
 * action keeps its own fields. A plain Omit on the union would keep just the fields that all
 * actions share.
 */
type Without<Action> = Action extends unknown ? Omit<Action, "gameId" | "revision"> : never;

/** Lets a member act on the state that they see, as soon as their turn has begun. */
function play(game: RulesGame, name: string, action: Without<TankAction>, at = game.readyAt): RulesGame {
  // One name serves as account, user and display name, which is why notices and winners below read
  // "a" or "c".
  const actor = { accountId: name, userId: name, displayName: name };
  const { id: gameId, revision } = game;
  // Takes the id and revision from the given state, so the action is never out of date. Parsing it
  // also holds the test to the contract for actions.
  return applyTankInput(game, actor, TankAction.parse({ ...action, gameId, revision }), at);
}

function tick(game: RulesGame, at: number): RulesGame {
  return applyTankInput(game, { accountId: "a", userId: "a", displayName: "a" }, null, at);
}

const shot = { type: "fire", direction: 1, angle: 40, power: 60, item: null } as const;

test("a lobby becomes a battle eight seconds after its host has started it", () => {
  const lobby = testLobby(["scout", "cannon"]);
  const starting = play(lobby, "a", { type: "start" }, 1000);
  // One millisecond before 1000 + 8000 nothing is due, and the same object comes back.
  expect(tick(starting, 8999)).toBe(starting);
  const battle = tick(starting, 9000);
  expect(battle).toMatchObject({ status: "playing", round: 1, turn: 0, readyAt: 9000, deadline: 29_000 });
  const [one, other] = battle.players;
  expect(Math.abs((one?.x ?? 0) - (other?.x ?? 0))).toBeGreaterThanOrEqual(96);
  // The start and the tick that began the battle; the early tick changed nothing and left no
  // entry.
  expect(battle.gdd.log).toHaveLength(2);
});

test("six tanks start on both sides in turn", () => {
  const six = testLobby(["scout", "scout", "scout", "scout", "scout", "scout"]);
  const battle = tick(play(six, "a", { type: "start" }, 0), 8000);
  // Even seats go left and odd ones right, each 56 columns beyond the last on its side: 448, 504,
  // 560 and 1680, 1736, 1792.
  expect(battle.players.map(({ x }) => x)).toEqual([448, 1680, 504, 1736, 560, 1792]);
});

describe("refuses", () => {
  const lobby = testLobby(["scout", "cannon"]);
  const battle = testBattle(["scout", "cannon"]);
  // Each case holds a function, so that the refusal is thrown inside the expectation and not while
  // the table is built. The shot at the deadline shows that this moment is already too late.
  const cases: [string, () => RulesGame, string][] = [
    [
      "a guest who is no player",
      () => play(lobby, "z", { type: "ready", ready: true }),
      "대전에 먼저 참여해 주세요.",
    ],
    [
      "a start by another than the host",
      () => play(lobby, "b", { type: "start" }),
      "방장이 모두 준비된 뒤 시작할 수 있습니다.",
    ],
    ["to join a battle", () => play(battle, "z", { type: "join", tank: "ion" }), "지금은 관전만 가능합니다."],
    ["a shot out of turn", () => play(battle, "b", shot), "지금은 조작할 수 없습니다."],
    [
      "a shot after the deadline",
      () => play(battle, "a", shot, battle.deadline),
      "지금은 조작할 수 없습니다.",
    ],
    [
      "an angle that the tank cannot reach",
      () => play(battle, "a", { ...shot, angle: 41 }),
      "허용 사각 밖입니다.",
    ],
    [
      "an item that nobody holds",
      () => play(battle, "a", { type: "item", item: "fog" }),
      "보유하지 않은 아이템입니다.",
    ],
    [
      "a teleport off the field",
      () => play(battle, "a", { ...shot, direction: -1, power: 100, item: "teleport" }),
      "안전한 착탄 위치가 없어 아이템을 유지했습니다.",
    ],
  ];
  test.each(cases)("%s", (_, act, message) => {
    expect(act).toThrow(message);
  });

  test("what is based on an older state", () => {
    // The ping raises the revision, so an action with the battle's earlier one is stale. The
    // helper cannot show this, as it would send the revision of the state it is given.
    const later = play(battle, "a", { type: "ping", ping: "nice" });
    const { id: gameId, revision } = battle;
    const actor = { accountId: "a", userId: "a", displayName: "a" };
    const act = () => applyTankInput(later, actor, { type: "skip", gameId, revision }, battle.readyAt);
    expect(act).toThrow("대전 상태가 바뀌었습니다. 다시 시도해 주세요.");
  });
});

test("what changes nothing gives the same state back", () => {
  const lobby = testLobby(["scout", "cannon"]);
  // The first seat is ready already, and the second player already has a seat, so neither action
  // has anything to do.
  expect(play(lobby, "a", { type: "ready", ready: true })).toBe(lobby);
  expect(play(lobby, "b", { type: "join", tank: "ion" })).toBe(lobby);
});

test("whoever misses three turns in a row is out", () => {
  // Starts with two missed turns, so that a single timeout makes the third.
  let game = testBattle(["scout", "cannon", "ion"], {}, [{ missed: 2 }]);
  game = tick(game, game.deadline);
  expect(game.notice).toBe("a · 시간 초과 · 항복");
  expect(game.players[0]).toMatchObject({ hp: 0, missed: 3, delay: 80 });
});

test("a battle ends with the 800th entry of its log", () => {
  const entry = { actor: "a", userId: "a", displayName: "a", at: 0, input: "null" };
  // Leaves room for one entry. The copies are one and the same object, as only their number
  // matters here.
  const game = testBattle(["scout", "cannon"], { log: Array(799).fill(entry) });
  // The last place is kept from players' actions: a skip is refused at 799 entries, while the tick
  // takes the place and closes the battle.
  expect(() => play(game, "a", { type: "skip" })).toThrow("입력 기록 한도에 도달한 대전입니다.");
  const ended = tick(game, game.readyAt);
  expect(ended).toMatchObject({ status: "finished", notice: "입력 기록 한도에 도달해 대전을 종료했습니다." });
  expect(ended.gdd.log).toHaveLength(800);
});

test("a move takes what fuel is left", () => {
  const game = testBattle(["scout", "cannon"], {}, [{ fuel: 2 }]);
  // All of the 2 that was left is spent and counted as moved; little fuel shortens the move
  // instead of forbidding it.
  expect(play(game, "a", { type: "move", direction: -1 }).players[0]).toMatchObject({
    x: 390,
    fuel: 0,
    moved: 2,
  });
});

test("the second half of a double shot waits for the first", () => {
  const game = testBattle(["scout", "cannon"]);
  const { shot: fired, players } = play(game, "a", { ...shot, item: "double" });
  const [first, second] = fired?.paths ?? [];
  // The second shell leaves 60 ticks after the first has hit: an impact at tick 100 would mean a
  // launch at 160.
  expect(second?.launchTick).toBe((first?.impactTick ?? 0) + 60);
  // The counter beside the inventory has to fall together with the item.
  expect(players[0]).toMatchObject({ inventory: ["teleport"], double: 0, delay: 560 + 180 });
});

test("a shield takes the shell, and is gone", () => {
  const game = testBattle(["mortar", "cannon"], {}, [{}, { x: 440, effects: { shield: true } }]);
  const { shot: fired, players } = play(game, "a", { ...shot, angle: 20, power: 30 });
  expect(fired?.paths).toMatchObject([{ shieldId: "b" }]);
  expect(players[1]).toMatchObject({ hp: 92, effects: {} });
  // Needs a check of its own, because the empty object in the match above would accept any
  // effects.
  expect(players[1]?.effects).not.toHaveProperty("shield");
});

/** The tank of the turn that begins after the first player has passed. */
function nextTurn(tank: Partial<TankPlayer>, rules: Partial<TankRules> = {}, game: Partial<RulesGame> = {}) {
  // Lays the given fields over a fresh battle, so nothing carries over between tests.
  const battle = Object.assign(testBattle(["scout", "bulwark", "ion"], rules, [{}, tank]), game);
  // Changes the battle in place, which is why the result is read from the same object.
  advanceTurn(battle, 0, { isPassed: true });
  return { tank: battle.players[1], game: battle };
}

// The tank has 100 health at most, so the poison stops at 20: 22 falls to 20, while 15 stays, and
// the poison ends either way. Of the effects, 2 has run out when the new turn begins and 3 still
// holds. The plain fuel of 60 proves that the first is gone, since a match would overlook an extra
// field.
test.each([
  ["takes a poisoned tank to a fifth of its health", { hp: 22, poisoned: true }, { hp: 20, poisoned: false }],
  ["takes no more from a weaker one", { hp: 15, poisoned: true }, { hp: 15, poisoned: false }],
  [
    "ends what has lasted long enough",
    { effects: { moveUp: 2, lockMove: 3 } },
    { fuel: 60, effects: { lockMove: 3 } },
  ],
  ["doubles the fuel of the nimble", { effects: { moveUp: 3 } }, { fuel: 120 }],
])("a new turn %s", (_, before, after) => {
  expect(nextTurn(before).tank).toMatchObject(after);
});

test("a mine goes off under the tank that stands on it, and hits the armoured harder", () => {
  // The late expiry makes sure that the tank sets the mine off before its time runs out.
  const mine = {
    id: "m",
    kind: "mine",
    x: 700,
    y: 850,
    radius: 30,
    damage: 32,
    ownerId: "a",
    expiresRound: 999,
  } as const;
  const { tank, game } = nextTurn({}, {}, { hazards: [mine] });
  // The tank loses 39.3 to a mine of 32. The comparison is approximate because healths with
  // decimals are not exact in floating point.
  expect(tank?.hp).toBeCloseTo(100 - 39.3);
  expect(game.hazards).toEqual([]);
});

test("a fire drifts with the wind as far as the edge, and a cloud stays even beyond it", () => {
  const lies = { radius: 30, damage: 2, ownerId: "a", expiresRound: 99 };
  // The flame starts 10 columns inside the left edge and the cloud 4 beyond it, so one drift tests
  // both rules.
  const { game } = nextTurn(
    {},
    {},
    {
      hazards: [
        { ...lies, id: "f", kind: "flame", x: 10, y: 850 },
        { ...lies, id: "g", kind: "gas", x: -4, y: 850 },
      ],
    },
  );
  // Makes sure that the wind blows left; otherwise the flame would not come to the edge. It then
  // stops at 0, and the cloud is not pulled back from -4.
  expect(game.wind).toBeLessThan(0);
  expect(game.hazards).toMatchObject([{ x: 0 }, { x: -4 }]);
});

test("the older rules end a battle after thirty turns, for whoever has waited least", () => {
  // A delay of 500 keeps the second tank from having the least, and the third wins. In version 5
  // the same round 30 ends nothing.
  const { game } = nextTurn({ delay: 500 }, { version: 4 }, { round: 30 });
  expect(game).toMatchObject({ status: "finished", winnerId: "c", notice: "c 승리!" });
  expect(nextTurn({}, { version: 5 }, { round: 30 }).game.status).toBe("playing");
});
