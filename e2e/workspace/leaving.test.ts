/*
 * Walks through the ways a conversation is left or lost and checks what becomes of the words
 * written in it, of the browser's history and of the address. A page is driven as a person would
 * drive it, while changes made elsewhere come as separate requests through actElsewhere or as
 * requests the server holds back. Because the client reacts in its own time, most outcomes are
 * polled, and a held request is released only after the state in between has been used or seen.
 * Browser questions are either answered from a queue prepared beforehand or caught one by one.
 */
import { setTimeout } from "node:timers/promises";
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import type { LocalServer } from "../../local-server/server";
import { actOn } from "../support/act-on";
import { findDirectMessage } from "../support/find-direct-message";
import { journey, phone } from "../support/journey";
import { pathOf } from "../support/path-of";
import { pressNotification } from "../support/press-notification";

/** Answers the client's questions in their order, and tells how many are left. */
function answerQuestions(page: Page): boolean[] {
  // The caller keeps this same array and pushes to it before each step that should raise a
  // question. Its length then tells whether the question came: after push(false, false), one
  // dialog leaves 1 and two leave 0.
  const answers: boolean[] = [];
  // A dialog that nobody prepared for finds the array empty; shift gives undefined and the
  // question is dismissed, so the page stays where it is. Some answer must be given here, since
  // Playwright leaves a dialog open once a listener is set, and the page would hang.
  page.on("dialog", (question) => (answers.shift() ? question.accept() : question.dismiss()));
  return answers;
}

journey("whatever leads elsewhere asks before it takes written words away", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await page.getByRole("article").first().waitFor();
  const answers = answerQuestions(page);
  const poll = page.getByRole("dialog", { name: "설문조사 만들기" });
  const question = poll.getByRole("textbox", { name: "질문" });
  // Leaves a poll half written in its dialog, which is what the questions are meant to protect. It
  // runs twice, as the accepted departure further down throws the first poll away.
  const writePoll = async () => {
    await page.locator("#message-input").fill("/poll ");
    await page.keyboard.press("Enter");
    await question.fill("점심은 어디서 먹을까요?");
  };
  await writePoll();
  // One refusal is for the notification and one for the keyboard shortcut that follows.
  answers.push(false, false);
  // The page hears of these presses soon after its first conversation can be read.
  await expect
    .poll(async () => {
      // The press is repeated while both answers are still there. Once a question has used one up,
      // the length is 1 and pressing stops, which leaves the second refusal for the shortcut.
      if (answers.length === 2) await pressNotification(page, "/channels/frontend");
      return answers.length;
    })
    .toBe(1);
  await page.keyboard.press("Control+Alt+2");
  await expect.poll(() => answers.length).toBe(0);
  answers.push(false);
  // The third argument names the team the notification belongs to, so this press would lead out of
  // the current team and not just to another channel.
  await pressNotification(page, "/", "global");
  await expect.poll(() => answers.length).toBe(0);
  // After three refusals both the address and the typed question must be as they were; either
  // alone could survive while the other is gone.
  expect([await pathOf(page), await question.inputValue()]).toEqual([
    "/channels/general",
    "점심은 어디서 먹을까요?",
  ]);

  // Consent has two effects to wait for: the dialog with the words goes, and the address becomes
  // that of the notification.
  answers.push(true);
  await pressNotification(page, "/channels/frontend");
  await poll.waitFor({ state: "detached" });
  await expect.poll(() => pathOf(page)).toBe("/channels/frontend");

  // A step back asks once, and whoever keeps the words is back where they were.
  await writePoll();
  // The refusal is for the step back and the consent for the shortcut after it. If the step back
  // asked twice, it would use up the consent too, and the length below would be 0 instead of 1.
  answers.push(false, true);
  await page.goBack();
  await expect.poll(() => pathOf(page)).toBe("/channels/frontend");
  expect([answers.length, await question.inputValue()]).toEqual([1, "점심은 어디서 먹을까요?"]);
  await page.keyboard.press("Control+Alt+2");
  await page.getByText("Welcome to the partners").waitFor();
});

/** Does something as a colleague, or as the same person on another device. */
async function actElsewhere(server: LocalServer, name: string, method: string, path: string): Promise<void> {
  // The request goes out from the test process with a cookie of its own, so the open page takes no
  // part in it and has to learn of the change from the server. The origin is the server's own, as
  // a browser would send it with such a method from a page of that server.
  const { name: cookie, value } = server.signIn(name);
  const headers = { cookie: `${cookie}=${value}`, origin: server.url };
  const { ok, status } = await fetch(server.url + path, { method, headers });
  // A refused request stops the journey here with its method, path and status; otherwise it would
  // show up later as a notice that never came.
  expect(ok, `${method} ${path}: ${status}`).toBe(true);
}

