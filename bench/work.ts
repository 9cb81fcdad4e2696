import type { CDPSession, Page } from "playwright-core";
import { median } from "./table";

const turns = 11;

export const rest = (milliseconds: number) => new Promise((done) => setTimeout(done, milliseconds));

/** Reads a figure that the browser keeps of a page, such as "TaskDuration" or "JSEventListeners". */
export async function readMetric(browser: CDPSession, wanted: string): Promise<number> {
  const { metrics } = await browser.send("Performance.getMetrics");
  return metrics.find(({ name }) => name === wanted)?.value ?? Number.NaN;
}

declare global {
  interface Window {
    nextPaint: Promise<void>;
  }
}

/** Lets the page tell when it has painted its next change, or the next key in a field. */
function watchPaint(): void {
  window.nextPaint = new Promise((tell) => {
    const tellSoon = () => requestAnimationFrame(() => setTimeout(tell));
    const changes = new MutationObserver(() => {
      changes.disconnect();
      tellSoon();
    });
    changes.observe(document.body, { attributes: true, characterData: true, childList: true, subtree: true });
    addEventListener("input", tellSoon, { capture: true, once: true });
  });
}

/**
 * How much the main thread works from an act until the page has painted what came of it, in milliseconds. It is the
 * thread's own time: what other programs do at the same moment does not count, nor does the measuring.
 */
export async function measureWork(page: Page, act: (turn: number) => unknown): Promise<number> {
  const browser = await page.context().newCDPSession(page);
  await browser.send("Performance.enable", { timeDomain: "threadTicks" });
  const measure = async (work: () => unknown) => {
    const before = await readMetric(browser, "TaskDuration");
    await work();
    await page.evaluate(() => window.nextPaint);
    return ((await readMetric(browser, "TaskDuration")) - before) * 1000;
  };
  const works: number[] = [];
  const rests: number[] = [];
  for (let turn = 0; turn < turns; turn++) {
    await page.evaluate(watchPaint);
    works.push(await measure(() => act(turn)));
    await rest(200);
    rests.push(await measure(() => {}));
  }
  await browser.detach();
  return median(works) - median(rests);
}
