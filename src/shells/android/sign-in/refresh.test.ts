/*
 * Tests when a session is read again: the computed delay, the return of the person to the app, and
 * the rest while the page is hidden. The clock is fake and starts at a fixed moment, a bare
 * EventTarget plays the document, and the only native call is a mock whose calls are counted.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { aSession, createTestApp } from "../test-app";
import { computeRefreshDelay, keepSessionFresh } from "./refresh";

/**
 * Vitest lifts vi.mock above the imports, so the mock its factory uses has to be created in
 * vi.hoisted.
 */
const getSessionState = vi.hoisted(() => vi.fn());
vi.mock("../../../lib/native-plugins", async (importOriginal) => ({
  ...(await importOriginal<object>()),
  getNativePlugin: () => ({ getSessionState }),
}));

const page = Object.assign(new EventTarget(), { visibilityState: "visible" });

beforeEach(() => {
  getSessionState.mockReset();
  // The delay is reckoned from Date.now, so the expiry times below only make sense against this
  // fixed start.
  vi.useFakeTimers({ now: Date.parse("2030-01-01T00:00:00Z") });
  vi.stubGlobal("document", page);
  vi.stubGlobal("addEventListener", () => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

// The delay is the time left less 30 seconds, held between 1 and 60 seconds: 20 s left gives -10 s
// and becomes 1 s, 60 s gives 30 s, and 600 s gives 570 s and becomes 60 s. Offline it is a flat
// 15 s.
it.each([
  ["expires in 20 seconds", { accessExpiresAt: "2030-01-01T00:00:20Z" }, 1000],
  ["expires in a minute", { accessExpiresAt: "2030-01-01T00:01:00Z" }, 30_000],
  ["expires in ten minutes", { accessExpiresAt: "2030-01-01T00:10:00Z" }, 60_000],
  ["is offline", { online: false, accessExpiresAt: null }, 15_000],
])("reads a session again in time when it %s", (_, change, delay) => {
  expect(computeRefreshDelay(aSession(change))).toBe(delay);
});

it("reads a session that could not be read again when the person comes back, and none that has ended", async () => {
  const app = createTestApp();
  app.patch({ session: undefined, errorMessage: "기기의 보안 저장소를 사용할 수 없습니다." });
  keepSessionFresh(app);
  const comeBack = async () => {
    page.dispatchEvent(new Event("visibilitychange"));
    // Advancing by zero lets pending promises settle without moving the clock.
    await vi.advanceTimersByTimeAsync(0);
  };
  const nobody = { userId: null, accountId: null, organizationId: null };
  getSessionState.mockResolvedValueOnce(
    aSession({ authenticated: false, online: false, accessExpiresAt: null, ...nobody }),
  );
  await comeBack();
  expect(app.state).toMatchObject({ session: nobody, errorMessage: undefined });
  // The session now says authenticated: false, which is an answer and not a gap, so the second
  // return reads nothing.
  await comeBack();
  expect(getSessionState).toHaveBeenCalledTimes(1);
});

it("goes on after a failure, and rests while nobody sees the app", async () => {
  const app = createTestApp();
  const stop = keepSessionFresh(app);
  // The session runs for 15 minutes, so each delay is the longest, 60 s. The failed first read
  // leaves the old session in place, and the timer is set again from it.
  getSessionState.mockRejectedValueOnce(new Error("busy")).mockResolvedValue(aSession());
  await vi.advanceTimersByTimeAsync(60_000);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(getSessionState).toHaveBeenCalledTimes(2);

  page.visibilityState = "hidden";
  // The timer that is due finds the page hidden and returns without setting another, so only the
  // visibilitychange event below starts the reading again.
  await vi.advanceTimersByTimeAsync(600_000);
  expect(getSessionState).toHaveBeenCalledTimes(2);
  page.visibilityState = "visible";
  page.dispatchEvent(new Event("visibilitychange"));
  await vi.advanceTimersByTimeAsync(0);
  expect(getSessionState).toHaveBeenCalledTimes(3);

  stop();
  await vi.advanceTimersByTimeAsync(600_000);
  expect(getSessionState).toHaveBeenCalledTimes(3);
});
