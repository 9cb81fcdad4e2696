/*
 * Times how long a click takes until the last message of the long channel is painted, both in the
 * client and on a scriptless copy of its page that only fetches and inserts rows. Each round
 * measures a first opening, goes to another channel, copies the page there and measures the
 * opening again; the copy then does the same two openings in a context of its own. The smallest
 * time of the rounds stands for each case, so one disturbed round does no harm.
 */
import { conversationsIn } from "../local-server/conversation/conversation";
import { longChannel } from "./long-channel";
import { copyPlain, longChannelMessages, type Stage } from "./stage";
import type { Row } from "./table";
import { rest, timeClick } from "./work";

const rounds = 4;

/** Lets clicks on a plain page read the answer and bring its rows, or take them away again, as the simplest page would. */
function toggleRows({ markup, path }: { markup: string; path: string }): void {
  const rows = document.querySelector(".message-rows");
  const list = document.querySelector(".message-scroll");
  if (rows === null || list === null) throw new Error("The copy holds no conversation");
  addEventListener("click", async () => {
    const isOpening = rows.firstChild === null;
    // The parsed answer is dropped, since the rows come from the markup; it is awaited so that the
    // floor includes fetching and parsing.
    if (isOpening) await (await fetch(path)).json();
    rows.innerHTML = isOpening ? markup : "";
    list.scrollTop = list.scrollHeight;
  });
}

export async function measureOpening(stage: Stage): Promise<Row[]> {
  const last = conversationsIn(stage.server.company).get(longChannel.id)?.messages.at(-1);
  const latest = `#message-${last?.id}`;
  const times = { first: [] as number[], again: [] as number[] };
  const floors = { first: [] as number[], again: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    const page = await stage.open("lunch");
    const sidebar = page.locator("#channel-sidebar");
    const openLong = () => sidebar.getByText(longChannel.displayName).click();
    times.first.push(await timeClick(page, latest, openLong));
    await rest(1000);
    const markup = await page.locator(".message-rows").innerHTML();
    await sidebar.getByText("점심 메뉴").click();
    await rest(500);
    const frame = await copyPlain(page);
    times.again.push(await timeClick(page, latest, openLong));
    await page.context().close();

    const plain = await stage.openPlain(frame);
    const click = () => plain.mouse.click(700, 400);
    // An empty container makes the next click open the rows instead of taking them away.
    await plain.evaluate(() => document.querySelector(".message-rows")?.replaceChildren());
    await plain.evaluate(toggleRows, { markup, path: longChannelMessages });
    floors.first.push(await timeClick(plain, latest, click));
    await rest(500);
    // Takes the rows away again, so that the timed click after it opens them.
    await click();
    floors.again.push(await timeClick(plain, latest, click));
    await plain.context().close();
  }
  const row = (what: string, when: keyof typeof times): Row => {
    // Whatever else the machine does makes a single opening longer, and never shorter.
    const figure = Math.min(...times[when]);
    const floor = Math.min(...floors[when]);
    // With a floor of 40 ms, a figure of 80 is kept and 81 is over.
    return { what, figure, floor, unit: "ms", budget: "2 × floor", isKept: figure <= 2 * floor };
  };
  return [
    row("opening 1,000 messages, from click to painted", "again"),
    row("the same for the first time after a start", "first"),
  ];
}
