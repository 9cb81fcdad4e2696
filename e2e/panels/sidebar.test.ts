import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { addChannel } from "../../local-server/conversation/channels";
import { newSeat } from "../../local-server/conversation/conversation";
import { journey } from "../support/journey";
import { listTold } from "../support/list-told";
import { pathOf } from "../support/path-of";
import { seeMessages } from "../support/see-messages";

const sidebar = (page: Page) => page.getByRole("complementary", { name: "채널 목록" });
const section = (page: Page, name: string) => sidebar(page).getByRole("region", { name, exact: true });
const tall = { viewport: { width: 1280, height: 1200 } };

/** Whether it stands between the edges of the list that it scrolls in. */
const isInSight = (row: Element) => {
  const { top, bottom } = row.getBoundingClientRect();
  const list = row.closest("nav")?.getBoundingClientRect();
  return list !== undefined && top >= list.top && bottom <= list.bottom;
};

async function drag(page: Page, row: Locator, target: Locator) {
  await row.hover();
  await page.mouse.down();
  // The browser tells the target of the drag only at the second move over it.
  await target.hover();
  await target.hover();
  await page.mouse.up();
}

journey("channels and people stay where somebody has put them", async ({ open, server }) => {
  const page = await open("김서연", "/channels/design", tall);
  const categorized = section(page, "쉬는 시간").getByRole("button", { name: "사무실 이전" });
  const names = section(page, "다이렉트 메시지").locator(".sidebar-row-name");
  const people = () => names.allInnerTexts();

  const heading = section(page, "쉬는 시간").getByRole("heading");
  await drag(page, section(page, "채널").getByRole("button", { name: "사무실 이전" }), heading);
  await categorized.waitFor();

  const [first, second, third, ...others] = await people();
  await section(page, "다이렉트 메시지").getByRole("button", { name: third }).focus();
  // Nobody waits for one step to be saved before they take the next.
  let savedSteps = 0;
  const saved = page.waitForResponse(
    (answer) => answer.url().endsWith("/sidebar/direct-messages/order") && ++savedSteps === 2,
  );
  const save = server.switches.hold({ path: "/api/v1/sidebar/direct-messages/order" });
  for (const _ of [second, first]) await page.keyboard.press("Alt+ArrowUp");
  await expect.poll(() => people()).toEqual([third, first, second, ...others]);
  save();
  await saved;
  await expect.poll(() => pathOf(page)).toBe("/channels/design");

  const channels = () => section(page, "채널").locator(".sidebar-row-name").allInnerTexts();
  const [top = "", next = "", ...rest] = await channels();
  const row = section(page, "채널").getByRole("button", { name: top, exact: true });
  await row.focus();
  await page.keyboard.press("Alt+ArrowDown");
  await expect.poll(channels).toEqual([next, top, ...rest]);
  await expect.poll(() => listTold(page)).toContain(`${top} · 2/${rest.length + 2}`);
  await row.and(page.locator(":focus")).waitFor();

  await page.reload();
  await categorized.waitFor();
  await expect.poll(channels).toEqual([next, top, ...rest]);
  await expect.poll(() => people()).toEqual([third, first, second, ...others]);

  server.switches.disturb({ path: "/api/v1/sidebar/channels/order", status: 500 });
  await drag(page, categorized, section(page, "채널").getByRole("heading"));
  await page.getByRole("alert").filter({ hasText: "채널 순서를 저장하지 못했습니다." }).waitFor();
  await categorized.waitFor();

  const otherTab = await page.context().newPage();
  await otherTab.goto("/channels/design");
  await sidebar(otherTab).getByRole("button", { name: "쉬는 시간 접기" }).click();
  await sidebar(page).getByRole("button", { name: "채널 접기" }).click();
  await page.reload();
  await sidebar(page).getByRole("button", { name: "쉬는 시간 펼치기" }).waitFor();
  await sidebar(page).getByRole("button", { name: "채널 펼치기" }).waitFor();
});

journey("the filter finds conversations, and people to begin one with", async ({ open }) => {
  const page = await open("김서연", "/channels/design", tall);
  const filter = sidebar(page).getByRole("searchbox", { name: "대화 검색" });

  await filter.fill("나연");
  await sidebar(page).getByRole("button", { name: "권나연 · 선택하여 새 대화 시작" }).click();
  await page.waitForURL("**/dm/*");
  await expect.poll(() => filter.inputValue()).toBe("");
  const row = section(page, "다이렉트 메시지").getByRole("button", { name: "권나연" });
  await expect.poll(() => row.getAttribute("aria-current")).toBe("page");

  await filter.fill("릴리");
  await sidebar(page).getByRole("button", { name: "릴리스" }).click();
  await page.waitForURL("**/channels/release");
  await expect.poll(() => filter.inputValue()).toBe("");
});

