/*
 * Finds the longest frame while the long channel scrolls from its end to its top, in the client
 * and on a plain copy. The page itself records the time between frames while scroll gestures come
 * from outside through the browser's debugging protocol. The best of the rounds counts.
 */
import type { Page } from "playwright-core";
import { longChannel } from "./long-channel";
import { copyPlain, type Stage } from "./stage";
import type { Row } from "./table";

const rounds = 2;
const pixelsPerSecond = 24_000;

/** Scrolls from the latest message up to the first one; gives the longest time between two frames. */
export async function findLongestFrame(page: Page): Promise<number> {
  await page.evaluate(() => {
    const list = document.querySelector(".message-scroll");
    list?.scrollTo(0, list.scrollHeight);
    let last = performance.now();
    // Each frame is measured from the one before it, so a frame that comes late shows up as one
    // long entry.
    const count = (now: number) => {
      performance.measure("frame", { start: last, end: now });
      last = now;
      requestAnimationFrame(count);
    };
    requestAnimationFrame(count);
  });
  const browser = await page.context().newCDPSession(page);
  const isAtTop = () => page.evaluate(() => document.querySelector(".message-scroll")?.scrollTop === 0);
  while (!(await isAtTop())) {
    // A positive distance scrolls up. One gesture covers 24,000 pixels at 24,000 a second, so the
    // top is looked for about once a second.
    await browser.send("Input.synthesizeScrollGesture", {
      x: 700,
      y: 400,
      yDistance: pixelsPerSecond,
      speed: pixelsPerSecond,
      gestureSourceType: "mouse",
    });
  }
  return page.evaluate(() =>
    Math.max(...performance.getEntriesByName("frame").map(({ duration }) => duration)),
  );
}

export async function measureScrolling(stage: Stage): Promise<Row[]> {
  const figures: number[] = [];
  const floors: number[] = [];
  for (let round = 0; round < rounds; round++) {
    const page = await stage.open(longChannel.id);
    const plain = await stage.openPlain(await copyPlain(page));
    figures.push(await findLongestFrame(page));
    floors.push(await findLongestFrame(plain));
    await page.context().close();
    await plain.context().close();
  }
  // Whatever else the machine does makes single frames longer, and never shorter.
  const figure = Math.min(...figures);
  const floor = Math.min(...floors);
  const what = "the longest frame while scrolling through all of it";
  // The floor is only shown for comparison: the limit is a fixed 50 ms.
  return [{ what, figure, floor, unit: "ms", budget: "50 ms", isKept: figure <= 50 }];
}
