/*
 * Checks when a tapped notification makes the page give way to the app's own screens, and when it
 * is dropped instead. The plug-in and the waiting check are mocked, and the tests steer them
 * through `mayGo`, `isStillWaiting` and `navigator.onLine`.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { watchPushNavigation } from "./native-push";

const native = vi.hoisted(() => ({
  hasPushNavigation: vi.fn(),
  returnToBootstrap: vi.fn(),
  getPushNavigation: vi.fn(),
  completePushNavigation: vi.fn(),
  addListener: vi.fn(),
}));
vi.mock("@capacitor/core", () => ({ registerPlugin: () => native }));
const waiting = vi.hoisted(() => ({ isStillWaiting: true }));
vi.mock("./waiting", () => ({ beginWaiting: () => () => waiting.isStillWaiting }));

const push = { serverId: "7f0c0d5e-9b1a-4c7e-8a55-0d6c9f2e1b34", eventId: "event-0001" };
const page = new EventTarget();
const tellOffline = vi.fn();
let mayGo = true;
let stop: () => void;

beforeEach(() => {
  vi.resetAllMocks();
  vi.stubGlobal("androidBridge", {});
  vi.stubGlobal("location", { search: `?nativeServerId=${push.serverId}` });
  // A real event target honours the abort signal and can fire "online" although the global
  // `dispatchEvent` is stubbed.
  vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
  // `dispatchEvent` returns false when a listener cancels the event, so `mayGo = false` plays a
  // page that refuses to be left.
  vi.stubGlobal("dispatchEvent", () => mayGo);
  vi.stubGlobal("navigator", { onLine: true });
  native.addListener.mockResolvedValue({ remove: vi.fn() });
  native.hasPushNavigation.mockResolvedValue({ pending: true });
  native.getPushNavigation.mockResolvedValue({ pending: true, ...push, kind: "call" });
  mayGo = true;
  waiting.isStillWaiting = true;
});
// Stopping takes the watcher off the shared `page`, or it would also react to "online" in later
// tests.
afterEach(() => {
  stop();
  vi.unstubAllGlobals();
});

/**
 * A timer fires after the pending promise callbacks, so the chain of mocked answers has run by
 * then.
 */
const settle = () => new Promise((resolve) => setTimeout(resolve));
async function tap(): Promise<void> {
  // The second argument of the first `addListener` call is the watcher's tap handler.
  native.addListener.mock.calls[0]?.[1]();
  await settle();
}

it("hands the page back once for a waiting notification", async () => {
  stop = watchPushNavigation(tellOffline);
  await tap();
  await tap();
  expect(native.returnToBootstrap).toHaveBeenCalledTimes(1);
});

it("drops the notification where the person would rather stay", async () => {
  mayGo = false;
  stop = watchPushNavigation(tellOffline);
  await settle();
  // The schema strips `pending` and `kind`, so just the two ids go back to the app.
  expect(native.completePushNavigation.mock.calls).toEqual([[push]]);
  mayGo = true;
  await tap();
  expect(native.returnToBootstrap).toHaveBeenCalledTimes(1);
});

it.each([
  ["opens it for whoever waits", true, 1, 0],
  ["drops it for whoever has gone on", false, 0, 1],
])("says that a notification needs a connection, and then %s", async (_, isWaiting, opened, dropped) => {
  vi.stubGlobal("navigator", { onLine: false });
  stop = watchPushNavigation(tellOffline);
  await settle();
  expect(tellOffline).toHaveBeenCalledTimes(1);
  expect(native.returnToBootstrap).not.toHaveBeenCalled();

  waiting.isStillWaiting = isWaiting;
  vi.stubGlobal("navigator", { onLine: true });
  // Coming online checks again without counting as a new tap, so the answer of `beginWaiting`
  // still decides.
  page.dispatchEvent(new Event("online"));
  await settle();
  expect(native.returnToBootstrap).toHaveBeenCalledTimes(opened);
  expect(native.completePushNavigation).toHaveBeenCalledTimes(dropped);
});
