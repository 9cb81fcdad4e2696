import type { Page } from "playwright-core";
import { answerAtOnce, copyPlain, type Stage } from "./stage";
import type { Row } from "./table";
import { rest, timeClick } from "./work";

const rounds = 4;
const threadCount = 1000;

interface ListedThread {
  id: string;
  accountId: string;
  count: number;
}

const ask = async (page: Page, path: string) => (await page.request.get(path)).json();

/** Has the server's own threads fill a folder of a thousand, which comes in one answer. */
async function answerWithLongFolder(page: Page): Promise<ListedThread> {
  const { threads }: { threads: ListedThread[] } = await ask(page, "/api/v1/mail/threads?folder=inbox&q=");
  const many = Array.from({ length: threadCount }, (_, index) => {
    const thread = threads[index % threads.length];
    return index < threads.length ? thread : { ...thread, id: `copy-${index}` };
  });
  const text = JSON.stringify({ threads: many, cursor: null });
  await page.evaluate(answerAtOnce, { path: "/api/v1/mail/threads?folder=all&q=", text });

  const longest = threads.toSorted((one, other) => other.count - one.count)[0];
  if (longest === undefined) throw new Error("The mailbox is empty");
  const path = `/api/v1/mail/thread?${new URLSearchParams({ accountId: longest.accountId, threadId: longest.id })}`;
  await page.evaluate(answerAtOnce, { path, text: JSON.stringify(await ask(page, path)) });
  return longest;
}

/** Lets the next click on a plain page put in what the list holds. */
function bringRows({ list, markup }: { list: string; markup: string }): void {
  const place = document.querySelector(list);
  if (place === null) throw new Error(`The copy holds no ${list}`);
  place.innerHTML = "";
  addEventListener("click", () => {
    place.innerHTML = markup;
  });
}

/** How long a plain page takes to show the same rows as the page has now. */
async function timePlain(stage: Stage, page: Page, list: string, row: string): Promise<number> {
  const markup = await page.locator(list).innerHTML();
  const plain = await stage.openPlain(await copyPlain(page));
  await plain.evaluate(bringRows, { list, markup });
  await rest(500);
  const time = await timeClick(plain, row, () => plain.mouse.click(1000, 600));
  await plain.context().close();
  return time;
}

export async function measureMail(stage: Stage): Promise<Row[]> {
  const folder = { figures: [] as number[], floors: [] as number[] };
  const thread = { figures: [] as number[], floors: [] as number[] };
  for (let round = 0; round < rounds; round++) {
    const page = await stage.open("lunch");
    await page.getByRole("button", { name: /^메일함/ }).click();
    const longest = await answerWithLongFolder(page);
    const folders = page.getByRole("navigation", { name: "메일 계정 및 편지함" });
    await folders.getByRole("button", { name: "전송 대기함" }).click();
    await rest(1000);
    const openFolder = () => folders.getByRole("button", { name: "전체 메일" }).click();
    folder.figures.push(await timeClick(page, ".mail-thread", openFolder));
    await rest(1000);
    folder.floors.push(await timePlain(stage, page, ".mail-threads", ".mail-thread"));

    const row = page
      .locator(".mail-thread")
      .filter({ hasText: String(longest.count) })
      .first();
    const openThread = () => row.locator(".mail-thread-open").click();
    thread.figures.push(await timeClick(page, ".mail-card", openThread));
    await rest(1000);
    thread.floors.push(await timePlain(stage, page, ".mail-cards", ".mail-card"));
    await page.context().close();
  }
  const row = (what: string, { figures, floors }: typeof folder): Row => {
    const figure = Math.min(...figures);
    const floor = Math.min(...floors);
    return { what, figure, floor, unit: "ms", budget: "2 × floor", isKept: figure <= 2 * floor };
  };
  return [
    row("opening a folder of 1,000 mail threads", folder),
    row("opening a thread of 200 mails", thread),
  ];
}
