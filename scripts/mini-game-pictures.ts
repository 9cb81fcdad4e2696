/*
 * Renders each SVG fragment in `miniGames` to a WebP file, with a Chromium page as the rasteriser.
 * A fragment is wrapped in a complete `svg` element, drawn on a canvas inside the page and handed
 * back as a data URL, which Node decodes and writes under the fragment's key. Running it again
 * overwrites the pictures.
 */
import { mkdirSync, writeFileSync } from "node:fs";
import { fileURLToPath } from "node:url";
import { chromium } from "playwright-core";
import { findChromium } from "../e2e/support/chromium";
import { miniGames } from "./game-pictures/mini-games";
import { ink } from "./game-pictures/shapes";

// Draws the pictures of the mini-games anew: `npx tsx scripts/mini-game-pictures.ts`. They show at 112 pixels, so there
// are enough for sharp screens.

const side = 112;
/**
 * 3 × 112 = 336 pixels a side; the `viewBox` stays at 112, so drawings keep their coordinates.
 */
const pixels = 3 * side;

const browser = await chromium.launch({ executablePath: findChromium() });
const page = await browser.newPage();
const folder = fileURLToPath(new URL("../public/games/mini-games/", import.meta.url));
mkdirSync(folder, { recursive: true });
for (const [kind, content] of Object.entries(miniGames)) {
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="${pixels}" height="${pixels}" viewBox="0 0 ${side} ${side}" stroke="${ink}" stroke-width="2.2" stroke-linejoin="round" stroke-linecap="round">${content}</svg>`;
  const address = await page.evaluate(
    async ({ drawing, pixels }) => {
      const image = new Image();
      image.src = URL.createObjectURL(new Blob([drawing], { type: "image/svg+xml" }));
      await image.decode();
      const canvas = document.createElement("canvas");
      canvas.width = canvas.height = pixels;
      canvas.getContext("2d")?.drawImage(image, 0, 0);
      return canvas.toDataURL("image/webp", 0.9);
    },
    { drawing, pixels },
  );
  // Only what follows the comma of the data URL is base64.
  writeFileSync(`${folder}${kind}.webp`, Buffer.from(address.replace(/^.*,/, ""), "base64"));
}
await browser.close();
