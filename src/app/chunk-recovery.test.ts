import { afterEach, expect, it, vi } from "vitest";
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

it("reloads once although the browser refuses storage, and not at all offline", () => {
  const page = new EventTarget();
  const reload = vi.fn();
  const fail = () => {
    const failure = new Event("vite:preloadError", { cancelable: true });
    page.dispatchEvent(failure);
    return failure.defaultPrevented;
  };
  const navigator = { onLine: false };
  vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
  vi.stubGlobal("navigator", navigator);
  vi.stubGlobal("location", { reload });
  vi.stubGlobal("sessionStorage", undefined);
  const entry: { state: unknown } = { state: null };
  const replaceState = (state: unknown) => {
    entry.state = state;
  };
  vi.stubGlobal("history", Object.assign(entry, { replaceState }));
  recoverFromMissingChunks();

  expect(fail()).toBe(false);
  navigator.onLine = true;
  expect([fail(), fail()]).toEqual([true, false]);
  expect(reload).toHaveBeenCalledTimes(1);
});
