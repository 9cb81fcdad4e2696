/*
 * Plays the client as the Android app shows it, in a real browser against a local server. Each
 * journey opens its page with `androidApp`, which puts an object of the same name on the page;
 * scripts evaluated there make native calls fail or hand over a push. What the client did is then
 * read from the page itself: its texts, its focus, its address and the files it saved.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";
import { androidApp, generalChannel, home } from "./android-app";

journey("runs in the Android app, which saves files and takes the page back", async ({ open }) => {
  const page = await open("김서연", generalChannel, androidApp);
  const download = page.getByRole("link", { name: "비빔밥.webp · 파일 다운로드" });
  // The failure has to hold for one call only: the same link is clicked again below, with no reset
  // in between, and must save then.
  await page.evaluate("androidApp.fail('downloadAttachment', 'MOBILE_API_NETWORK_FAILED')");
  await download.click();
  await page.getByText("파일을 내보내지 못했습니다.").waitFor();
  // Listening starts before the click, as the download could otherwise begin before anyone waits
  // for it.
  const saved = page.waitForEvent("download");
  await download.click();
  await page.getByText("파일 저장을 완료했습니다.").waitFor();
  expect((await saved).suggestedFilename()).toBe(await download.getAttribute("download"));

  // A spreadsheet has no preview, and the page could only open a window that saves nothing.
  await page.getByRole("button", { name: "채널 정보" }).click();
  await page.getByRole("menuitem", { name: "파일" }).click();
  const sheet = page.waitForEvent("download");
  await page
    .getByRole("button", { name: /^3분기-예산-초안\.xlsx/ })
    .first()
    .click();
  expect((await sheet).suggestedFilename()).toBe("3분기-예산-초안.xlsx");

  await page.evaluate("androidApp.openPush({ eventId: 'event-0001', kind: 'message' })");
  await page.waitForURL("/?nativeBootstrap=1");
});

journey(
  "begins with the list of conversations, which leaves them unread and is the way back",
  async ({ open, server }) => {
    const page = await open("김서연", home, androidApp);
    const channel = page
      .getByRole("complementary", { name: "채널 목록" })
      .getByRole("button", { name: /^(\d+ )?전체/ });
    // Takes the first number in the entry's text, and 0 where there is none: "전체" alone counts as
    // nothing unread, "전체 3" as 3.
    const readUnread = async () => Number(/\d+/.exec(await channel.innerText())?.[0] ?? 0);
    const before = await readUnread();
    expect(before).toBeGreaterThan(0);
    const text = "오늘 회의는 3시입니다";
    // Someone else writes while the list is on screen. The count must rise by exactly one, so
    // showing the list has not marked the channel as read.
    server.switches.act({ person: "박민준", does: "write", conversation: "general", text });
    await expect.poll(readUnread).toBe(before + 1);

    await channel.press("Enter");
    await page.getByRole("article").filter({ hasText: text }).waitFor();
    // On entering the conversation the focus lands on the button that opens the list.
    await expect.poll(() => page.evaluate("document.activeElement.ariaLabel")).toBe("채널 목록 열기");
    await page.goBack();
    await expect.poll(readUnread).toBe(0);
  },
);

async function signIn(page: Page, username: string) {
  await page.getByLabel("아이디").fill(username);
  await page.getByLabel("비밀번호").fill("haeon-2026");
  await page.getByLabel("비밀번호").press("Enter");
}

journey(
  "leads back to half-written words after a sign-out elsewhere, and lets the next person in",
  async ({ open }) => {
    const page = await open("김서연", generalChannel, androidApp);
    const composer = page.getByRole("textbox", { name: "메시지 보내기" });
    await composer.fill("반쯤 쓴 글");
    const laptop = await open("김서연", "/licenses/index.html");
    // The request carries the laptop's cookies, so "others" includes the session of the first
    // page, which then shows the alert.
    await laptop.request.delete("/api/v1/sessions/others");
    const alert = page.getByRole("alert").filter({ hasText: "로그인이 만료되었습니다." });
    await alert.getByRole("button", { name: "로그인" }).click();
    await signIn(page, "seoyeon");
    const list = page.getByRole("complementary", { name: "채널 목록" });
    await list.getByRole("button", { name: /^전체/ }).click();
    await expect.poll(() => composer.inputValue()).toBe("반쯤 쓴 글");

    // Right after the start nobody knows yet whether the app still keeps messages.
    page.on("dialog", (dialog) => void dialog.accept());
    await page.getByRole("button", { name: "더보기", exact: true }).click();
    await page.getByRole("menuitem", { name: "로그아웃" }).click();
    await signIn(page, "minjun");
    // The list names its user, which proves that the second person is in.
    await list.getByRole("paragraph").getByText("박민준").waitFor();
  },
);