/**
 * The sentence breaks off on purpose: typeOn types the rest of it after the conversation has gone,
 * as somebody does who has not looked up yet.
 */
const lost = "이 지원자는 연봉을";

journey("words meant for a conversation that goes reach nobody else", async ({ open, server }) => {
  const { id: me } = server.company.userNamed("haeon", "김서연");
  const page = await open("김서연", "/channels/hiring");
  const composer = page.locator("#message-input");
  const sent: string[] = [];
  // Listens before anything is typed and gathers for the whole journey. A single message posted to
  // a wrong place therefore fails the next typeOn and the ones after it.
  page.on("request", (request) => {
    if (request.method() === "POST" && request.url().endsWith("/messages")) sent.push(request.url());
  });
  const typeOn = async () => {
    // The keys go to whatever has the focus at that moment. Typing through the composer's locator
    // would focus it first and so hide where the words really end up.
    await page.keyboard.type(" 구천만 원 원합니다", { delay: 30 });
    await page.keyboard.press("Enter");
    expect([await composer.inputValue(), sent]).toEqual(["", []]);
  };

  await composer.pressSequentially("면접은 잘 봤는데,");
  const message = page.getByRole("article").filter({ hasText: "4시 면접 들어갈 수 있어요." });
  await actOn(message, "답글");
  // Words now wait in two places of the same conversation, the composer and the thread. The draft
  // is later expected to show both as one text, with a space between them.
  await page.locator("#thread-message-input").pressSequentially(lost);
  await actElsewhere(server, "한소율", "DELETE", `/api/v1/channels/hiring/members/${me}`);
  const notice = page.getByRole("alert").filter({ hasText: "프런트엔드 채용" });
  await notice.waitFor();
  await typeOn();
  await notice.getByRole("button", { name: "초안 보기" }).click();
  const draft = page.getByRole("article").filter({ hasText: "프런트엔드 채용" });
  await draft.getByText(`면접은 잘 봤는데, ${lost}`).waitFor();

  // Reads `direct`, which is declared further down, so it must not be called before that line has
  // run. The slice drops the first four characters of the path and leaves the id that the API
  // address needs.
  const close = () =>
    actElsewhere(server, "김서연", "DELETE", `/api/v1/direct-messages/${direct.slice(4)}/visibility`);
  // A channel that is archived meanwhile can still be read, but not be written in.
  await page.getByRole("button", { name: "사무실 이전", exact: true }).click();
  await composer.pressSequentially(lost);
  await actElsewhere(server, "양세린", "POST", "/api/v1/channels/office-move/archive");
  const archived = page.getByRole("alert").filter({ hasText: "사무실 이전" });
  await archived.getByRole("button", { name: "초안 보기" }).click();
  await page.getByRole("article").filter({ hasText: "사무실 이전" }).getByText(lost).waitFor();

  const direct = findDirectMessage(server, "김서연", "이하은");
  const row = page.getByRole("complementary", { name: "채널 목록" }).getByRole("button", { name: /^이하은/ });
  await row.click();
  await composer.pressSequentially(lost);
  // The same person closes the conversation on another device, so here no colleague takes it away,
  // yet the words must be kept all the same.
  await close();
  const closed = page.getByRole("alert").filter({ hasText: "이하은" });
  await closed.waitFor();
  await typeOn();

  // Whoever opens the draft has the conversation back.
  await closed.getByRole("button", { name: "초안 보기" }).click();
  // The draft's text is itself the button. Pressing it must both reopen the conversation and put
  // the words back into its composer.
  await page.getByRole("article").getByRole("button", { name: lost }).click();
  await expect.poll(() => composer.inputValue()).toBe(lost);
  // Emptied first, so that no draft is left when the conversation is closed again. The second half
  // is about stepping back to a closed conversation, with words typed after that.
  await composer.fill("");
  await page.getByRole("button", { name: "디자인", exact: true }).click();
  await close();
  await row.waitFor({ state: "detached" });
  // Puts the focus into the other channel's composer before the step back, so that keys typed
  // afterwards would have a place to go wrong.
  await composer.focus();
  await page.goBack();
  await closed.waitFor();
  await typeOn();
});

