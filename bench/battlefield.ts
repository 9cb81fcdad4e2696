import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import type { Page } from "playwright-core";
import { build } from "vite";
import { createLocalServer } from "../local-server/server";
import { compilerHelper, type Stage } from "./stage";
import type { Row } from "./table";

/** Eighteen shells at a time, the most that a shot can have. */
const address = "/battlefield.html?tank=twin&ammo=special&item=double&earlier";
const seconds = 3;

function countFrames(page: Page): Promise<number> {
  return page.evaluate(
    (duration) =>
      new Promise<number>((resolve) => {
        let frames = 0;
        const start = performance.now();
        requestAnimationFrame(function count(now) {
          frames++;
          if (now - start < duration) requestAnimationFrame(count);
          else resolve((frames * 1000) / (now - start));
        });
      }),
    seconds * 1000,
  );
}

export async function measureBattlefield({ browser, openPlain }: Stage): Promise<Row[]> {
  const directory = mkdtempSync(join(tmpdir(), "pellora-battlefield-"));
  await build({
    logLevel: "warn",
    build: { outDir: directory, emptyOutDir: true, rolldownOptions: { input: "battlefield.html" } },
  });
  const server = await createLocalServer({ clientDirectory: directory });
  const context = await browser.newContext({ baseURL: server.url, viewport: { width: 1440, height: 900 } });
  await context.addInitScript(compilerHelper);
  try {
    const page = await context.newPage();
    await page.goto(address);
    await page.locator(".tank-gdd-board image[href]").last().waitFor();
    await page.getByRole("button", { name: "Fire" }).click();
    const figure = await countFrames(page);
    const plain = await openPlain("");
    const floor = await countFrames(plain);
    await plain.context().close();
    const what = "frames a second of a tank battle with 18 shells";
    return [{ what, figure, floor, unit: "", budget: "90 % of floor", isKept: figure >= 0.9 * floor }];
  } finally {
    await context.close();
    await server.close();
    rmSync(directory, { recursive: true });
  }
}
