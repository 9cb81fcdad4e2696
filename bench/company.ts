import type { Page } from "playwright-core";
import { growCompany } from "./large-company";
import type { Stage } from "./stage";
import { median, type Row } from "./table";
import { readMetric, rest } from "./work";

const turns = 7;
/** As on an old office laptop. */
const slowdown = 4;
/** How much longer anything may take among thousands of people than in the small company. */
const longest = 1.5;

/** The time from a reload until the open conversation has been painted, the shortest of some. */
async function timeStart(page: Page): Promise<number> {
  const times: number[] = [];
  for (let turn = 0; turn < turns; turn++) {
    await page.reload({ waitUntil: "commit" });
    const time = await page.evaluate(
      () =>
        new Promise<number>((tell) => {
          const look = () => {
            if (document.querySelector("article") === null) requestAnimationFrame(look);
            else setTimeout(() => tell(performance.now()));
          };
          look();
        }),
    );
    times.push(time);
    await rest(2000);
  }
  return Math.min(...times);
}

/** The main thread's own time in the second after an act, with all that follows from it. */
async function measureSecond(page: Page, act: (turn: number) => unknown): Promise<number> {
  const browser = await page.context().newCDPSession(page);
  await browser.send("Performance.enable", { timeDomain: "threadTicks" });
  const samples: number[] = [];
  for (let turn = 0; turn < turns; turn++) {
    const before = await readMetric(browser, "TaskDuration");
    await act(turn);
    await rest(1000);
    samples.push(((await readMetric(browser, "TaskDuration")) - before) * 1000);
  }
  await browser.detach();
  return median(samples);
}

/** Finds rows of the sidebar beforehand: to look for them costs the page more than a press. */
async function findRows(page: Page, names: readonly string[]): Promise<(turn: number) => Promise<void>> {
  const rows = page.locator("#channel-sidebar .sidebar-row");
  const places = await Promise.all(
    names.map((name) => rows.filter({ has: page.getByText(name, { exact: true }) }).boundingBox()),
  );
  return async (turn) => {
    const place = places[turn % places.length];
    if (!place) throw new Error(`One of ${names} is out of sight`);
    await page.mouse.click(place.x + place.width / 2, place.y + place.height / 2);
  };
}

async function measureDay({ server, open }: Stage): Promise<Record<keyof typeof names, number>> {
  const page = await open("lunch");
  const browser = await page.context().newCDPSession(page);
  await browser.send("Emulation.setCPUThrottlingRate", { rate: slowdown });
  const start = await timeStart(page);
  await rest(5000);

  const write = (conversation: string) => (turn: number) =>
    server.switches.act({ person: "박민준", does: "write", conversation, text: `${turn}` });
  let requests = 0;
  const count = () => requests++;
  // The first message of a colleague brings their picture.
  await measureSecond(page, write("lunch"));
  page.on("request", count);
  await measureSecond(page, write("lunch"));
  page.off("request", count);
  const press = await measureSecond(page, await findRows(page, ["제품 기획", "점심 메뉴"]));
  const elsewhere = await measureSecond(page, write("design"));
  await page.context().close();
  return { start, press, elsewhere, requests: requests / turns };
}

const names = {
  start: "a reload until the conversation shows, among 5,000 people",
  press: "opening another conversation there",
  elsewhere: "a message in another conversation there",
  requests: "requests for each message in the open one there",
};

/** What a company of thousands costs each of its people, beside the small one that it was. */
export async function measureCompany(stage: Stage): Promise<Row[]> {
  const small = await measureDay(stage);
  growCompany(stage.server);
  const large = await measureDay(stage);
  const row = (name: keyof typeof names): Row => ({
    what: names[name],
    figure: large[name],
    floor: small[name],
    unit: name === "requests" ? "" : "ms",
    budget: `${longest} × floor`,
    isKept: large[name] <= longest * small[name],
  });
  return [row("start"), row("press"), row("elsewhere"), row("requests")];
}
