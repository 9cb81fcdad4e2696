import { createElement } from "react";
import { renderToString } from "react-dom/server";
import { afterEach, expect, it, vi } from "vitest";
import { findFailedModuleUrl, lazyScreen, loadChunkWithRetry } from "./lazy";

afterEach(() => vi.unstubAllGlobals());

function stubBrowser({ onLine }: { onLine: boolean }) {
  const page = new EventTarget();
  const navigator = { onLine };
  vi.stubGlobal("navigator", navigator);
  vi.stubGlobal("location", { origin: "https://talk.example", href: "https://talk.example/" });
  vi.stubGlobal("document", { querySelectorAll: () => [] });
  vi.stubGlobal("addEventListener", page.addEventListener.bind(page));
  return {
    goOffline() {
      navigator.onLine = false;
    },
    goOnline() {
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
  expect(findFailedModuleUrl(new Error(message), "https://talk.example")).toBeUndefined();
});

it("waits for the connection as often as a chunk fails offline", async () => {
  const browser = stubBrowser({ onLine: false });
  const load = vi.fn(async () => {
    if (load.mock.calls.length < 3) {
      browser.goOffline();
      throw new TypeError("Importing a module script failed.");
    }
    return "module";
  });
  const loaded = loadChunkWithRetry(load);

  await vi.waitFor(() => expect(load).toHaveBeenCalledTimes(1));
  browser.goOnline();
  await vi.waitFor(() => expect(load).toHaveBeenCalledTimes(2));
  browser.goOnline();
  expect(await loaded).toBe("module");
});

it("passes a failure on when the browser is online", async () => {
  stubBrowser({ onLine: true });
  const load = vi.fn(() => Promise.reject(new TypeError("gone")));
  await expect(loadChunkWithRetry(load)).rejects.toThrow("gone");
  expect(load).toHaveBeenCalledTimes(1);
});

it("draws a prepared screen at once", async () => {
  const Greeting = lazyScreen(
    async () => ({ greet: ({ name }: { name: string }) => `Hello ${name}` }),
    (module) => module.greet,
  );
  await Greeting.prepare();
  expect(renderToString(createElement(Greeting, { name: "you" }))).toBe("Hello you");
});
