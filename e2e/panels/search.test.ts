import type { Page } from "playwright-core";
import { expect } from "vitest";
import { conversationsIn } from "../../local-server/conversation/conversation";
import { searchCursorsIn } from "../../local-server/search/search";
import type { LocalServer } from "../../local-server/server";
import { journey, phone } from "../support/journey";

const field = (page: Page) => page.getByRole("searchbox", { name: "채널과 메시지 검색" });
const results = (page: Page) => page.getByRole("complementary", { name: "검색 결과" });
const found = (page: Page, text: string) => results(page).getByRole("button").filter({ hasText: text });
const message = (page: Page, text: string) => page.getByRole("article").filter({ hasText: text });

const code = "주차장 차단기 번호는 4821입니다";

/** Long ago somebody wrote in the busiest channel what is searched for now. */
function writeLongAgo({ company }: LocalServer): void {
  const old = conversationsIn(company).get("general")?.messages[5];
  if (old) old.text = code;
}

journey("a search leads to the message, and leaves nothing open on the server", async ({ open, server }) => {
  writeLongAgo(server);
  const page = await open("김서연", "/channels/design");
  await field(page).pressSequentially("회의", { delay: 40 });
  const more = results(page).getByRole("button", { name: "메시지 더 보기" });
  await more.waitFor();
  const hits = results(page).locator("[id^=search-result-]");
  const before = await hits.count();
  server.switches.disturb({ path: "/api/v1/search", status: 503 });
  await more.click();
  await results(page).getByText("다음 검색 결과를 불러오지 못했습니다.").waitFor();
  await results(page).getByRole("button", { name: "다시 시도" }).click();
  await expect.poll(() => hits.count()).toBeGreaterThan(before);

  // As a Mac writes the names of its files.
  await field(page).fill("차단기 번호".normalize("NFD"));
  await found(page, code).waitFor();
  await page.request.patch("/api/v1/channels/general", { data: { displayName: "새 이름" } });
  await found(page, code).filter({ hasText: "새 이름" }).waitFor();
  // Whoever answers at once goes on writing when the message comes.
  const messages = server.switches.hold({ path: "/api/v1/channels/general/messages" });
  await found(page, code).click();
  await page.waitForURL("**/channels/general");
  await page.keyboard.type("ok ", { delay: 70 });
  messages();
  await message(page, code).waitFor();
  await expect.poll(() => message(page, code).evaluate((row) => row.className)).toContain("search-target");
  await page.keyboard.type("thanks", { delay: 70 });
  await expect.poll(() => page.locator("#message-input").inputValue()).toBe("ok thanks");

  await field(page).press("Escape");
  await expect.poll(() => results(page).count()).toBe(0);
  // Whoever has done with it writes on where they were.
  await page.keyboard.type("!");
  await expect.poll(() => page.locator("#message-input").inputValue()).toBe("ok thanks!");
  await expect.poll(() => searchCursorsIn(server.company).size).toBe(0);
  // The next search begins without the words of the last one.
  await field(page).click();
  await page.keyboard.type("회의록", { delay: 70 });
  expect(await field(page).inputValue()).toBe("회의록");
});

journey("the keyboard leads from the search to what it has found", async ({ open, server }) => {
  writeLongAgo(server);
  const page = await open("김서연", "/channels/design");
  await field(page).fill("차단기");
  await found(page, code).waitFor();
  await page.getByRole("button", { name: "검색 필터" }).press("Tab");
  await expect.poll(() => results(page).evaluate((panel) => panel.matches(":focus"))).toBe(true);
  await page.keyboard.press("Escape");
  await page.locator("#global-search-input:focus").press("Enter");
  await found(page, code).waitFor();
  await page.keyboard.press("ArrowDown");
  await page.keyboard.press("Enter");
  await page.waitForURL("**/channels/general");
  await message(page, code).waitFor();

  // Results that scroll under a resting mouse do not take the mark from the keys.
  await field(page).fill("회의");
  await results(page).getByRole("button", { name: "메시지 더 보기" }).waitFor();
  const first = await results(page).locator("#search-result-2").boundingBox();
  if (first) await page.mouse.move(first.x + 40, first.y + 20);
  await field(page).focus();
  for (let step = 0; step < 15; step++) await page.keyboard.press("ArrowDown", { delay: 40 });
  await results(page).locator("#search-result-16.active").waitFor();
});

