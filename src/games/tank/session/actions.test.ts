/*
 * Checks what a person is told when the request for an action breaks off. The outcome hangs on the
 * battle fetched afterwards: a changed revision means that the action arrived, the same one that
 * it did not, and no answer leaves it open.
 */
import { expect, test, vi } from "vitest";
import { requestTankBattle } from "../../../api/tank-battle";
import { createTestCore } from "../../../core/test-core";
import { testBattle } from "../engine/test-battle";
import { sendTankAction } from "./actions";
import { battleState } from "./tank-battle";

vi.mock("../../../api/tank-battle");

test.each([
  ["a turn that the server has taken, though nobody heard of it, has not failed", 8, undefined],
  ["a turn that has not reached the server has failed", 7, "조작을 처리하지 못했습니다."],
  ["without a connection nobody knows", undefined, "연결이 끊겼습니다. 대전은 계속 진행됩니다."],
])("%s", async (_, revision, text) => {
  const core = createTestCore();
  const game = { ...testBattle(["scout", "ion"]), revision: 7 };
  battleState.patch(core, { game });
  // Every action fails here; only a plain fetch can succeed, with the row's revision against the 7
  // on screen.
  vi.mocked(requestTankBattle).mockImplementation(async (_id, action) => {
    if (action || revision === undefined) throw new TypeError("Failed to fetch");
    return { game: { ...game, revision }, serverNow: Date.now() };
  });
  expect(await sendTankAction(core, { type: "skip" })).toBe(text === undefined);
  expect(battleState.get(core)).toMatchObject({ isBusy: false });
  expect(battleState.get(core).failure?.text).toBe(text);
});
