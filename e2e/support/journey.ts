import { mkdtempSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { BrowserContextOptions, Page } from "playwright-core";
import { expect, test } from "vitest";
import { readShell } from "../../local-server/core/client-files";
import { createLocalServer } from "../../local-server/server";
import { launchBrowser } from "./browser";
import { trainHands } from "./hands";
import { signedIn } from "./signed-in";

const standIns = {
  "android-app": { content: readShell("android") },
  "desktop-shell": { content: readShell("desktop") },
  "page-sight": { path: "e2e/stand-ins/page-sight.js" },
};

/** What makes a page that of a phone. */
export const phone = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };

interface VisitOptions extends BrowserContextOptions {
  storageState?: ReturnType<typeof signedIn>;
  /** What the browser lacks here: its script runs before the client's own in every page. */
  standIn?: keyof typeof standIns;
  /** Lets the journey leap over what the client waits for: `page.clock.fastForward(30_000)`. */
  canLeap?: boolean;
}

/** Keeps what the pages of a failed journey showed last, and says where. */
async function keepPictures(journeyName: string, pages: readonly Page[]): Promise<void> {
  const folder = mkdtempSync(join(tmpdir(), "pellora-journey-"));
  await Promise.all(
    pages.map((page, index) => page.screenshot({ path: join(folder, `${index + 1}.png`), timeout: 5000 })),
  ).catch(() => {});
  console.error(`What "${journeyName}" showed last: ${folder}`);
}

/**
 * A test in a real browser, with a company of its own. `open` gives a page for one person, signed in, in a
 * browser context of their own; `visit` gives one for a stranger. Any mistake that the page or the server
 * reports fails the journey, unless the journey means to cause it and takes it out of `mistakes`.
 */
export const journey = test
  .extend("browser", { scope: "worker" }, async ({}, { onCleanup }) => {
    const browser = await launchBrowser();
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
  .extend("visit", async ({ browser, server, mistakes, task }, { onCleanup }) => {
    const pages: Page[] = [];
    onCleanup(async () => {
      if (task.result?.state === "fail") await keepPictures(task.name, pages);
      await Promise.all(pages.map((page) => page.context().close()));
    });
    return async (
      path = "/",
      { storageState, standIn, canLeap = false, ...options }: VisitOptions = {},
    ): Promise<Page> => {
      const { cookies = [], origins = [] } = storageState ?? {};
      const context = await browser.newContext({
        // The app talks to servers over https alone.
        ...(standIn === "android-app"
          ? { ...phone, baseURL: server.url.replace("http:", "https:"), ignoreHTTPSErrors: true }
          : { baseURL: server.url }),
        locale: "ko-KR",
        storageState: { cookies, origins: [] },
        ...options,
      });
      context.setDefaultTimeout(60_000);
      if (standIn) await context.addInitScript(standIns[standIn]);
      const page = await context.newPage();
      trainHands(page);
      if (canLeap) await page.clock.install();
      pages.push(page);
      page.on("pageerror", (error) => mistakes.push(error.stack ?? error.message));
      page.on("console", (message) => {
        // A refused request is for the client to handle; the browser mentions it all the same.
        const refused = /^(Failed to load resource|WebSocket connection to)/.test(message.text());
        if (message.type() === "error" && !refused) mistakes.push(message.text());
      });
      // The context would open one more page to store these, for a fifth of what the journey's own page costs.
      const storage = await page.addInitScript(
        (items) => {
          for (const { name, value } of items) localStorage.setItem(name, value);
        },
        origins.flatMap(({ localStorage }) => localStorage),
      );
      await page.goto(path);
      await storage.dispose();
      return page;
    };
  })
  .extend("open", ({ server, visit }) => {
    return (name: string, path = "/", options: VisitOptions = {}): Promise<Page> =>
      visit(path, { storageState: signedIn(server, name), ...options });
  });
