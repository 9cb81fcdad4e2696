/*
 * Looks for what piles up in a page that stays open in a busy channel. A first run of 3,000 events
 * brings the page to its steady size, then memory, listeners and waiting timers are read, 10,000
 * more events follow, and the same three are read again. The events are made on the server and
 * reach the page as the deeds of colleagues. The first reading is the floor for the second.
 */
import type { CDPSession, Page } from "playwright-core";
import { conversationsIn } from "../local-server/conversation/conversation";
import { listTexts, longChannel } from "./long-channel";
import type { Stage } from "./stage";
import type { Row } from "./table";
import { readMetric, rest } from "./work";

declare global {
  interface Window {
    waitingTimers: Set<number>;
  }
}

const people = ["박민준", "이하은", "최지훈", "정수아", "강도윤"];
const emojis = ["👍", "🎉", "🙏", "👀", "❤️"];
/**
 * Eight deeds make a round, half of them typing signals: 10,000 turns are 1,250 rounds, with 5,000
 * signals and 1,250 new messages.
 */
const traffic = ["type", "write", "type", "appear", "type", "react", "type", "appear"] as const;

/** Notes which timers wait: no browser tells. */
function watchTimers(): void {
  const start = window.setTimeout;
  const stop = window.clearTimeout;
  const waiting = new Set<number>();
  const startNoted = (job: () => void, delay?: number) => {
    const timer = start(() => {
      // The timer leaves the set before its job runs, so even a job that throws is no longer
      // counted as waiting.
      waiting.delete(timer);
      job();
    }, delay);
    waiting.add(timer);
    return timer;
  };
  const stopNoted = (timer: number) => {
    waiting.delete(timer);
    stop(timer);
  };
  Object.assign(window, { waitingTimers: waiting, setTimeout: startNoted, clearTimeout: stopNoted });
}

/** Lets the people of a busy channel do these things in turn, as fast as the page can draw it. */
async function play(
  { server }: Stage,
  page: Page,
  deeds: readonly (typeof traffic)[number][],
  count: number,
): Promise<void> {
  const texts = listTexts(server);
  for (let turn = 0; turn < count; turn++) {
    // Texts and emojis move on once a round, not once a turn: with the eight deeds of traffic,
    // turn 17 falls in round 2 and writes texts[2].
    const round = Math.floor(turn / deeds.length);
    const does = deeds[turn % deeds.length] ?? "type";
    const text = {
      type: "",
      write: texts[round % texts.length],
      react: emojis[round % emojis.length],
      appear: Math.floor(turn / people.length) % 2 === 0 ? "away" : "active",
    }[does];
    const person = people[turn % people.length] ?? "";
    server.switches.act({ person, does, conversation: longChannel.id, text });
    // After every 200 turns the loop waits until the channel's newest message is in the page, so
    // the server cannot run far ahead of the drawing.
    if (turn % 200 === 199) {
      const last = conversationsIn(server.company).get(longChannel.id)?.messages.at(-1);
      await page.locator(`#message-${last?.id}`).waitFor({ state: "attached" });
    }
  }
  // Whatever shows for a moment has gone by then.
  await rest(7000);
}

async function readLoad(page: Page, browser: CDPSession) {
  // Without this the heap would also count garbage that is merely not collected yet, which would
  // pass for growth.
  await browser.send("HeapProfiler.collectGarbage");
  return {
    memory: (await readMetric(browser, "JSHeapUsedSize")) / 1_000_000,
    listeners: await readMetric(browser, "JSEventListeners"),
    timers: await page.evaluate(() => window.waitingTimers.size),
  };
}

export async function measureEndurance(stage: Stage): Promise<Row[]> {
  const page = await stage.open(longChannel.id);
  // An init script takes effect from the next load on, hence the reload. It has to replace
  // setTimeout before the client's code starts timers.
  await page.addInitScript(watchTimers);
  await page.reload();
  await page.locator("article").last().waitFor();
  await rest(1500);
  const browser = await page.context().newCDPSession(page);
  await browser.send("Performance.enable");
  // The list and what else has a limit reach it first.
  await play(stage, page, ["write", "react", "appear"], 3000);
  const before = await readLoad(page, browser);
  await play(stage, page, traffic, 10_000);
  const after = await readLoad(page, browser);
  await page.context().close();

  // Without an allowance the second reading may be a tenth above the first: from 40 MB, memory may
  // grow to 44 MB.
  const row = (what: string, name: keyof typeof before, unit: Row["unit"], allowance = 0): Row => ({
    what,
    figure: after[name],
    floor: before[name],
    unit,
    budget: allowance === 0 ? "floor + 10 %" : `floor + ${allowance}`,
    isKept: after[name] <= before[name] * 1.1 + allowance,
  });
  return [
    row("memory after 10,000 events", "memory", "MB"),
    row("listeners then", "listeners", ""),
    // A few come and go with the requests that are under way.
    row("timers then", "timers", "", 10),
  ];
}
