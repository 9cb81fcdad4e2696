/*
 * Plays whole journeys in a browser as 김서연 and checks how news reaches her: the tab's title and
 * icon, notifications, toasts, banners, a desktop shell's calls and a small window. In the message
 * journeys other people act through `server.switches.act`, while the announcement journeys change
 * what `announcementsIn(server.company)` returns. News arrives some time after such a change, so
 * its effects are polled or waited for. Checks that something is absent read the page at once, and
 * therefore come after a wait for something that must be present.
 */
import { randomUUID } from "node:crypto";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { announcementsIn } from "../../local-server/site/announcements";
import { actOn } from "../support/act-on";
import { followNotifications } from "../support/follow-notifications";
import { journey, phone } from "../support/journey";
import { pathOf } from "../support/path-of";
import { seeMessages } from "../support/see-messages";

/**
 * Matches any article that contains the text, and is looked up anew at each use, so it can be made
 * before the message arrives.
 */
const message = (page: Page, text: string) => page.getByRole("article").filter({ hasText: text });

/** How many notifications the page's tab tells of. */
const countInTitle = async (page: Page) => Number(/^\((\d+)\) Pellora$/.exec(await page.title())?.[1]);

journey("a message from elsewhere says so, and opens at its place", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general", { permissions: ["notifications"] });
  // A title without a count gives no match, and `Number(undefined)` is NaN, which is not greater
  // than 0, so the poll goes on. "(3) Pellora" gives 3 and ends it.
  await expect.poll(() => countInTitle(page)).toBeGreaterThan(0);
  // There are unread messages from the start, so later counts are measured against this one.
  const before = await countInTitle(page);
  const countNotifications = await followNotifications(page);
  expect(await countNotifications()).toBe(0);

  const haeun = { person: "이하은", conversation: "dm-haeun-seoyeon" };
  server.switches.act({ ...haeun, does: "write", text: "아, 찾았어요" });
  await expect.poll(() => countInTitle(page)).toBe(before + 1);
  await expect.poll(countNotifications).toBe(1);
  // Taking the message back must undo both signs of it: with 3 at first, the title goes from 4 to
  // 3 again, and the notification goes away.
  server.switches.act({ ...haeun, does: "delete" });
  await expect.poll(() => countInTitle(page)).toBe(before);
  await expect.poll(countNotifications).toBe(0);

  // Nor is somebody called in vain while the connection is gone for a moment.
  server.switches.closeSockets({ person: "김서연" });
  // Written right after the sockets were closed, so the page has to catch up on it. Waiting for 1
  // before the deletion matters: the count was 0 already, and the later poll for 0 would otherwise
  // pass without any notification having come.
  server.switches.act({ ...haeun, does: "write", text: "지금 시간 되세요?" });
  await expect.poll(countNotifications).toBe(1);
  server.switches.act({ ...haeun, does: "delete" });
  await expect.poll(countNotifications).toBe(0);

  // Whoever reads their mail hears of it, too.
  await page.getByRole("button", { name: /^메일함/ }).click();
  await page.getByRole("heading", { name: "메일함" }).waitFor();
  const text = "@김서연 잠깐 봐 주실 수 있나요?";
  // Sent only once the mailbox's heading is there, so that no conversation is open when it
  // arrives. `before` still holds, as both earlier messages were deleted.
  server.switches.act({ person: "박민준", does: "write", conversation: "frontend", text });
  const toast = page.getByRole("button", { name: "박민준 · #프런트엔드" });
  await toast.waitFor();
  await expect.poll(() => countInTitle(page)).toBe(before + 1);
  await expect.poll(() => page.locator('link[rel="icon"]').getAttribute("href")).toMatch(/^data:image\/png/);

  await toast.click();
  await message(page, text).waitFor();
  await expect.poll(() => pathOf(page)).toBe("/channels/frontend");
  // `count()` does not wait, which is why the path is polled first.
  expect(await toast.count()).toBe(0);
  // What has been read, here or on another device, is no news any more.
  await expect.poll(countNotifications).toBe(0);

  // On a phone the thread that somebody writes in covers the conversation.
  await actOn(message(page, text), "답글");
  const thread = page.getByRole("complementary", { name: "메시지 스레드" });
  await thread.getByRole("textbox").waitFor();
  // The window shrinks only after the thread is open. The toast is then sought inside the thread,
  // since one beneath it could not be seen or pressed.
  await page.setViewportSize(phone.viewport);
  server.switches.act({ person: "이하은", does: "write", conversation: "design", text });
  await thread.getByRole("button", { name: "이하은 · #디자인" }).click();
  await expect.poll(() => pathOf(page)).toBe("/channels/design");
});

