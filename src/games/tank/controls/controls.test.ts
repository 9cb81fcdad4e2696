/*
 * Drives the controls through charging, moving and turning on a clock that the tests advance by
 * hand. A faked requestAnimationFrame keeps the one pending callback, and wait moves the time on
 * and runs it, so each test decides when a frame is drawn. The server's answers are mocked, and
 * sent() lists the actions that would have reached it. The last two tests check the choice of
 * items and the key bindings without any frames.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { requestTankBattle } from "../../../api/tank-battle";
import type { Core } from "../../../core/core";
import { createTestCore } from "../../../core/test-core";
import { testBattle } from "../engine/test-battle";
import { chooseNextItem } from "../session/aiming";
import { battleState } from "../session/tank-battle";
import { bindKey, findControl } from "./control-settings";
import { pressControl, releaseControl, tankControls } from "./controls";

vi.mock("../../../api/tank-battle");

let core: Core;
let frame: FrameRequestCallback | undefined;
let time = 0;

/** Lets so many milliseconds pass, and then draws. */
async function wait(ms: number): Promise<void> {
  time += ms;
  // The pending frame is taken out before it is drawn, because drawing may request the next one,
  // which clearing afterwards would lose.
  const draw = frame;
  frame = undefined;
  draw?.(time);
  // A timer fires after the promises that are already settled have run on, so the answer to a
  // mocked request has been handled when wait returns.
  await new Promise((resolve) => setTimeout(resolve));
}

beforeEach(() => {
  core = createTestCore();
  time = 10_000;
  frame = undefined;
  vi.stubGlobal("requestAnimationFrame", (callback: FrameRequestCallback) => {
    frame = callback;
    return 1;
  });
  vi.stubGlobal("cancelAnimationFrame", () => {
    frame = undefined;
  });
  // Charges start by performance.now and grow by the time of the frames, so both must read the
  // same fake clock.
  vi.spyOn(performance, "now").mockImplementation(() => time);
  const game = testBattle(["scout", "ion"]);
  // Date is not faked: the turn has been open for a second of real time and has a minute left.
  const now = Date.now();
  Object.assign(game, { readyAt: now - 1000, deadline: now + 60_000 });
  battleState.patch(core, { accountId: "a", game, now });
  vi.mocked(requestTankBattle).mockImplementation(async () => ({ game, serverNow: Date.now() }));
});

afterEach(() => {
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
  // The mocked request collects its calls, and without this reset sent() would also list those of
  // earlier tests.
  vi.resetAllMocks();
});

/**
 * Requests that carry no action are dropped from the list.
 */
const sent = () => vi.mocked(requestTankBattle).mock.calls.flatMap(([, action]) => action ?? []);

test("a charge grows until it leaves by itself, and the key that comes up later does nothing", async () => {
  pressControl(core, "Space");
  // Pressed during a charge, a direction is refused, so held stays empty below.
  pressControl(core, "ArrowRight");
  await wait(612);
  expect(tankControls.get(core)).toMatchObject({ power: 50, held: [] });
  await wait(612);
  expect(sent()).toEqual([]);
  // At 1224 ms the charge is still held, and at 1225 ms the frame itself releases it at full
  // power. The release that follows finds no charge and sends nothing more.
  await wait(1);
  releaseControl(core, "Space");
  expect(sent()).toMatchObject([{ type: "fire", power: 100 }]);
  expect(tankControls.get(core)).toMatchObject({ lastPower: 100, chargedFrom: undefined });
});

test("a held direction moves step by step, one request at a time, until a step is refused", async () => {
  pressControl(core, "ArrowLeft");
  expect(sent()).toHaveLength(1);
  await wait(100);
  expect(sent()).toHaveLength(1);
  vi.mocked(requestTankBattle).mockRejectedValueOnce(new Error("refused"));
  // The press moved at 0 ms and set the next step for 170 ms, so the frame at 100 ms sent nothing.
  // This one sends the second step, whose refusal lets go of the direction; the frame at 340 ms
  // finds nothing held.
  await wait(70);
  await wait(170);
  expect(sent()).toMatchObject([{ type: "move", direction: -1 }, { type: "move" }]);
  expect(tankControls.get(core).held).toEqual([]);
});

test("in another player's turn only the barrel turns", async () => {
  battleState.patch(core, ({ game }) => ({ game: game && { ...game, turn: 1 } }));
  pressControl(core, "ArrowUp");
  // The barrel turns one degree on the press and another on this frame, 45 ms later.
  await wait(45);
  releaseControl(core, "ArrowUp");
  pressControl(core, "ArrowRight");
  pressControl(core, "Space");
  await wait(2000);
  expect(battleState.get(core).angle).toBe(32);
  expect(sent()).toEqual([]);
});

test("the next item is one that has not been shown, equal ones or not", () => {
  const [me] = battleState.get(core).game?.players ?? [];
  if (me) me.inventory = ["double", "double", "shield"];
  const items = [1, 2, 3].map(() => {
    chooseNextItem(core);
    return battleState.get(core).item;
  });
  expect(items).toEqual(["double", "shield", "double"]);
});

test("keys do what they are bound to, and the letters of old until they are given away", () => {
  const bindings = bindKey(bindKey({ KeyL: "ArrowLeft" }, "ArrowLeft", "KeyJ"), "ArrowRight", "KeyA");
  expect(bindings).toEqual({ KeyJ: "ArrowLeft", KeyA: "ArrowRight" });
  const codes = ["KeyJ", "KeyA", "ArrowLeft", "KeyW", "KeyL"];
  expect(codes.map((code) => findControl(bindings, code))).toEqual([
    "ArrowLeft",
    "ArrowRight",
    "ArrowLeft",
    "ArrowUp",
    undefined,
  ]);
  for (const code of ["KeyQ", "KeyE", "Escape", "Digit1"]) {
    // A key that cannot be bound returns the very same object, not an equal copy.
    expect(bindKey(bindings, "Space", code)).toBe(bindings);
  }
});
