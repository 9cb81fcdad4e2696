import { mkdirSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { chromium } from "playwright-core";
import { findChromium } from "../e2e/support/chromium";
import { TankId } from "../src/contracts/tank-battle";
import { tankKinds } from "../src/games/tank/engine/tank-kinds";
import { ink } from "./game-pictures/shapes";
import { tanks } from "./game-pictures/tanks";

// Draws the pictures of the tanks anew: `npx tsx scripts/tank-pictures.ts`. The game cuts them out of everything that
// is nearly black, so even their darkest line is lighter than that. A tank looks to the left. Its barrel turns about the
// origin, 23 away from which it becomes visible, and the ground lies 11.4 below.

const [left, top, width, height] = [-42, -48, 84, 72];
const pixels = 7;

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage({ viewport: { width: width * pixels, height: height * pixels } });
const folder = fileURLToPath(new URL("../public/games/kerrow2/", import.meta.url));
mkdirSync(folder, { recursive: true });
for (const id of TankId.options) {
  const { asset, color } = tankKinds[id];
  await page.setContent(
    `<body style="margin: 0; background: #000">
      <svg viewBox="${left} ${top} ${width} ${height}" stroke="${ink}" stroke-width="1.4" stroke-linejoin="round" stroke-linecap="round">
        ${tanks[id](color)}
      </svg>`,
  );
  writeFileSync(`${folder}${asset}.jpg`, await page.screenshot({ type: "jpeg", quality: 90 }));
}
await browser.close();