journey("whoever reads a thread to its end has read what comes there", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general", phone);
  await message(page, "지난주 지표")
    .getByRole("button", { name: /개의 답글/ })
    .tap();
  const thread = page.getByRole("complementary", { name: "메시지 스레드" });
  await thread.getByRole("textbox").fill("이 숫자가 맞나요?");
  await thread.getByRole("textbox").press("Enter");
  const reply = (text: string) => thread.getByRole("article").filter({ hasText: text });
  await reply("이 숫자가 맞나요?").getByRole("button", { name: "김서연", exact: true }).waitFor();
  server.switches.act({ person: "박민준", does: "reply", conversation: "general", text: "네, 맞아요" });
  await reply("네, 맞아요").waitFor();
  // The reply is already on show here, so a toast for it would have had its occasion. Checked any
  // earlier, 0 would prove little.
  expect(await thread.getByRole("button", { name: "박민준 · #전체" }).count(), "a call to it").toBe(0);
  // Asks the server itself, with the page's own cookies, so the answer is 김서연's count and not what
  // the page believes.
  const unread = async () => {
    const { channels } = await (await page.request.get("/api/v1/bootstrap")).json();
    return channels.find(({ id }: { id: string }) => id === "general").unreadCount;
  };
  await expect.poll(unread).toBe(0);
});

journey("a closed announcement stays closed until it is written anew", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  const banner = page.getByRole("region", { name: "서비스 알림" }).getByText("서버 점검");
  await page.getByRole("button", { name: "공지 상세 내용 열기" }).click();
  await page.getByRole("dialog", { name: "서버 점검" }).getByText("메시지 전송이 잠시 멈출 수").waitFor();
  await page.keyboard.press("Escape");
  const permissionOffer = page.getByRole("button", { name: "알림 켜기" });
  expect(await permissionOffer.isVisible(), "two banners at once").toBe(false);
  await page.getByRole("button", { name: "공지 배너 닫기" }).click();
  // The offer to turn on notifications has to wait its turn: it is hidden while the announcement
  // shows and appears once that is closed.
  await banner.waitFor({ state: "detached" });
  await permissionOffer.waitFor();

  await page.reload();
  await seeMessages(page);
  expect(await banner.count()).toBe(0);

  const [announcement] = announcementsIn(server.company);
  if (announcement === undefined) throw new Error("An announcement");
  // Only the revision changes, while id and title stay. Closing must therefore be remembered for a
  // revision, not for the announcement as a whole.
  announcement.revision++;
  await page.reload();
  await banner.waitFor();
});

journey("a press closes the announcement that was seen", async ({ open, server }) => {
  const [first] = announcementsIn(server.company);
  if (first === undefined) throw new Error("An announcement");
  announcementsIn(server.company).push({ ...first, id: randomUUID(), title: "주차장 공사" });
  const page = await open("김서연", "/channels/general", { ...phone, canLeap: true });
  const banner = page.getByRole("region", { name: "서비스 알림" });
  await banner.getByText("서버 점검").waitFor();
  // Measured once, while the first announcement shows. Taps at fixed coordinates land where a
  // finger already on its way would, whatever the banner shows by then.
  const box = await banner.getByRole("button", { name: "공지 배너 닫기" }).boundingBox();
  if (box === null) throw new Error("A way to close it");
  const close = () => page.touchscreen.tap(box.x + box.width / 2, box.y + box.height / 2);
  // The next one takes its turn in the very moment of the press.
  const next = banner.getByText("주차장 공사");
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000);
  // Steps of one second stop the paused clock soon after the banner changes, so the tap that
  // follows comes too early to be meant for the new announcement.
  while (!(await next.isVisible())) await page.clock.fastForward(1000);
  await close();
  await next.waitFor();
  // "2/2" shows that the early tap closed neither of the two. A second later the same tap counts,
  // and closes the one on show.
  await banner.getByText("2/2").waitFor();
  await page.clock.fastForward(1000);
  await close();
  await banner.getByText("서버 점검").waitFor();
  expect(await next.count()).toBe(0);
});

