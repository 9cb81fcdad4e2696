import { afterEach, expect, it, vi } from "vitest";
import { chunkMissingEvent } from "../lib/lazy";
import { isChunkRecoveryAllowed, recoverFromMissingChunks } from "./chunk-recovery";

afterEach(() => vi.unstubAllGlobals());

const now = 1_800_000_000_000;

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

it("reloads once although the browser refuses storage, and not while a call would end with the page", () => {
  const reload = vi.fn();
  const entry: { state: unknown } = { state: null };
  const replaceState = (state: unknown) => {
    entry.state = state;
  };
  vi.stubGlobal("location", { reload });
  vi.stubGlobal("sessionStorage", undefined);
  vi.stubGlobal("history", Object.assign(entry, { replaceState }));
  const openPage = (isHeld = false) => {
    const page = new EventTarget();
    vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
    vi.stubGlobal("dispatchEvent", page.dispatchEvent.bind(page));
    page.addEventListener("beforeunload", (leaving) => isHeld && leaving.preventDefault());
    recoverFromMissingChunks();
    return () => !page.dispatchEvent(new Event(chunkMissingEvent, { cancelable: true }));
  };

  expect(openPage(true)()).toBe(false);
  expect(reload).not.toHaveBeenCalled();
  const fail = openPage();
  // The second belongs to another screen, on a page that is on its way out.
  expect([fail(), fail()]).toEqual([true, true]);
  const failAgain = openPage();
  expect(failAgain()).toBe(false);
  expect(reload).toHaveBeenCalledTimes(1);
});