journey(
  "whoever turns from an edit to a reply writes it in the thread, at once",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    const composer = page.locator("#message-input");
    // In an empty composer this key starts an edit of an earlier message, which fills the composer
    // with that message's text.
    await composer.press("ArrowUp");
    await page.getByText("메시지 수정 중").waitFor();
    const answered = page.getByRole("article").filter({ hasText: "맨 앞자리 맡아 둘게요" });
    // Keeps the thread's content from arriving while the reply is typed. The words have to land in
    // the thread's field before there is anything to show around it.
    const release = server.switches.hold({ path: "/api/v1/conversations/general/threads/*" });
    await actOn(answered, "답글");
    await page.keyboard.type("저는 괜찮습니다", { delay: 30 });
    release();
    await page.keyboard.press("Enter");
    await page.getByRole("complementary", { name: "스레드" }).getByText("저는 괜찮습니다").waitFor();
    // Neither the text of the abandoned edit nor the reply may be left in the main composer.
    expect(await composer.inputValue()).toBe("");
  },
);

journey("Back closes what was opened last, and then leaves the conversation", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await page.getByRole("button", { name: "디자인", exact: true }).click();
  await page.locator("#message-input").fill("시안 잘 봤습니다");
  await page.keyboard.press("Enter");
  const message = page.getByRole("article").filter({ hasText: "시안 잘 봤습니다" });
  const openMenu = () => actOn(message, "더보기");
  const menu = page.getByRole("menu", { name: "더보기" });
  // Each pair holds what brings something up and the locator of what then appears. A locator looks
  // for its element when it is used, so it can be made long before the element exists.
  const steps: [() => Promise<unknown>, Locator][] = [
    [
      () => page.getByRole("link", { name: "홈-시안-밝은-테마.webp · 이미지 갤러리 열기" }).click(),
      page.getByRole("dialog", { name: "메시지 이미지 미리보기" }),
    ],
    [openMenu, menu],
    [
      async () => {
        await openMenu();
        await menu.getByRole("menuitem", { name: "메시지 삭제" }).click();
      },
      page.getByRole("dialog", { name: "메시지 삭제" }),
    ],
    [() => page.keyboard.press("Control+k"), page.getByRole("dialog", { name: "대화 찾기" })],
    [() => page.getByRole("button", { name: /^추가/ }).click(), page.getByRole("menu")],
  ];
  // The general channel lies right behind this one in the history. A step back that does more than
  // close what is open would therefore show /channels/general instead of /channels/design.
  for (const [bringUp, opened] of steps) {
    await bringUp();
    await opened.waitFor();
    await page.goBack();
    await opened.waitFor({ state: "detached" });
    await expect.poll(() => pathOf(page)).toBe("/channels/design");
  }
  // What was closed already is nothing to go back to.
  for (const _ of "두번") {
    await page.keyboard.press("Control+Shift+A");
    await expect.poll(() => pathOf(page)).toBe("/profile");
    await page.getByRole("dialog", { name: "마이 페이지" }).waitFor();
    await page.keyboard.press("Escape");
    await expect.poll(() => pathOf(page)).toBe("/channels/design");
  }
  // One step must be enough to reach the first channel, although the profile was opened and closed
  // twice in between. The step forward then shows that the design channel is still ahead in the
  // history.
  await page.goBack();
  await expect.poll(() => pathOf(page)).toBe("/channels/general");
  await page.goForward();
  await expect.poll(() => pathOf(page)).toBe("/channels/design");
});

journey("Back leads a phone on to the first conversation once it has closed a menu", async ({ open }) => {
  const page = await open("김서연", "/channels/general", phone);
  await page.getByRole("button", { name: "채널 목록 열기" }).tap();
  const sidebar = page.getByRole("complementary", { name: "채널 목록" });
  await sidebar.getByRole("button", { name: /^릴리스/ }).tap();
  await expect.poll(() => pathOf(page)).toBe("/channels/release");
  // Opening and closing the profile leaves its mark on the history before the menu opens, so the
  // step back is tried on a history that has already been moved about.
  await page.keyboard.press("Control+Shift+A");
  await page.getByRole("dialog", { name: "마이 페이지" }).waitFor();
  await page.keyboard.press("Escape");
  await expect.poll(() => pathOf(page)).toBe("/channels/release");
  await page.getByRole("button", { name: "더보기", exact: true }).tap();
  const menuEntry = page.getByText("현재 대화 검색");
  await menuEntry.waitFor();
  await page.goBack();
  await menuEntry.waitFor({ state: "detached" });
  // A further, unwanted step back would come a little later. Polling would be content with the old
  // address at once, so the journey waits half a second and then reads it a single time.
  await setTimeout(500);
  expect(await pathOf(page)).toBe("/channels/release");
  await page.goBack();
  await expect.poll(() => pathOf(page)).toBe("/channels/general");
});

