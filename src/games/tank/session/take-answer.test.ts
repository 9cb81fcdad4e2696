/*
 * Checks how an answer of the server changes the battle on the screen: which state stays shown,
 * how the clock, the aim and an open question follow, and when a refusal is forgotten. The
 * function returns only changes, so the tests spread them over the earlier battle before they
 * compare.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import type { TankBattleState } from "../../../contracts/tank-battle";
import { createTestCore } from "../../../core/test-core";
import { testBattle } from "../engine/test-battle";
import { takeAnswer } from "./take-answer";
import { battleState, type TankBattle } from "./tank-battle";

let battle: TankBattle;

beforeEach(() => {
  // The latest answer came at 1000, so one from 999 is overtaken, while one from exactly 1000
  // still counts.
  battle = { ...battleState.get(createTestCore()), accountId: "a", answeredAt: 1000 };
});

afterEach(() => {
  vi.unstubAllGlobals();
});

const playing: TankBattleState = { ...testBattle(["scout", "ion"]), revision: 7 };
const finished: TankBattleState = { ...playing, status: "finished" };
/**
 * Another id with a lower revision: revisions are compared only within one battle, so the 0 does
 * not make it older than a 7.
 */
const lobby: TankBattleState = {
  ...playing,
  id: "7a0a3a8e-2f2e-4b63-9a52-0d6b7f3f1c11",
  status: "lobby",
  revision: 0,
};
const newer: TankBattleState = { ...playing, revision: 8 };

// The columns are the name, what is on the screen, the answered battle, the server's time and the
// battle expected to be shown.
test.each<[string, Partial<TankBattle>, TankBattleState | null, number, TankBattleState | null]>([
  ["the first battle", { game: null }, playing, 1000, playing],
  ["a newer state", { game: playing }, newer, 1000, newer],
  ["no older state", { game: newer }, playing, 1000, newer],
  ["nothing from an answer that was overtaken", { game: playing }, newer, 999, playing],
  ["no end of a battle that the server has forgotten", { game: playing }, null, 1000, playing],
  ["no lobby while one looks at a result", { game: finished }, lobby, 1000, finished],
  [
    "the lobby after going back from the result",
    { game: finished, supersededId: finished.id },
    lobby,
    1000,
    lobby,
  ],
  ["another battle in the place of a lobby", { game: lobby }, playing, 1000, playing],
])("shows %s", (_, shown, game, serverNow, expected) => {
  const before = { ...battle, ...shown };
  const after = { ...before, ...takeAnswer(before, { game, serverNow }, 400) };
  expect(after.game).toBe(expected);
});

test("knows the server's time by its latest answer", () => {
  // The offset is 5000 - 1200 = 3800, which added to the device's time gives the server's.
  expect(takeAnswer(battle, { game: null, serverNow: 5000 }, 1200)).toMatchObject({
    clockOffset: 3800,
    now: 5000,
  });
});

test("the aim follows the tank, its locks and its items", () => {
  const game = testBattle(["scout", "ion"]);
  game.round = 1;
  const [me, opponent] = game.players;
  if (!me || !opponent) throw new Error("Two play");
  [me.x, opponent.x] = [900, 300];
  const take = () => takeAnswer({ ...battle, angle: 85, item: "summon" }, { game, serverNow: 2000 }, 0);
  // The opponent at 300 is left of 900, hence -1. The angle of 85 is cut to the scout's limit of
  // 40, and the item goes because the person does not hold it.
  expect(take()).toMatchObject({ direction: -1, angle: 40, item: null });

  // Locks until round 3 hold in round 1, so the angle and power stored with them replace the
  // person's own.
  me.effects = { lockAngle: 3, lockPower: 3, angle: 12, power: 77 };
  expect(take()).toMatchObject({ angle: 12, power: 77, powerTarget: 77 });
});

// The finished state needs revision 8, since an equal one would leave the shown battle in place.
// In the last row the id stays the same, so it is the change from lobby to playing that closes
// both.
test.each<[string, TankBattleState, TankBattleState, Partial<TankBattle>]>([
  ["stays open while the battle goes on", playing, newer, { isLeaving: true }],
  ["ends with the battle", playing, { ...finished, revision: 8 }, { isLeaving: false }],
  ["ends with the start", lobby, { ...playing, id: lobby.id }, { isLeaving: false, isReplayOpen: false }],
])("the question whether to leave %s", (_, game, answered, expected) => {
  const before = { ...battle, game, isLeaving: true, isReplayOpen: true };
  const after = { ...before, ...takeAnswer(before, { game: answered, serverNow: 2000 }, 0) };
  expect(after).toMatchObject(expected);
});

// The person sits in seat 0. The round rises in both rows, so only whose turn it is decides.
test.each([
  ["stays to be read while the other plays", 1, true],
  ["is gone with the person's next turn", 0, false],
])("what was refused %s", (_, turn, isKept) => {
  const failure = { of: "acting", text: "지금은 조작할 수 없습니다." } as const;
  const before = { ...battle, game: playing, failure };
  const game = { ...newer, round: playing.round + 1, turn };
  const after = { ...before, ...takeAnswer(before, { game, serverNow: 2000 }, 0) };
  expect(after.failure).toBe(isKept ? failure : undefined);
});