journey(
  "a double click opens one unread conversation, which stays in sight, and no other",
  async ({ open }) => {
    const page = await open("김서연", "/channels/design");
    await seeMessages(page);
    const names = section(page, "읽지 않음").locator(".sidebar-row-name");
    const [first = "", ...others] = await names.allInnerTexts();
    await names.getByText(first, { exact: true }).dblclick();
    await page.getByRole("heading", { level: 1, name: first }).waitFor();
    const left = async () => (await names.allInnerTexts()).toSorted();
    await expect.poll(left).toEqual(others.toSorted());
    const row = sidebar(page).getByRole("button", { name: first, exact: true });
    await expect.poll(() => row.getAttribute("aria-current")).toBe("page");
    await expect.poll(() => row.evaluate(isInSight)).toBe(true);
  },
);

journey(
  "among many channels the list stays under the hand that goes through it",
  async ({ open, server }) => {
    const { company } = server;
    const reader = company.userNamed("haeon", "김서연");
    for (let number = 0; number < 100; number++) {
      const [id, displayName] = [`project-${number}`, `프로젝트 ${number}`];
      const channel = addChannel(company, { id, teamId: "haeon", name: id, displayName });
      for (const { id: userId } of [reader, company.userNamed("haeon", "박민준")])
        channel.seats.set(userId, newSeat(company.startedAt));
    }
    const write = (number: number) =>
      server.switches.act({
        person: "박민준",
        does: "write",
        conversation: `project-${number}`,
        text: "확인",
      });
    write(79);
    write(78);
    const page = await open("김서연", "/channels/general", tall);
    await seeMessages(page);
    // The rows below the edge of the screen come after the first messages.
    await sidebar(page).getByText("프로젝트 99").waitFor();
    const unread = section(page, "읽지 않음");
    const row = unread.getByRole("button", { name: /^프로젝트 79/ });
    await row.hover();
    const before = await row.boundingBox();

    write(40);
    await unread.getByText("프로젝트 40").waitFor();
    expect(await row.boundingBox()).toEqual(before);

    await row.click();
    await page.getByRole("heading", { level: 1, name: "프로젝트 79" }).waitFor();
    await row.waitFor({ state: "detached" });
    expect(await unread.getByText("프로젝트 78").evaluate(isInSight)).toBe(true);
    await page.getByRole("textbox", { name: "메시지 보내기" }).hover();
    await expect.poll(() => unread.getByText("프로젝트 40").evaluate(isInSight)).toBe(true);

    // A mouse that was left there hides nobody's message.
    await unread.getByText("프로젝트 78").hover();
    write(42);
    const latest = unread.getByText("프로젝트 42");
    await expect.poll(() => latest.evaluate(isInSight)).toBe(true);

    await sidebar(page).getByText("프로젝트 99").scrollIntoViewIfNeeded();
    await sidebar(page).getByRole("searchbox", { name: "대화 검색" }).fill("프로젝트");
    await expect.poll(() => latest.evaluate(isInSight)).toBe(true);
  },
);

journey("a double click on a menu entry leaves its dialog open", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await sidebar(page).getByRole("button", { name: "추가", exact: true }).click();
  await page.getByRole("menuitem", { name: "새로운 카테고리 생성" }).dblclick();
  const dialog = page.getByRole("dialog", { name: "새로운 카테고리 생성" });
  await dialog.getByLabel("카테고리 이름").fill("잠깐 쓸 것");
  await dialog.getByRole("button", { name: "만들기" }).click();

  const category = section(page, "잠깐 쓸 것");
  await category.getByRole("button", { name: "카테고리 삭제" }).click();
  const question = page.getByRole("dialog", { name: "카테고리 삭제" });
  await question.getByRole("button", { name: "취소" }).click();
  await category.getByRole("button", { name: "카테고리 삭제" }).click();
  await question.getByRole("button", { name: "카테고리 삭제" }).click();
  await category.waitFor({ state: "detached" });
  // Whoever works by keyboard goes on beside it.
  await sidebar(page).locator(":focus").waitFor();
});