journey("files are found too, and filters narrow the search", async ({ open, server }) => {
  writeLongAgo(server);
  const page = await open("김서연", "/channels/general");
  await page.getByRole("button", { name: "검색 필터" }).click();
  await field(page).fill("차단기");
  await found(page, code).waitFor();
  await results(page).getByRole("combobox", { name: "대화" }).selectOption({ label: "디자인" });
  await results(page).getByText("일치하는 메시지가 없습니다.").waitFor();
  await results(page).getByRole("button", { name: "필터 초기화" }).click();
  await found(page, code).waitFor();

  // Whoever searches again later sees that they still look through one conversation alone.
  await results(page).getByRole("combobox", { name: "대화" }).selectOption({ label: "디자인" });
  await results(page).getByRole("button", { name: "검색 결과 닫기" }).click();
  await field(page).fill("차단기 번호");
  await results(page).getByRole("button", { name: "필터 초기화" }).click();
  await found(page, code).waitFor();

  // Whoever narrows the search in the middle of a word goes on with it.
  await field(page).fill("화이트");
  await results(page).getByRole("tab", { name: "파일" }).click();
  await page.keyboard.type("보드");
  await results(page)
    .locator(".found-file", { hasText: "제품 기획" })
    .getByRole("link", { name: "출시-리허설-화이트보드.webp · 파일 다운로드" })
    .waitFor();
});

journey("what is found late pushes nothing away", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  // Whoever has gone on by keyboard keeps the focus when the panel's code comes.
  let bringPanel = () => {};
  const isWanted = new Promise<void>((resolve) => {
    bringPanel = resolve;
  });
  await page.route("**/assets/SearchResultsPanel-*.js", async (route) => {
    await isWanted;
    await route.continue();
  });
  await field(page).fill("회의");
  await field(page).press("Tab");
  const sidebar = page.getByRole("searchbox", { name: "대화 검색" });
  await sidebar.focus();
  await page.keyboard.type("desi", { delay: 40 });
  bringPanel();
  await results(page).waitFor();
  await page.keyboard.type("gn", { delay: 40 });
  expect(await sidebar.inputValue()).toBe("design");
  await results(page).getByRole("button", { name: "검색 결과 닫기" }).click();

  await field(page).click();
  const messages = server.switches.hold({ path: "/api/v1/search" });
  const files = page.waitForResponse("**/api/v1/search/files");
  await page.keyboard.type("화이트보드", { delay: 40 });
  await (await files).finished();
  const file = results(page).locator(".found-file", { hasText: "제품 기획" });
  await results(page).getByText("검색 중…", { exact: true }).waitFor();
  expect(await file.isVisible()).toBe(false);
  // Nor does the tab count what is still looked for.
  expect(await results(page).getByRole("tab", { name: "메시지" }).innerText()).toBe("메시지");
  messages();
  await file.waitFor();
});

journey("on a phone the results make way for the message", async ({ open, server }) => {
  writeLongAgo(server);
  const page = await open("김서연", "/channels/design", phone);
  await page.getByRole("button", { name: "더보기", exact: true }).tap();
  await page.getByRole("menuitem", { name: "현재 대화 검색" }).tap();
  // The results open at the second letter.
  await page.keyboard.type("차단", { delay: 40 });
  await results(page).getByText("일치하는 메시지가 없습니다.").waitFor();
  await page.keyboard.type("기");
  await expect.poll(() => field(page).inputValue()).toBe("차단기");
  // Whoever looks everywhere instead can still say by whom.
  await results(page).getByRole("combobox", { name: "대화" }).selectOption({ label: "모든 대화" });
  await found(page, code).waitFor();
  await results(page).getByRole("searchbox", { name: "작성자" }).fill("nobody");
  await results(page).getByText("일치하는 메시지가 없습니다.").waitFor();
  await results(page).getByRole("button", { name: "필터 초기화" }).tap();
  await found(page, code).tap();
  // The field would bring its keyboard back over the message.
  await message(page, code).and(page.locator(":focus")).waitFor();
  expect(await results(page).count()).toBe(0);
  await page.getByRole("button", { name: "검색 닫기" }).tap();
  await page.getByRole("button", { name: "채널 메뉴" }).getByText("전체").waitFor();

  await page.getByRole("button", { name: "검색", exact: true }).tap();
  await page.keyboard.type("회의");
  await expect.poll(() => field(page).inputValue()).toBe("회의");
});

journey("what was found reads as its author has left it", async ({ open, server }) => {
  const minjun = { person: "박민준", conversation: "general" };
  server.switches.act({ ...minjun, does: "write", text: "계약 금액은 300만 원입니다" });
  const draft = { person: "박민준", conversation: "frontend" };
  server.switches.act({ ...draft, does: "write", text: "계약 금액 초안은 200만 원입니다" });
  const page = await open("김서연", "/channels/design");
  await field(page).fill("계약 금액");
  await found(page, "300만 원").waitFor();
  server.switches.act({ ...minjun, does: "edit", text: "계약 금액은 500만 원입니다" });
  await found(page, "500만 원").waitFor();
  server.switches.act({ ...minjun, does: "delete" });
  await found(page, "<작성자에 의해 삭제되었습니다>").waitFor();

  // Nobody tells a laptop that sleeps.
  await found(page, "200만 원").waitFor();
  await page.context().setOffline(true);
  await page.getByRole("status").filter({ hasText: "재연결 중" }).waitFor();
  server.switches.act({ ...draft, does: "delete" });
  await page.context().setOffline(false);
  await found(page, "200만 원").waitFor({ state: "detached" });
});
