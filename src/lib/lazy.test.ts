/*
 * Exercises loading code on demand: which failed addresses count as the client's own, when a
 * failed chunk is tried again, and how a prepared screen is drawn. Stubbed globals stand in for
 * the browser, so each test decides when the connection or the server is back.
 */
import { createElement } from "react";
import { renderToString } from "react-dom/server";
import { afterEach, expect, it, vi } from "vitest";
import { findFailedModuleUrl, lazyScreen, loadChunkWithRetry } from "./lazy";

afterEach(() => vi.unstubAllGlobals());

function stubBrowser({ onLine }: { onLine: boolean }) {
  const page = new EventTarget();
  // The loader reads this same object at each check, so changing `onLine` later takes effect.
  const navigator = { onLine };
  vi.stubGlobal("navigator", navigator);
  vi.stubGlobal("location", { origin: "https://talk.example", href: "https://talk.example/" });
  vi.stubGlobal("document", { querySelectorAll: () => [] });
  vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
  vi.stubGlobal("dispatchEvent", page.dispatchEvent.bind(page));
  vi.stubGlobal("fetch", vi.fn().mockResolvedValue({ status: 200 }));
  return {
    goOffline() {
      navigator.onLine = false;
    },
    async goOnline() {
      // Lets the failed load get as far as listening for "online"; an event sent earlier would be
      // lost and the loader would wait forever.
      await new Promise((resolve) => setTimeout(resolve));
      navigator.onLine = true;
      page.dispatchEvent(new Event("online"));
    },
  };
}

const failure = "Failed to fetch dynamically imported module: ";

it.each([
  ["its own chunk", `${failure}https://talk.example/assets/Poll_2-x9.js`, true],
  ["another site's", `${failure}https://cdn.example/assets/Poll.js`, false],
  ["one with credentials", `${failure}https://me:pw@talk.example/assets/Poll.js`, false],
  ["one in a deeper folder", `${failure}https://talk.example/assets/more/Poll.js`, false],
  ["a stylesheet", `${failure}https://talk.example/assets/Poll.css`, false],
  ["no address", "Importing a module script failed.", false],
])("recognises the address of a failed module: %s", (_, message, own) => {
  const found = findFailedModuleUrl(new TypeError(message), "https://talk.example");
  expect(found).toBe(own ? "https://talk.example/assets/Poll_2-x9.js" : undefined);
  // The same message in a plain Error gives nothing, as only a TypeError is searched for an
  // address.
  expect(findFailedModuleUrl(new Error(message), "https://talk.example")).toBeUndefined();
});

it("waits for the connection as often as a chunk fails offline", async () => {
  const browser = stubBrowser({ onLine: false });
  const load = vi.fn(async () => {
    // The count includes the current call, so the first two fail and the third succeeds. Going
    // offline again makes the second failure wait instead of being reported as a missing chunk.
    if (load.mock.calls.length < 3) {
      browser.goOffline();
      throw new TypeError("Importing a module script failed.");
    }
    return "module";
  });
  const loaded = loadChunkWithRetry(load);

  await vi.waitFor(() => expect(load).toHaveBeenCalledTimes(1));
  await browser.goOnline();
  await vi.waitFor(() => expect(load).toHaveBeenCalledTimes(2));
  await browser.goOnline();
  expect(await loaded).toBe("module");
});

it("waits for a server that restarts, and passes on that a chunk is gone", async () => {
  vi.useFakeTimers();
  stubBrowser({ onLine: true });
  // The refused request and the 503 each cost a pause of 2000 ms; the third check gets the stub's
  // 200, so the retry comes at 4000 ms.
  vi.mocked(fetch).mockRejectedValueOnce(new TypeError("refused"));
  vi.mocked(fetch).mockResolvedValueOnce(new Response(null, { status: 503 }));
  const load = vi.fn(() => Promise.reject(new TypeError("gone")));
  const failed = expect(loadChunkWithRetry(load)).rejects.toThrow("gone");
  await vi.advanceTimersByTimeAsync(3999);
  expect(load).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(1);
  // Nobody cancels the missing-chunk event here, so the error is passed on.
  await failed;
  expect(load).toHaveBeenCalledTimes(2);
  vi.useRealTimers();
});

it("draws a prepared screen at once", async () => {
  const Greeting = lazyScreen(
    async () => ({ greet: ({ name }: { name: string }) => `Hello ${name}` }),
    (module) => module.greet,
  );
  // Without this the screen would be drawn through `lazy`, and `renderToString` doesn't wait for
  // that.
  await Greeting.prepare();
  expect(renderToString(createElement(Greeting, { name: "you" }))).toBe("Hello you");
});
