import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { BrowserContextOptions } from "playwright-core";
import { build } from "vite";
import { signedIn } from "../e2e/support/signed-in";
import { createLocalServer } from "../local-server/server";
import { viewer } from "./long-channel";
import type { Stage } from "./stage";
import type { Row } from "./table";

/** The compressed kilobytes of all scripts and styles that a page has asked for when it first shows an element. */
async function countUntil(
  { browser }: Stage,
  shown: string,
  options: BrowserContextOptions,
): Promise<number> {
  const context = await browser.newContext(options);
  const page = await context.newPage();
  await page.goto("/");
  const shownAt = await page.waitForFunction(
    (selector) => document.querySelector(selector) !== null && performance.now(),
    shown,
  );
  await page.waitForLoadState("networkidle");
  const bytes = await page.evaluate(
    (end) =>
      performance
        .getEntriesByType("resource")
        .filter((entry) => entry instanceof PerformanceResourceTiming)
        .filter(({ name, startTime }) => /\.(js|css)$/.test(name) && startTime < Number(end))
        .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0),
    shownAt,
  );
  await context.close();
  return bytes / 1000;
}

/** The same for a page with nothing but the libraries. */
async function measureLibraries(stage: Stage): Promise<{ signIn: number; reading: number }> {
  const directory = mkdtempSync(join(tmpdir(), "pellora-libraries-"));
  await build({
    root: "bench/libraries",
    configFile: false,
    logLevel: "warn",
    build: { outDir: directory, emptyOutDir: true, target: "es2022" },
  });
  const server = await createLocalServer({ clientDirectory: directory });
  try {
    const options = { baseURL: server.url };
    return {
      signIn: await countUntil(stage, "#sign-in", options),
      reading: await countUntil(stage, "#conversation", options),
    };
  } finally {
    await server.close();
    rmSync(directory, { recursive: true });
  }
}

export async function measureDownloads(stage: Stage): Promise<Row[]> {
  const floor = await measureLibraries(stage);
  const baseURL = stage.server.url;
  const storageState = signedIn(stage.server, viewer);
  const row = (what: string, figure: number, floorOfIt: number, limit: number): Row => ({
    what,
    figure,
    floor: floorOfIt,
    unit: "kB",
    budget: `${limit} kB`,
    isKept: figure <= limit,
  });
  const rows: Row[] = [];
  for (const [language, locale] of [
    ["Korean", "ko-KR"],
    ["English", "en-US"],
  ]) {
    const signIn = await countUntil(stage, ".auth-card", {
      baseURL,
      locale,
      storageState: { ...storageState, cookies: [] },
    });
    const reading = await countUntil(stage, "article .message-text", { baseURL, locale, storageState });
    rows.push(
      row(`scripts and styles until the sign-in screen shows in ${language}`, signIn, floor.signIn, 150),
      row(`scripts and styles until a conversation can be read in ${language}`, reading, floor.reading, 240),
    );
  }
  return rows;
}
