/*
 * Runs the hand-off against a fake plug-in and fake timers, changing the app's state and counting
 * how often the web client is opened. The first test follows the key that allows one opening for
 * each destination; the other two let the registration for notifications fail, once in a passing
 * way and once in a way that only the person can mend.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { registerForPush } from "../push/registration";
import { aSession, createTestApp, headquarters, laboratory } from "../test-app";
import { findHindrance, handOffWhenSettled, retryHandOff } from "./hand-off";

const plugin = vi.hoisted(() => ({ openWebApp: vi.fn(), syncPushRegistration: vi.fn() }));
vi.mock("../../../lib/native-plugins", async (importOriginal) => ({
  ...(await importOriginal<object>()),
  // Only the plug-in is replaced; the module's other exports stay real, since turning a failure
  // into a sentence needs `getNativeErrorCode`.
  getNativePlugin: () => plugin,
}));

const busy = Object.assign(new Error("busy"), { code: "MOBILE_AUTH_BUSY" });
const withPush = { ...headquarters, features: { mobileTokenAuth: true, pushRelay: true } };

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers();
});
afterEach(() => void vi.useRealTimers());

it("opens the web client once, and after a failure only when the person tries again", async () => {
  const app = createTestApp();
  plugin.openWebApp.mockRejectedValueOnce(busy);
  handOffWhenSettled(app);
  // Advancing by zero lets the rejected promise settle without moving the clock.
  await vi.advanceTimersByTimeAsync(0);
  expect(app.state.handOffError).toContain("다른 로그인 요청을");

  // Opening the settings takes the key away and closing them brings the same one back. It still
  // equals `handOffKey`, and the new expiry time is no part of it, so nothing is opened again.
  app.patch({ settingsOpen: true });
  app.patch({ settingsOpen: false, session: aSession({ accessExpiresAt: "2030-01-01T00:30:00Z" }) });
  expect(plugin.openWebApp).toHaveBeenCalledTimes(1);

  await retryHandOff(app);
  expect(plugin.openWebApp.mock.calls).toEqual(Array(2).fill([{ serverId: headquarters.serverId }]));
  expect(app.state.handOffError).toBeUndefined();

  // The destination in the key changes from `home` to `channel:general:m1`, which permits another
  // opening without a retry.
  app.patch({
    pushTarget: {
      serverId: headquarters.serverId,
      eventId: "event-0001",
      kind: "message",
      organizationId: "team",
      conversation: { id: "general", kind: "channel" },
      message: { id: "m1", sequence: 7 },
    },
  });
  expect(plugin.openWebApp).toHaveBeenLastCalledWith({
    serverId: headquarters.serverId,
    target: { conversationId: "general", conversationKind: "channel", messageId: "m1", messageSequence: 7 },
  });

  // `pushTarget` stays in the state but names the other server, so the laboratory opens without a
  // target.
  const { serverId } = laboratory;
  app.patch({
    registry: { ...app.state.registry, activeServerId: serverId },
    resolvedServerId: serverId,
    session: aSession({ serverId }),
  });
  expect(plugin.openWebApp.mock.lastCall).toEqual([{ serverId }]);
});

it("lets the registration for notifications hold the conversations up for a moment only", async () => {
  const app = createTestApp(withPush);
  const calls = () => plugin.syncPushRegistration.mock.calls.length;
  plugin.syncPushRegistration.mockRejectedValue(busy);
  registerForPush(app);
  handOffWhenSettled(app);
  await vi.advanceTimersByTimeAsync(14_999);
  // One millisecond before the 15 seconds are over the person is told what they wait for; at 15
  // seconds the web client opens although the registration still fails.
  expect([findHindrance(app.state), plugin.openWebApp.mock.calls]).toEqual(["registration", []]);
  await vi.advanceTimersByTimeAsync(1);
  expect([findHindrance(app.state), plugin.openWebApp.mock.calls.length]).toEqual([undefined, 1]);

  // Whoever stays here gets their notifications all the same.
  await vi.advanceTimersByTimeAsync(14_999);
  expect(calls()).toBe(2);
  // The clock stands at 29,999 ms here. Each round steps onto the moment of the next try and then
  // to just before the following one: the third comes at 30 s, the fourth at 70 s and the fifth at
  // 130 s.
  for (const [index, seconds] of [40, 60, 60].entries()) {
    await vi.advanceTimersByTimeAsync(1);
    expect(calls()).toBe(index + 3);
    await vi.advanceTimersByTimeAsync(seconds * 1000 - 1);
  }
});

it("waits for no registration that only the person can mend", async () => {
  const app = createTestApp(withPush);
  plugin.syncPushRegistration.mockRejectedValue(
    Object.assign(new Error("denied"), { code: "MOBILE_PUSH_PERMISSION_DENIED" }),
  );
  registerForPush(app);
  handOffWhenSettled(app);
  await vi.advanceTimersByTimeAsync(0);
  expect(plugin.openWebApp).toHaveBeenCalledTimes(1);
  // Ten minutes pass without a second try, because a refused permission does not change by
  // waiting.
  await vi.advanceTimersByTimeAsync(600_000);
  expect(plugin.syncPushRegistration).toHaveBeenCalledTimes(1);
});
