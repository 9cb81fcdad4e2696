import { type Browser, type BrowserContextOptions, chromium, type Page } from "playwright-core";
import { expect, test } from "vitest";
import { createLocalServer } from "../../local-server/server";
import { findChromium } from "./chromium";
import { signedIn } from "./signed-in";

/**
 * A test in a real browser, with a company of its own. `open` gives a page for one person, signed in, in a
 * browser context of their own; `visit` gives one for a stranger. Any mistake that the page or the server
 * reports fails the journey, unless the journey means to cause it and takes it out of `mistakes`.
 */
export const journey = test
  .extend("browser", { scope: "file" }, async ({}, { onCleanup }): Promise<Browser> => {
    const executablePath = findChromium();
    if (!executablePath) throw new Error("No Chromium on the PATH: install one or name it in CHROMIUM");
    // Pictures and tones of the browser's own stand in for a camera and a microphone.
    const browser = await chromium.launch({ executablePath, args: ["--use-fake-device-for-media-stream"] });
    onCleanup(() => browser.close());
    return browser;
  })
  .extend("server", async ({}, { onCleanup }) => {
    const server = await createLocalServer({ clientDirectory: process.env.PELLORA_CLIENT ?? "dist" });
    onCleanup(async () => {
      await server.close();
      expect(server.faults, "mistakes that the local server met").toEqual([]);
    });
    return server;
  })
  .extend("mistakes", async ({}, { onCleanup }) => {
    const mistakes: string[] = [];
    onCleanup(() => expect(mistakes, "mistakes that the page reported").toEqual([]));
    return mistakes;
  })
  .extend("visit", async ({ browser, server, mistakes }, { onCleanup }) => {
    const pages: Page[] = [];
    onCleanup(async () => {
      await Promise.all(pages.map((page) => page.context().close()));
    });
    return async (path = "/", options: BrowserContextOptions = {}): Promise<Page> => {
      const context = await browser.newContext({ baseURL: server.url, locale: "ko-KR", ...options });
      const page = await context.newPage();
      pages.push(page);
      page.on("pageerror", (error) => mistakes.push(error.stack ?? error.message));
      page.on("console", (message) => {
        // A refused request is for the client to handle; the browser mentions it all the same.
        const refused = message.text().startsWith("Failed to load resource");
        if (message.type() === "error" && !refused) mistakes.push(message.text());
      });
      await page.goto(path);
      return page;
    };
  })
  .extend("open", ({ server, visit }) => {
    return (name: string, path = "/", options: BrowserContextOptions = {}): Promise<Page> =>
      visit(path, { storageState: signedIn(server, name), ...options });
  });
