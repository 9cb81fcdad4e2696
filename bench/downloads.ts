/*
 * Weighs what a visitor downloads before the sign-in screen shows and before a conversation can be
 * read, in Korean and in English. The floor comes from a small page built from the libraries
 * alone, served by a local server of its own and measured once for both languages. It is there for
 * comparison: the entries of downloadLimits decide whether a budget is kept.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { build } from "vite";
import { downloadLimits, measureDownload, measureFirstScreens } from "../e2e/support/first-download";
import { createLocalServer } from "../local-server/server";
import { viewer } from "./long-channel";
import type { Stage } from "./stage";
import type { Row } from "./table";

/** What a page with nothing but the libraries downloads. */
async function measureLibraries({ browser }: Stage): Promise<{ signIn: number; reading: number }> {
  const directory = mkdtempSync(join(tmpdir(), "pellora-libraries-"));
  // With configFile off, the project's own Vite configuration stays out and the options given here
  // shape the build.
  await build({
    root: "bench/libraries",
    configFile: false,
    logLevel: "warn",
    build: { outDir: directory, emptyOutDir: true, target: "es2022" },
  });
  const server = await createLocalServer({ clientDirectory: directory });
  try {
    const options = { baseURL: server.url };
    // The selectors are ids of paragraphs that bench/libraries/main.ts draws, so the names must
    // stay the same in both places.
    return {
      signIn: await measureDownload(browser, "#sign-in", options),
      reading: await measureDownload(browser, "#conversation", options),
    };
  } finally {
    // The server serves from the directory, so it closes before the directory goes. Both happen
    // even when a measurement fails.
    await server.close();
    rmSync(directory, { recursive: true });
  }
}

export async function measureDownloads(stage: Stage): Promise<Row[]> {
  const floor = await measureLibraries(stage);
  const row = (what: string, figure: number, floorOfIt: number, limit: number): Row => ({
    what,
    figure,
    floor: floorOfIt,
    unit: "kB",
    budget: `${limit} kB`,
    isKept: figure <= limit,
  });
  const rows: Row[] = [];
  for (const [name, language] of [
    ["Korean", "ko"],
    ["English", "en"],
  ] as const) {
    const limits = downloadLimits[language];
    const { signIn, reading } = await measureFirstScreens(stage.browser, stage.server, viewer, language);
    const what = "scripts and styles until";
    rows.push(
      row(`${what} the sign-in screen shows in ${name}`, signIn, floor.signIn, limits.signIn),
      row(`${what} a conversation can be read in ${name}`, reading, floor.reading, limits.reading),
    );
  }
  return rows;
}
