import { copyPlain, type Stage } from "./stage";
import type { Row } from "./table";
import { measureWork } from "./work";

/** Lets a plain page show as many rows as the console has loaded. */
function fillTable(count: number): void {
  const body = document.querySelector("tbody");
  const row = body?.firstElementChild;
  if (!body || !row) throw new Error("The copy holds no accounts");
  body.replaceChildren(...Array.from({ length: count }, () => row.cloneNode(true)));
}

/** What all accounts of a large company cost the administrator who has them on one page. */
export async function measureConsole(stage: Stage): Promise<Row[]> {
  const page = await stage.open("general");
  await page.goto("/admin_console/user_management/users");
  await page.locator("tbody tr").first().waitFor();
  const more = page.getByRole("button", { name: "사용자 더 보기" });
  while ((await more.count()) > 0) {
    await more.click();
    await page.locator(".more-button[aria-busy]").waitFor({ state: "detached" });
  }
  const plain = await stage.openPlain(await copyPlain(page));
  await plain.evaluate(fillTable, stage.server.company.people.size);

  const search = '.console-page input[type="search"]';
  const figure = await measureWork(page, () => page.locator(search).press("a"));
  const floor = await measureWork(plain, () => plain.locator(search).press("a"));
  await page.context().close();
  await plain.context().close();
  const what = "a key in the search above 5,000 accounts";
  return [{ what, figure, floor, unit: "ms", budget: "floor + 4 ms", isKept: figure - floor < 4 }];
}
