import type { CDPSession, Page } from "playwright-core";
import { median } from "./table";

const turns = 25;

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
    const afterFrame = new MessageChannel();
    afterFrame.port1.onmessage = () => tell();
    const awaitFrame = () => requestAnimationFrame(() => afterFrame.port2.postMessage(undefined));
    const changes = new MutationObserver(() => {
      changes.disconnect();
      awaitFrame();
    });
    changes.observe(document.body, { attributes: true, characterData: true, childList: true, subtree: true });
    addEventListener("input", awaitFrame, { capture: true, once: true });
  });
}

/**
 * How much the main thread works from an act until the page has painted what came of it, in milliseconds. It is the
 * thread's own time: what other programs do at the same moment does not count.
 */
export async function measureWork(page: Page, act: (turn: number) => unknown): Promise<number> {
  const browser = await page.context().newCDPSession(page);
  await browser.send("Performance.enable", { timeDomain: "threadTicks" });
  const samples: number[] = [];
  for (let turn = 0; turn < turns; turn++) {
    await page.evaluate(watchPaint);
    const painted = page.evaluate(() => window.nextPaint);
    const before = await readMetric(browser, "TaskDuration");
    await act(turn);
    await painted;
    samples.push(((await readMetric(browser, "TaskDuration")) - before) * 1000);
    // Longer pauses would let the processor fall asleep, and measure how it wakes.
    await rest(30);
  }
  await browser.detach();
  return median(samples);
}

/** Takes the time from the next click until the page has painted an element. */
export async function timeClick(page: Page, selector: string, click: () => Promise<void>): Promise<number> {
  await page.evaluate((wanted) => {
    const startClock = ({ timeStamp }: Event) => {
      const tell = () => performance.measure("opening", { start: timeStamp });
      const look = () => {
        if (document.querySelector(wanted) === null) requestAnimationFrame(look);
        // Timers and messages would wait until pictures have come, too, and everything else that follows the paint.
        else scheduler.postTask(tell, { priority: "user-blocking" });
      };
      performance.clearMeasures();
      requestAnimationFrame(look);
    };
    addEventListener("click", startClock, { capture: true, once: true });
  }, selector);
  await click();
  const duration = await page.waitForFunction(() => performance.getEntriesByName("opening")[0]?.duration);
  return Number(await duration.jsonValue());
}
