/*
 * Runs the offline doubt on fake timers against a stubbed page and navigator, from a failed first
 * request to an answered second one.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { getMeta } from "../../api/site";
import { startDoubtingOffline } from "./doubt-offline";

vi.mock("../../api/site");

let page: EventTarget;
let stop: () => void;
const online = vi.fn();

beforeEach(() => {
  vi.useFakeTimers();
  page = new EventTarget();
  page.addEventListener("online", online);
  // Binding to one EventTarget lets the code's bare global calls and the test's own listener meet
  // on the same page.
  for (const name of ["addEventListener", "removeEventListener", "dispatchEvent"] as const)
    vi.stubGlobal(name, page[name].bind(page));
  // A browser that believes to be without a network.
  vi.stubGlobal("navigator", Object.create({ onLine: false }));
});

afterEach(() => {
  stop();
  vi.clearAllMocks();
  vi.unstubAllGlobals();
  vi.useRealTimers();
});

test("whoever gets an answer has a connection, until the browser tells of another loss", async () => {
  vi.mocked(getMeta).mockRejectedValueOnce(new TypeError("Failed to fetch"));
  stop = startDoubtingOffline();
  await vi.advanceTimersByTimeAsync(29_000);
  expect([navigator.onLine, online.mock.calls.length]).toEqual([false, 0]);
  // The tick at 30 s gets an answer; the one at 60 s finds onLine true and asks nothing, hence two
  // requests.
  await vi.advanceTimersByTimeAsync(60_000);
  expect([navigator.onLine, online.mock.calls.length]).toEqual([true, 1]);
  expect(getMeta).toHaveBeenCalledTimes(2);
  // Deleting the own property uncovers the prototype's false again.
  page.dispatchEvent(new Event("offline"));
  expect(navigator.onLine).toBe(false);
});
