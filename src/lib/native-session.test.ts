/*
 * Checks how the web client relies on the app's session: validating its state, comparing its
 * person and team, signing in and out, and switching teams. The server id comes from the page's
 * query or the tab's storage, both stubbed afresh for each test. Fake timers let the retries run
 * without real delays.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { isNativeWebMode } from "./android";
import {
  logoutNativeSession,
  openAppSignIn,
  parseNativeSessionState,
  switchNativeTeam,
  verifyNativeSession,
} from "./native-session";

const native = vi.hoisted(() => ({
  getSessionState: vi.fn(),
  switchTeam: vi.fn(),
  logout: vi.fn(),
  returnToBootstrap: vi.fn(),
}));
vi.mock("@capacitor/core", () => ({
  registerPlugin: () => native,
}));

const serverId = "7f0c0d5e-9b1a-4c7e-8a55-0d6c9f2e1b34";
const signedIn = {
  serverId,
  authenticated: true,
  online: true,
  accessExpiresAt: "2030-01-01T00:00:00Z",
  userId: "u1",
  accountId: "a1",
  organizationId: "o1",
};
const busy = Object.assign(new Error("busy"), { code: "MOBILE_AUTH_BUSY" });

beforeEach(() => {
  vi.resetAllMocks();
  vi.useFakeTimers();
  const stored = new Map<string, string>();
  vi.stubGlobal("androidBridge", {});
  vi.stubGlobal("location", { search: `?nativeServerId=${serverId}` });
  vi.stubGlobal("sessionStorage", {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, value: string) => stored.set(key, value),
    removeItem: (key: string) => stored.delete(key),
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

// Being signed in requires all three ids, so a missing team alone spoils the state. An expiry must
// be present online and absent offline, and the strict object refuses unknown properties.
it.each([
  ["signed in", {}, true],
  ["signed in offline", { online: false, accessExpiresAt: null }, true],
  ["offline without a team", { online: false, accessExpiresAt: null, organizationId: null }, false],
  ["online without an expiry", { accessExpiresAt: null }, false],
  ["offline with an expiry", { online: false }, false],
  ["an unknown property", { token: "t" }, false],
])("checks the app's session state: %s", (_, change, valid) => {
  const parse = () => parseNativeSessionState({ ...signedIn, ...change });
  if (valid) expect(parse()).toEqual({ ...signedIn, ...change });
  else expect(parse).toThrow("앱의 보안 세션 상태가 올바르지 않습니다.");
});

it("remembers the app's server in the tab until the app has signed out", async () => {
  expect(isNativeWebMode()).toBe(true);
  // With the query emptied, the server can be found only through what the tab has stored. The
  // failed logout throws before that is forgotten, so native mode lasts until the second attempt
  // succeeds.
  location.search = "";
  native.logout.mockRejectedValueOnce(new Error("offline")).mockResolvedValueOnce(undefined);
  await expect(logoutNativeSession()).rejects.toThrow("offline");
  expect(isNativeWebMode()).toBe(true);
  await logoutNativeSession();
  expect(isNativeWebMode()).toBe(false);
});

it("lets people sign in to the app itself, unless they have done so", async () => {
  native.getSessionState.mockResolvedValueOnce(signedIn);
  expect(await openAppSignIn()).toBe(false);
  // A signed-out state has to carry null for all three ids, or parsing would throw before the
  // app's screens open.
  const scope = { userId: null, accountId: null, organizationId: null };
  const signedOut = { ...signedIn, authenticated: false, online: false, accessExpiresAt: null, ...scope };
  native.getSessionState.mockResolvedValueOnce(signedOut);
  expect(await openAppSignIn()).toBe(true);
  expect(native.returnToBootstrap).toHaveBeenCalledTimes(1);
});

it("trusts the app only for the same person in the same team", async () => {
  const user = { id: "u1", accountId: "a1", organizationId: "o1" };
  native.getSessionState.mockResolvedValue(signedIn);
  expect(await verifyNativeSession(user)).toBe(serverId);
  await expect(verifyNativeSession({ ...user, organizationId: "o2" })).rejects.toThrow("일치하지 않습니다");

  // Without an `accountId` the user's own id is expected in its place, so the app's account must
  // be "u1" here.
  native.getSessionState.mockResolvedValue({ ...signedIn, accountId: "u1" });
  expect(await verifyNativeSession({ id: "u1", organizationId: "o1" })).toBe(serverId);

  // `UNIMPLEMENTED` is turned into a request to update the app; other plug-in failures pass
  // through unchanged.
  native.getSessionState.mockRejectedValue(Object.assign(new Error("?"), { code: "UNIMPLEMENTED" }));
  await expect(verifyNativeSession(user)).rejects.toThrow("최신 Android 앱으로 업데이트해 주세요");
});

it("repeats a team switch that finds the app busy, three times at most", async () => {
  native.switchTeam.mockRejectedValueOnce(busy).mockRejectedValueOnce(busy).mockResolvedValueOnce(undefined);
  const switched = switchNativeTeam("o2");
  // The pauses are 250 and 500 ms, so the third attempt comes at 750 ms: at 749 there have been
  // two calls, and one more millisecond brings the last.
  await vi.advanceTimersByTimeAsync(749);
  expect(native.switchTeam).toHaveBeenCalledTimes(2);
  await vi.advanceTimersByTimeAsync(1);
  await switched;

  // The reset also clears the call count, so the final 3 belongs to this switch alone.
  native.switchTeam.mockReset().mockRejectedValue(busy);
  // The expectation is attached before the timers run; otherwise the rejection would occur with no
  // handler and be reported as unhandled. The third failure is rethrown at once, with no pause
  // after it.
  const refused = expect(switchNativeTeam("o2")).rejects.toBe(busy);
  await vi.runAllTimersAsync();
  await refused;
  expect(native.switchTeam).toHaveBeenCalledTimes(3);
});
