/*
 * Checks that a battle can be played again exactly. A recorded battle must pass the verification
 * as it is and fail it after a change, and each of its steps must leave the state before it
 * untouched. The last test pins down the canonical text whose hash the verification compares.
 */
import { expect, test } from "vitest";
import { TankReplay } from "../../../contracts/tank-battle";
import { applyTankInput } from "./apply-input";
import { isRulesGame } from "./game";
import recordedBattle from "./recorded-battle.json";
import { canonicalTankJson, replayTankLog, verifyTankReplay } from "./replay";
import { testBattle } from "./test-battle";

const recorded = TankReplay.parse(recordedBattle);

function seal(replay: TankReplay) {
  return { data: JSON.stringify(replay), signature: "0".repeat(64) };
}

test("a recorded battle comes to the same end as on the server", async () => {
  expect(await verifyTankReplay(seal(recorded))).toEqual(recorded);
});

test("a replay in which anything was changed is refused", async () => {
  const last = recorded.records.length - 1;
  // Changes only the power in the last input, which stays valid JSON, so the refusal has to come
  // from comparing the end states and not from parsing.
  const records = recorded.records.map((entry, index) =>
    index === last ? { ...entry, input: entry.input.replace(/"power":\d+/, '"power":31') } : entry,
  );
  const changed = seal({ ...recorded, records });
  await expect(verifyTankReplay(changed)).rejects.toThrow("브라우저 리플레이 결과가 서버와 다릅니다.");
});

/**
 * Freezes a value to its full depth. Modules run in strict mode, so a later write to it throws and
 * fails the test. Parts already frozen are skipped, which spares those that successive states
 * share.
 */
function freeze<Value>(value: Value): Value {
  if (typeof value !== "object" || value === null || Object.isFrozen(value)) return value;
  Object.freeze(value);
  Object.values(value).forEach(freeze);
  return value;
}

test("no step changes the state that it begins with", () => {
  if (!isRulesGame(recorded.initial)) throw new Error("The recorded battle has no rules");
  recorded.records.reduce((game, { actor, userId, displayName, at, input }) => {
    const person = { accountId: actor, userId, displayName };
    return applyTankInput(freeze(game), person, JSON.parse(input), at);
  }, recorded.initial);
});

test("the canonical text leaves out what has no value, and knows no negative zero", () => {
  const game = { ...testBattle(["scout"]), wind: -0, snow: undefined };
  const text = canonicalTankJson(game);
  expect(text).toMatch(
    /^\{"deadline":\d+,"expiresAt":\d+,"gdd":\{.*"log":\[\].*,"hazards":\[\],"hostId":"a","id"/,
  );
  expect(text).toMatch(/"wind":0,"winnerId":null\}$/);
  expect(text).not.toContain('snow"');
  // With an empty log the very same object comes back, not a copy.
  expect(replayTankLog(game, [])).toBe(game);
});
