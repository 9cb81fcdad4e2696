/*
 * Tests when a missing chunk may reload the page and what holds the reload up. `startBrowser` must
 * run first: it sets the fake clock and the stubbed globals, and returns the `reload` spy.
 * `openPage` then plays one page load with a fresh event target. The history entry belongs to
 * `startBrowser`, so it outlives a page as it would in a browser, and a second `openPage` sees
 * what the first one remembered.
 */
import { afterEach, expect, it, vi } from "vitest";
import { chunkMissingEvent } from "../lib/lazy";
import { keepTyping } from "../workspace/care/keep-typing";
import { isChunkRecoveryAllowed, recoverFromMissingChunks } from "./chunk-recovery";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

const now = 1_800_000_000_000;

// The pause is 60,000 ms: a reload 59,999 ms ago forbids another, one exactly 60,000 ms ago allows
// it. A time that is missing, unreadable, negative or still to come allows it too, so a bad entry
// cannot block recovery.
it.each([
  [undefined, true],
  ["", true],
  ["soon", true],
  ["-5", true],
  [String(now + 1), true],
  [String(now - 59_999), false],
  [String(now - 60_000), true],
])("after a reload at %s, another one is allowed: %s", (lastReload, allowed) => {
  expect(isChunkRecoveryAllowed(lastReload, now)).toBe(allowed);
});

function startBrowser() {
  vi.useFakeTimers();
  const reload = vi.fn();
  const entry: { state: unknown } = { state: null };
  const replaceState = (state: unknown) => {
    entry.state = state;
  };
  vi.stubGlobal("location", { reload });
  vi.stubGlobal("sessionStorage", undefined);
  vi.stubGlobal("navigator", { language: "ko" });
  vi.stubGlobal("history", Object.assign(entry, { replaceState }));
  return reload;
}

function openPage() {
  const page = new EventTarget();
  vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
  vi.stubGlobal("dispatchEvent", page.dispatchEvent.bind(page));
  recoverFromMissingChunks();
  // `dispatchEvent` returns false once a listener has prevented the default, so `fail` is true
  // when the recovery has taken the failure on.
  const fail = () => !page.dispatchEvent(new Event(chunkMissingEvent, { cancelable: true }));
  return { page, fail };
}

it("reloads once although the browser refuses storage, and waits while a call would end with the page", () => {
  const reload = startBrowser();
  let isHeld = true;
  const { page, fail } = openPage();
  page.addEventListener("beforeunload", (leaving) => isHeld && leaving.preventDefault());
  // The second belongs to another screen.
  expect([fail(), fail()]).toEqual([true, true]);
  vi.advanceTimersByTime(60_000);
  expect(reload).not.toHaveBeenCalled();
  isHeld = false;
  vi.advanceTimersByTime(2000);
  expect(reload).toHaveBeenCalledTimes(1);
  // The clock has not moved since the reload, so the time kept in the history entry is 0 ms old
  // and this failure is left to the screen.
  expect(openPage().fail()).toBe(false);
  expect(reload).toHaveBeenCalledTimes(1);
});

it("cuts nobody off in the middle of a word", () => {
  const reload = startBrowser();
  const { page, fail } = openPage();
  keepTyping();
  // Forty letters at 500 ms make twenty seconds of typing, and the chunk fails at the eleventh;
  // each later attempt to reload has to find the typing still going on.
  for (let letters = 0; letters < 40; letters++) {
    page.dispatchEvent(new Event("input"));
    if (letters === 10) fail();
    vi.advanceTimersByTime(500);
  }
  expect(reload).not.toHaveBeenCalled();
  vi.advanceTimersByTime(5000);
  expect(reload).toHaveBeenCalledTimes(1);
});
