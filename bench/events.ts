/*
 * Measures what single events cost a page that shows the long channel: a typing signal, a message,
 * a presence change, a reaction and a key in the composer. The first four are made on the server
 * and reach the page from there, while a plain copy of the page makes a like change straight in
 * its DOM and so gives the floor. The key is compared with one in a bare text field. The runs
 * follow one another on the same page, so later ones find what earlier ones left.
 */
import type { Page } from "playwright-core";
import { listTexts, longChannel } from "./long-channel";
import { copyPlain, type Stage } from "./stage";
import type { Row } from "./table";
import { measureWork, rest } from "./work";

const people = ["박민준", "이하은", "최지훈", "정수아", "강도윤"];
/**
 * In the reaction run an emoji stays for five turns, one for each person, before the next comes:
 * turns 0 to 4 give the first, turn 5 the second. So no one repeats a reaction from the turn
 * before.
 */
const emojis = ["👍", "🎉", "🙏", "👀", "❤️"];

/** The smallest change of a plain page that shows the same. */
const changes = {
  message() {
    const block = [...document.querySelectorAll(".message-block")].at(-1);
    const row = block?.lastElementChild;
    if (row) block.append(row.cloneNode(true));
    const list = document.querySelector(".message-scroll");
    list?.scrollTo(0, list.scrollHeight);
  },
  typing() {
    const line = document.querySelector(".typing-indicator");
    // A random text differs from turn to turn; the same text again could leave the browser nothing
    // new to paint.
    if (line) line.textContent = `${Math.random()}`;
  },
  presence() {
    [...document.querySelectorAll(".message-rows .presence-dot")].at(-1)?.classList.toggle("away");
  },
  reaction() {
    const chip = document.createElement("div");
    chip.className = "message-reactions";
    chip.textContent = "👍 1";
    [...document.querySelectorAll(".message-rows .message-content")].at(-1)?.append(chip);
    const list = document.querySelector(".message-scroll");
    list?.scrollTo(0, list.scrollHeight);
  },
};

export async function measureEvents(stage: Stage): Promise<Row[]> {
  const { server } = stage;
  const page = await stage.open(longChannel.id);
  const plain = await stage.openPlain(await copyPlain(page));
  // The copy is markup without a scroll position, so it is moved to the end, where the rows that
  // the changes touch are in view.
  await plain.evaluate(() => {
    const list = document.querySelector(".message-scroll");
    list?.scrollTo(0, list.scrollHeight);
  });
  await rest(500);

  const texts = listTexts(server);
  // One person makes all the presence changes, so that away and active on alternate turns really
  // change something. The other deeds go round the five people.
  const act = (turn: number, does: "type" | "write" | "react" | "appear", text = "") =>
    server.switches.act({
      person: does === "appear" ? "박민준" : (people[turn % people.length] ?? ""),
      does,
      conversation: longChannel.id,
      text,
    });
  const measure = async (
    what: string,
    limit: number,
    happen: (turn: number) => void,
    change: () => void,
  ): Promise<Row> => {
    // The verdict rests on the figure alone, which must stay below the limit; the floor is only
    // reported beside it.
    const figure = await measureWork(page, happen);
    const floor = await measureWork(plain, () => plain.evaluate(change));
    return { what, figure, floor, unit: "ms", budget: `${limit} ms`, isKept: figure < limit };
  };
  const rows = [
    await measure("a typing signal there", 4, (turn) => act(turn, "type"), changes.typing),
    await measure(
      "a new message there, until painted",
      16,
      (turn) => act(turn, "write", texts[turn]),
      changes.message,
    ),
    await measure(
      "a presence change there",
      4,
      (turn) => act(turn, "appear", turn % 2 === 0 ? "away" : "active"),
      changes.presence,
    ),
    await measure(
      "a reaction there",
      4,
      (turn) => act(turn, "react", emojis[Math.floor(turn / people.length)]),
      changes.reaction,
    ),
    await measureKey(stage, page),
  ];
  await page.context().close();
  await plain.context().close();
  return rows;
}

async function measureKey(stage: Stage, page: Page): Promise<Row> {
  const field = await stage.openPlain("<textarea></textarea>");
  // Key presses go to whatever has the focus, so each page gets its field clicked before the
  // measuring starts.
  await field.locator("textarea").click();
  await page.locator("#message-input").click();
  const floor = await measureWork(field, () => field.keyboard.press("a"));
  const figure = await measureWork(page, () => page.keyboard.press("a"));
  await field.context().close();
  // Here the difference counts, not the figure: 6 ms against a floor of 3 ms is kept, 7 ms is not.
  const isKept = figure - floor < 4;
  return { what: "a key in the composer there", figure, floor, unit: "ms", budget: "floor + 4 ms", isKept };
}