journey("an address leads where it says, or nowhere", async ({ open, server }) => {
  const direct = findDirectMessage(server, "김서연", "이하은");
  const page = await open("김서연", `${server.url}/${direct}`);
  const title = page.getByRole("heading", { level: 1 });
  const composer = page.locator("#message-input");
  await composer.fill("두 번 갈린 주소에서도 갑니다");
  await page.keyboard.press("Enter");
  await actOn(
    page.getByRole("article").filter({ hasText: "두 번 갈린 주소에서도 갑니다" }),
    "나중에 보기로 저장",
  );

  const saved = page.getByRole("complementary", { name: "나중에 보기" });
  await page.locator("#global-header").getByRole("button", { name: "나중에 보기" }).click();
  await saved.waitFor();
  // The saved list has an address of its own that does not name the conversation. After the reload
  // the conversation beside it must still be the right one.
  await page.reload();
  await expect.poll(() => title.textContent()).toBe("이하은");

  // A direct message that was closed comes back to whoever follows a link to it, or to what they have saved of it.
  const close = async () => {
    await actElsewhere(server, "김서연", "DELETE", `/api/v1/direct-messages/${direct.slice(4)}/visibility`);
    // Waits until the title has changed. Without this, the next check for the same name could be
    // met by the title that is about to go.
    await expect.poll(() => title.textContent()).not.toBe("이하은");
  };
  await close();
  await saved.getByRole("button", { name: /두 번 갈린 주소/ }).click();
  await expect.poll(() => title.textContent()).toBe("이하은");
  await close();
  // Held before the page is opened, and only for PUT, since closing uses DELETE on the same path.
  // While it waits, the page shows the heading for a missing channel; the name must replace it
  // once the request is through.
  const reopen = server.switches.hold({ path: "/api/v1/direct-messages/*/visibility", method: "PUT" });
  await page.goto(direct);
  await page.getByRole("heading", { level: 1, name: "채널 없음" }).click();
  reopen();
  await expect.poll(() => title.textContent()).toBe("이하은");

  // Links and steps back also lead into the person's other teams.
  await page.getByRole("button", { name: "디자인", exact: true }).click();
  await page
    .getByRole("navigation", { name: "팀 전환" })
    .getByRole("button", { name: "Haeon Global" })
    .click();
  const elsewhere = page.getByText("Welcome to the partners");
  await elsewhere.waitFor();
  // What is still being sent there may go first.
  const release = server.switches.hold({ path: "/api/v1/channels/global-general/attachments" });
  // Holding the upload keeps the message in its sending state, so leaving has something to ask
  // about. After release the message must lose that state and still be in the list.
  const offer = { name: "offer.txt", mimeType: "text/plain", buffer: Buffer.from("Ours") };
  await page.locator('input[type="file"]').first().setInputFiles(offer);
  await composer.fill("Here is our offer");
  await page.keyboard.press("Enter");
  await page.getByRole("article").filter({ hasText: "Here is our offer" }).waitFor();
  // Waiting for the dialog starts before the step back, so that a question raised at once is not
  // missed.
  const [question] = await Promise.all([page.waitForEvent("dialog"), page.goBack()]);
  expect(question.message()).toContain("전송 중인 메시지가 있습니다.");
  await question.dismiss();
  release();
  await page.getByRole("article", { name: "전송 중인 메시지" }).waitFor({ state: "detached" });
  await page.getByRole("article").filter({ hasText: "Here is our offer" }).waitFor();
  // No listener for dialogs is set any more, and Playwright then dismisses them itself. A question
  // asked now would keep the page in the other team, so arriving at the channel shows that nothing
  // held it back.
  await page.goBack();
  await expect.poll(() => title.textContent()).toBe("디자인");
  // Begun before the page is opened and awaited afterwards, since the response may come while the
  // page still loads.
  const notifications = page.waitForResponse("**/api/v1/notifications*");
  await page.goto("/channels/global-general");
  await elsewhere.waitFor();
  // So does a notification that names no team.
  await notifications;
  await pressNotification(page, direct);
  await expect.poll(() => title.textContent()).toBe("이하은");

  await page.goto("/channels/nowhere");
  await page.getByRole("alert").filter({ hasText: "이 채널을 찾을 수 없거나" }).waitFor();
  // The alert is awaited first, because count reads the page as it is and would also give 0 before
  // anything has loaded.
  expect(await composer.count()).toBe(0);
  await page.goto("/channels/nowhere/settings");
  const settings = page.getByRole("dialog", { name: "채널 관리" });
  await settings.getByRole("alert").filter({ hasText: "이 채널을 찾을 수 없거나" }).waitFor();
  expect(await settings.getByRole("textbox").count()).toBe(0);
});
