import type { Locator } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";

async function findMiddle(element: Locator): Promise<number> {
  const { y = 0, height = 0 } = (await element.boundingBox()) ?? {};
  return y + height / 2;
}

journey("the search finds the person's own mails, page by page", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await page.getByRole("searchbox", { name: "채널과 메시지 검색" }).fill("일정");
  const results = page.getByRole("complementary", { name: "검색 결과" });
  await results.getByRole("tab", { name: "메일" }).click();
  const mails = results.getByRole("button").filter({ has: page.locator("time") });
  await expect.poll(() => mails.count()).toBe(20);

  server.switches.disturb({ path: "/api/v1/search/mail", status: 503 });
  await results.getByRole("button", { name: "메일 결과 더 보기" }).click();
  await results.getByRole("alert").getByText("메일을 검색하지 못했습니다.").waitFor();
  await expect.poll(() => mails.count()).toBe(20);
  await results.getByRole("button", { name: "다시 시도" }).click();
  await expect.poll(() => mails.count()).toBeGreaterThan(20);

  await page.getByRole("button", { name: "검색 필터" }).click();
  await results.getByRole("searchbox", { name: "작성자" }).fill("차은재");
  await expect.poll(() => mails.count()).toBe(1);
  await mails.click();
  await page.waitForURL(/\/mail\?message=/);

  await page.getByRole("button", { name: "목록", exact: true }).click();
  const field = page.getByRole("searchbox", { name: "메일 제목, 발신자 및 본문 검색" });
  const refresh = page.getByRole("button", { name: "메일 새로고침" });
  expect(await findMiddle(field), "the mailbox looks as it does without a search").toBeCloseTo(
    await findMiddle(refresh),
    -1,
  );

  // What lies in another folder than the open one is a press away.
  await field.fill("제품 매니저 채용 면접");
  const searchAll = page.getByRole("button", { name: "전체 메일에서 찾기" });
  const found = page.getByRole("button", { name: /^읽은 메일.*제품 매니저 채용 면접/ });
  await searchAll.click();
  await found.waitFor();
  await page.getByRole("button", { name: /^임시 보관함/ }).click();
  await searchAll.click();
  await found.waitFor();

  // On a small screen the folders give way to the results, and come back after them.
  const folders = page.getByRole("navigation", { name: "메일 계정 및 편지함" });
  await results.getByRole("button", { name: "닫기" }).click();
  await page.setViewportSize({ width: 1024, height: 768 });
  await folders.waitFor();
  await page.getByRole("searchbox", { name: "채널과 메시지 검색" }).fill("회의");
  await results.waitFor();
  await folders.waitFor({ state: "detached" });
  await page.setViewportSize({ width: 1280, height: 768 });
  await folders.waitFor();
  await page.setViewportSize({ width: 1024, height: 768 });
  await folders.waitFor({ state: "detached" });
  await results.getByRole("button", { name: "닫기" }).click();
  await folders.waitFor();
});

journey("a mail that was found in a long conversation is open and in sight", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await page.getByRole("searchbox", { name: "채널과 메시지 검색" }).fill("풋살");
  const results = page.getByRole("complementary", { name: "검색 결과" });
  await results.getByRole("tab", { name: "메일" }).click();
  const mails = results.getByRole("button").filter({ has: page.locator("time") });
  await mails.nth(15).click();
  await page.waitForURL(/\/mail\?message=/);
  const found = page.locator(`#mail-${new URL(page.url()).searchParams.get("message")}`);
  await found.getByRole("button", { name: "메일 접기" }).waitFor();
  await expect.poll(async () => (await found.boundingBox())?.y).toBeGreaterThan(0);
  expect((await found.boundingBox())?.y).toBeLessThan(400);
  const words = found.locator(".mail-text");
  await words.waitFor();
  // Many read on with the keys.
  const place = (await found.boundingBox())?.y ?? 0;
  await page.keyboard.press("PageUp");
  await expect.poll(async () => (await found.boundingBox())?.y).toBeGreaterThan(place + 100);

  // What has been read can be read again without a connection.
  await page.goBack();
  const lost = page.waitForEvent("requestfailed");
  await page.route("**/api/v1/mail/**", (route) => route.abort());
  await page.goForward();
  await lost;
  await words.waitFor();
});
