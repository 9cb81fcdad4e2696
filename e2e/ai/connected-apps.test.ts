/*
 * Walks one person through the connected apps of the assistant's panel: Outlook Mail is connected,
 * three of its folders are added and it is disconnected again, then Gmail is unlinked and linked
 * anew. The steps share one page and build on each other. From the first folder on, the answers to
 * Outlook's writes get lost on the way, so the panel has to find out by reading what the server
 * has done.
 */
import type { Route } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";

journey("an account is connected, and one of its folders indexed", async ({ open, server }) => {
  const page = await open("김서연", "/channels/design");
  page.on("dialog", (dialog) => void dialog.accept());
  const panel = page.getByRole("complementary", { name: "AI 도우미" });
  const outlook = panel.getByRole("region", { name: "Outlook Mail" });
  await page.getByRole("button", { name: "AI 도우미" }).click();
  await panel.getByRole("button", { name: "AI 관리" }).click();
  await page.getByRole("menuitem", { name: "연결된 앱" }).click();
  await outlook.getByRole("button", { name: "Outlook Mail 연결" }).click();
  await page.getByRole("button", { name: "허용" }).click();

  await outlook.getByRole("combobox", { name: "동기화 기간" }).selectOption("최근 90일");
  const list = outlook.getByRole("button", { name: "목록 불러오기" });
  await list.press("Enter");
  await list.and(page.locator(":focus")).waitFor();
  // The write does reach the server, and then the page is told that the network failed. Reads pass
  // untouched, or the page could not learn what has become of its write.
  const loseAnswer = async (route: Route) => {
    if (route.request().method() === "GET") return route.fallback();
    await route.fetch();
    await route.abort();
  };
  // Neither route is taken off again, so the next two folders lose their answers as well.
  await page.route("**/connectors/outlook_mail/roots", loseAnswer);
  await page.route("**/connectors/outlook_mail", loseAnswer);
  await outlook.getByRole("button", { name: "추가: 프로젝트 메일" }).click();
  await outlook.getByText(/^(대기|동기화 중) · 0 개 메일 · 최근 90일$/).waitFor();
  await outlook.getByText(/^동기화됨 · \d+ 개 메일 · 최근 90일$/).waitFor();
  // Nobody waits for one folder before they add the next.
  const added = server.switches.hold({ path: "/api/v1/ai/connectors/outlook_mail/roots", method: "POST" });
  const others = ["받은 편지함", "보낸 항목"];
  for (const name of others) await outlook.getByRole("button", { name: `추가: ${name}` }).click();
  added();
  for (const name of others) {
    const folder = outlook.getByRole("listitem").filter({ hasText: name });
    await folder.getByRole("button", { name: "지금 동기화" }).waitFor();
  }

  await outlook.getByRole("button", { name: "연결 해제" }).click();
  await outlook.getByText("연결되지 않음").waitFor();
  // count() does not wait, so the text above has to have come first.
  expect(await outlook.getByText("프로젝트 메일").count()).toBe(0);
  expect(await outlook.getByRole("alert").count()).toBe(0);

  // A mailbox that is linked for mail needs no second sign-in.
  const gmail = panel.getByRole("region", { name: "Gmail" });
  await gmail.getByRole("button", { name: "연결 해제" }).click();
  await gmail.getByRole("button", { name: "이 메일함을 AI 검색에 사용" }).click();
  await gmail.getByText("메일함 인증을 함께 사용 중입니다.").waitFor();
});
