import type { Page } from "playwright-core";
import { conversationsIn } from "../local-server/conversation/conversation";
import { longChannel } from "./long-channel";
import { copyPlain, type Stage } from "./stage";
import type { Row } from "./table";
import { rest } from "./work";

const rounds = 4;

/** Takes the time from the next click until the page has painted an element. */
async function timeClick(page: Page, elementId: string, click: () => Promise<void>): Promise<number> {
  await page.evaluate((id) => {
    const startClock = ({ timeStamp }: Event) => {
      const look = () => {
        if (document.getElementById(id) === null) requestAnimationFrame(look);
        else setTimeout(() => performance.measure("opening", { start: timeStamp }));
      };
      performance.clearMeasures();
      requestAnimationFrame(look);
    };
    addEventListener("click", startClock, { capture: true, once: true });
  }, elementId);
  await click();
  const duration = await page.waitForFunction(() => performance.getEntriesByName("opening")[0]?.duration);
  return Number(await duration.jsonValue());
}

/** Lets clicks on a plain page bring the rows and take them away again, as the simplest page would. */
function toggleRows(markup: string): void {
  const rows = document.querySelector(".message-rows");
  const list = document.querySelector(".message-scroll");
  if (rows === null || list === null) throw new Error("The copy holds no conversation");
  addEventListener("click", () => {
    rows.innerHTML = rows.firstChild === null ? markup : "";
    list.scrollTop = list.scrollHeight;
  });
}

export async function measureOpening(stage: Stage): Promise<Row[]> {
  const last = conversationsIn(stage.server.company).get(longChannel.id)?.messages.at(-1);
  const elementId = `message-${last?.id}`;
  const times = { first: [] as number[], again: [] as number[] };
  const floors = { first: [] as number[], again: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    const page = await stage.open("lunch");
    const sidebar = page.locator("#channel-sidebar");
    const openLong = () => sidebar.getByText(longChannel.displayName).click();
    times.first.push(await timeClick(page, elementId, openLong));
    await rest(1000);
    const markup = await page.locator(".message-rows").innerHTML();
    await sidebar.getByText("점심 메뉴").click();
    await rest(500);
    const frame = await copyPlain(page);
    times.again.push(await timeClick(page, elementId, openLong));
    await page.context().close();

    const plain = await stage.openPlain(frame);
    const click = () => plain.mouse.click(700, 400);
    await plain.evaluate(() => document.querySelector(".message-rows")?.replaceChildren());
    await plain.evaluate(toggleRows, markup);
    floors.first.push(await timeClick(plain, elementId, click));
    await rest(500);
    await click();
    floors.again.push(await timeClick(plain, elementId, click));
    await plain.context().close();
  }
  const row = (what: string, when: keyof typeof times): Row => {
    // Whatever else the machine does makes a single opening longer, and never shorter.
    const figure = Math.min(...times[when]);
    const floor = Math.min(...floors[when]);
    return { what, figure, floor, unit: "ms", budget: "2 × floor", isKept: figure <= 2 * floor };
  };
  return [
    row("opening 1,000 messages, from click to painted", "again"),
    row("the same for the first time after a start", "first"),
  ];
}
