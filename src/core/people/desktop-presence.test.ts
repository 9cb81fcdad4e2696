/*
 * Drives presence tracking with fake timers, a stubbed fetch that counts heartbeats, and a
 * captured send. Stubbed page globals let a test fire a keydown and switch focus. Without the
 * pelloraDesktop global the tracker reports by heartbeat; with it, reports go through send.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { type PresenceTracking, startPresenceTracking } from "./desktop-presence";

let tracking: PresenceTracking | undefined;
let focused: boolean;
const listeners = new Map<string, (event: { isTrusted: boolean }) => void>();
const heartbeat = vi.fn(() => Promise.resolve(new Response()));
const send = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  focused = true;
  vi.stubGlobal("fetch", heartbeat);
  vi.stubGlobal("document", { visibilityState: "visible", hasFocus: () => focused });
  // Holds one listener per event type, so each new tracker replaces the one before it.
  vi.stubGlobal("addEventListener", (type: string, listener: () => void) => listeners.set(type, listener));
});

afterEach(() => {
  tracking?.stop();
  vi.clearAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

function act(isTrusted = true): void {
  listeners.get("keydown")?.({ isTrusted });
}

async function pass(seconds: number): Promise<void> {
  await vi.advanceTimersByTimeAsync(seconds * 1000);
}

test("in a browser the person at work shows as present, with one request in 30 seconds", async () => {
  tracking = startPresenceTracking(send);
  expect(heartbeat).toHaveBeenCalledTimes(1);
  for (let second = 0; second < 65; second += 1) {
    act();
    await pass(1);
  }
  // One goes out at the start, then the timer fires at 30 and 60 seconds.
  expect(heartbeat).toHaveBeenCalledTimes(3);
  await pass(300);
  // The timer due at 90 seconds still reports, as the last key came at 64, only 26 seconds before.
  expect(heartbeat).toHaveBeenCalledTimes(4);

  act();
  expect(heartbeat).toHaveBeenCalledTimes(5);
  await pass(300);
  focused = false;
  act();
  focused = true;
  act(false);
  await pass(300);
  expect(heartbeat).toHaveBeenCalledTimes(5);
  expect(send).not.toHaveBeenCalled();
});

test("the person at work stays present once a clock that was hours ahead is put right", async () => {
  tracking = startPresenceTracking(send);
  // The last report now lies nine hours ahead; without the 30-second cap on the wait, the next
  // would be that late.
  vi.setSystemTime(Date.now() - 9 * 3_600_000);
  for (let second = 0; second < 65; second += 1) {
    act();
    await pass(1);
  }
  expect(heartbeat).toHaveBeenCalledTimes(3);
});

test("the desktop shell's own presence is passed on, completed by what the person does here", async () => {
  let push = (_state: unknown) => {};
  let answer = (_state: unknown) => {};
  vi.stubGlobal("pelloraDesktop", {
    getPresenceState: () => new Promise((resolve) => (answer = resolve)),
    onPresenceState: (listener: typeof push) => {
      push = listener;
      return () => {};
    },
  });
  tracking = startPresenceTracking(send);
  const sent = () => send.mock.calls.splice(0).map(([{ offline, idleSeconds }]) => [offline, idleSeconds]);

  push({ offline: false, idleSeconds: null });
  // The push came after the question, so this older answer is dropped.
  answer({ offline: true, idleSeconds: null });
  await pass(0);
  expect(sent()).toEqual([[false, null]]);

  act();
  await pass(12);
  tracking.refresh();
  answer({ offline: false, idleSeconds: null });
  await pass(0);
  // Neither this state nor the next is sent on.
  push({ offline: false, idleSeconds: 90_000 });
  push({ offline: "no", idleSeconds: 1 });
  push({ offline: false, idleSeconds: 7 });
  expect(sent()).toEqual([
    [false, 0],
    [false, 12],
    [false, 7],
  ]);

  push({ offline: true, idleSeconds: null });
  await pass(60);
  act();
  // Idle time counts from the key 12 seconds earlier; the key pressed while offline sends nothing.
  expect(sent()).toEqual([[true, 12]]);
  expect(heartbeat).not.toHaveBeenCalled();
});
