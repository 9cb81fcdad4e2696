import { afterEach, expect, it, vi } from "vitest";
import { isChunkRecoveryAllowed, recoverFromMissingChunks } from "./chunk-recovery";

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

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

it("reloads once the server answers, once although the browser refuses storage, and not at all offline", async () => {
  vi.useFakeTimers();
  const answers = [Promise.reject(new TypeError("refused")), { status: 502 }, { status: 200 }];
  vi.stubGlobal("fetch", async () => answers.shift());
  const navigator = { onLine: false };
  const reload = vi.fn();
  const entry: { state: unknown } = { state: null };
  const replaceState = (state: unknown) => {
    entry.state = state;
  };
  vi.stubGlobal("navigator", navigator);
  vi.stubGlobal("location", { reload });
  vi.stubGlobal("sessionStorage", undefined);
  vi.stubGlobal("history", Object.assign(entry, { replaceState }));
  const openPage = () => {
    const page = new EventTarget();
    vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
    recoverFromMissingChunks();
    return () => !page.dispatchEvent(new Event("vite:preloadError", { cancelable: true }));
  };

  const fail = openPage();
  expect(fail()).toBe(false);
  navigator.onLine = true;
  // The second belongs to the same screen, on a page that is on its way out.
  expect([fail(), fail()]).toEqual([true, true]);
  await vi.advanceTimersByTimeAsync(3999);
  expect(reload).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(1);
  const failAgain = openPage();
  expect(failAgain()).toBe(false);
  expect(reload).toHaveBeenCalledTimes(1);
});
