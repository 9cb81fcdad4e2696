/*
 * Times how long the mail screen takes to open a folder of a thousand threads and its longest
 * thread. The answers are prepared in the page beforehand, so the times tell of reading and
 * drawing more than of the server. For the floor, a plain copy of the page reads the same answer
 * and puts in the finished markup. Each round uses fresh pages, and the fastest time of all rounds
 * counts on either side.
 */
import type { Page } from "playwright-core";
import { type Answer, answerAtOnce, copyPlain, type Stage } from "./stage";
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

interface LongMail {
  longest: ListedThread;
  folder: Answer;
  thread: Answer;
}

/** Has the server's own threads fill a folder of a thousand, which comes in one answer. */
async function answerWithLongFolder(page: Page): Promise<LongMail> {
  const { threads }: { threads: ListedThread[] } = await ask(page, "/api/v1/mail/threads?folder=inbox&q=");
  // The real threads come first and keep their ids, so they can still be opened; after them they
  // repeat under new ids, which keeps the ids distinct. With 40 real threads, entry 45 is
  // threads[5] as copy-45.
  const many = Array.from({ length: threadCount }, (_, index) => {
    const thread = threads[index % threads.length];
    return index < threads.length ? thread : { ...thread, id: `copy-${index}` };
  });
  // The threads were read from the inbox but are given as the answer for all mail, the folder that
  // openFolder clicks later.
  const folder = {
    path: "/api/v1/mail/threads?folder=all&q=",
    text: JSON.stringify({ threads: many, cursor: null }),
  };
  await page.evaluate(answerAtOnce, folder);

  // Sorts from most mails to fewest in a new array, so the first is the longest; an empty mailbox
  // leaves none and ends the run.
  const longest = threads.toSorted((one, other) => other.count - one.count)[0];
  if (longest === undefined) throw new Error("The mailbox is empty");
  const path = `/api/v1/mail/thread?${new URLSearchParams({ accountId: longest.accountId, threadId: longest.id })}`;
  const thread = { path, text: JSON.stringify(await ask(page, path)) };
  await page.evaluate(answerAtOnce, thread);
  return { longest, folder, thread };
}

/** Lets the next click on a plain page read the answer and put in what the list holds. */
function bringRows({ list, markup, path }: { list: string; markup: string; path: string }): void {
  const place = document.querySelector(list);
  if (place === null) throw new Error(`The copy holds no ${list}`);
  // The list is emptied so that no row is there to be found before the click brings the markup
  // back.
  place.innerHTML = "";
  addEventListener("click", async () => {
    // The parsed answer goes unused: it is read because the real page has to read it too, and the
    // floor must include that.
    await (await fetch(path)).json();
    place.innerHTML = markup;
  });
}

/** How long a plain page takes to show the same rows as the page has now. */
async function timePlain(
  stage: Stage,
  page: Page,
  answer: Answer,
  list: string,
  row: string,
): Promise<number> {
  // The rows must be showing by now, as this markup is what the plain page will put in.
  const markup = await page.locator(list).innerHTML();
  const plain = await stage.openPlain(await copyPlain(page));
  await plain.evaluate(answerAtOnce, answer);
  await plain.evaluate(bringRows, { list, markup, path: answer.path });
  await rest(500);
  // bringRows listens on the window, so the click needs no particular target.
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
    const long = await answerWithLongFolder(page);
    const folders = page.getByRole("navigation", { name: "메일 계정 및 편지함" });
    // Another folder is opened first, so that the timed click really has to change the list.
    await folders.getByRole("button", { name: "전송 대기함" }).click();
    await rest(1000);
    const openFolder = () => folders.getByRole("button", { name: "전체 메일" }).click();
    folder.figures.push(await timeClick(page, ".mail-thread", openFolder));
    await rest(1000);
    folder.floors.push(await timePlain(stage, page, long.folder, ".mail-threads", ".mail-thread"));

    // The thread is found by the number of mails in its row. Its copies carry the same number, so
    // first() is needed to settle on one row.
    const row = page
      .locator(".mail-thread")
      .filter({ hasText: String(long.longest.count) })
      .first();
    const openThread = () => row.locator(".mail-thread-open").click();
    thread.figures.push(await timeClick(page, ".mail-card", openThread));
    await rest(1000);
    // The thread is still open here, so the copy is made from its cards; closing the page earlier
    // would leave nothing to copy.
    thread.floors.push(await timePlain(stage, page, long.thread, ".mail-cards", ".mail-card"));
    await page.context().close();
  }
  const row = (what: string, { figures, floors }: typeof folder): Row => {
    // Other work on the machine can only add time, so the shortest of the rounds comes closest to
    // the true cost. With a best floor of 30 ms, a best figure up to 60 ms is kept.
    const figure = Math.min(...figures);
    const floor = Math.min(...floors);
    return { what, figure, floor, unit: "ms", budget: "2 × floor", isKept: figure <= 2 * floor };
  };
  return [
    row("opening a folder of 1,000 mail threads", folder),
    row("opening a thread of 200 mails", thread),
  ];
}