journey("the desktop shell counts what waits, and leads to other teams", async ({ server, open }) => {
  const page = await open("김서연", "/channels/general", { standIn: "desktop-shell" });
  await seeMessages(page);
  const text = "실험 결과가 나왔어요";
  server.switches.act({ person: "유재윤", does: "write", conversation: "labs-general", text });

  // Gives the first argument of the latest call to that operation, or undefined while there is
  // none, which lets the polls below try again.
  const latest = (operation: string) =>
    page.evaluate(`desktopShell.calls.findLast((call) => call.operation === "${operation}")?.args[0]`);
  await expect.poll(() => latest("showNotification")).toMatchObject({ body: text, organizationId: "labs" });
  await expect.poll(() => latest("setBadgeCount")).toBeGreaterThan(0);

  // The JSON is put into the evaluated code as an object literal, so the click hands back just
  // what the page gave the shell.
  const shown = JSON.stringify(await latest("showNotification"));
  await page.evaluate(`desktopShell.say("onNotificationClick", ${shown})`);
  await message(page, text).waitFor();
  await expect.poll(() => pathOf(page)).toBe("/channels/labs-general");

  // A channel that was muted in one team stays so in the others. The bell tells of all teams.
  server.switches.act({ person: "이하은", does: "write", conversation: "random", text: "주말에 뭐 하세요?" });
  const question = "@김서연 배포해도 될까요?";
  server.switches.act({ person: "박민준", does: "write", conversation: "frontend", text: question });
  // Sent after the message in the muted channel, this one marks the point by which that one would
  // have been told of, too. Only then does its absence from all calls mean anything.
  await expect.poll(() => latest("showNotification")).toMatchObject({ body: question });
  const told = await page.evaluate("JSON.stringify(desktopShell.calls)");
  expect(told).not.toContain("주말에 뭐 하세요?");
  await page.getByRole("button", { name: /^알림 \d/ }).click();
  await page.getByRole("complementary", { name: "알림" }).getByRole("button", { name: question }).click();
  await message(page, question).waitFor();
  await expect.poll(() => pathOf(page)).toBe("/channels/frontend");
});

journey("a small window keeps new messages in sight of whoever is elsewhere", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general", { standIn: "page-sight" });
  const context = page.context();
  /** Uses a tab and leaves it; gives the window that opens then. */
  const leave = async (tab: Page): Promise<Page> => {
    await message(tab, "rc.3 확인").click();
    // The wait for the new window starts together with leaving, so that a window opening at once
    // is not missed.
    const [window] = await Promise.all([context.waitForEvent("page"), tab.evaluate("pageSight.leave()")]);
    return window;
  };
  const isSwitchedOn = (tab: Page) =>
    tab.getByRole("button", { name: "자동 PiP 메시지 알림" }).getAttribute("aria-pressed");

  const window = await leave(page);
  await window.getByText("새 메시지를 기다리는 중입니다.").waitFor();
  const text = "잠깐 봐 주실 수 있나요?";
  server.switches.act({ person: "박민준", does: "write", conversation: "frontend", text });
  await window.getByRole("button", { name: text }).click();
  // The press happens in the small window, but the message has to open in the tab it belongs to.
  await message(page, text).waitFor();

  const otherTab = await context.newPage();
  await otherTab.goto("/channels/general");
  // Leaving the second tab opens its window and must close the first one. Both are awaited
  // together, as either may happen first.
  const [newest] = await Promise.all([leave(otherTab), window.waitForEvent("close")]);
  const next = "다음 회의에 오시나요?";
  server.switches.act({ person: "박민준", does: "write", conversation: "frontend", text: next });
  await newest.getByRole("button", { name: next }).waitFor();
  // Whoever closes it by hand wants no more of them; one that gives way to another has not been closed by hand.
  for (const tab of [page, otherTab]) expect(await isSwitchedOn(tab)).toBe("true");
  // One close by hand turns the switch off in both tabs, and the poll gives the other tab time to
  // hear of it.
  await newest.close();
  for (const tab of [page, otherTab]) await expect.poll(() => isSwitchedOn(tab)).toBe("false");
});
