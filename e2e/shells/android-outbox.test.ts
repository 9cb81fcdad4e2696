/*
 * Follows what is written in the Android app's web client when the network is away, the server
 * refuses it or the page closes too early. The helper write ends as soon as the field is empty,
 * which holds for a sent message and for a queued one; allSent and waiting tell the two apart. The
 * journeys that go offline call sendFirst beforehand, while there is still a connection. Going
 * offline and online is done on the browser context, so it affects all its pages.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";
import { androidApp, generalChannel, mailbox } from "./android-app";

async function write(page: Page, text: string) {
  const composer = page.getByRole("textbox", { name: "메시지 보내기" });
  await composer.fill(text);
  await page.getByRole("button", { name: "보내기", exact: true }).click();
  await expect.poll(() => composer.inputValue()).toBe("");
}

/** Whoever has sent a message has all that sending needs, also for the time without a connection. */
async function sendFirst(page: Page) {
  await write(page, "첫 번째 소식");
  await page.getByRole("article").filter({ hasText: "첫 번째 소식" }).waitFor();
  await allSent(page);
}

/**
 * Also resolves at once if nothing is being sent, so it proves something only after the message
 * has appeared.
 */
const allSent = (page: Page) =>
  page.getByRole("article", { name: "전송 중인 메시지" }).waitFor({ state: "detached" });

/**
 * Gives a locator and does not wait by itself, so the caller has to add waitFor. The count is part
 * of the text: two waiting messages read "· 2건".
 */
const waiting = (page: Page, count: number) =>
  page.getByRole("status").filter({ hasText: `오프라인 전송 대기 중 · ${count}건` });

journey(
  "sends what was written offline once, and in order, when the network is back",
  async ({ open, server }) => {
    const page = await open("김서연", generalChannel, androidApp);
    const messages = page.getByRole("article").filter({ hasText: /번째 소식/ });
    await sendFirst(page);

    await page.context().setOffline(true);
    await write(page, "두 번째 소식");
    await write(page, "세 번째 소식");
    await waiting(page, 2).waitFor();
    await page.context().setOffline(false);
    // Written right after the network returns, when the two queued messages may still be waiting.
    // It must not overtake them.
    await write(page, "네 번째 소식");

    // One message sent online, two offline and one after that make four articles. A message shown
    // twice would make five, and the order is compared next.
    await expect.poll(() => messages.count()).toBe(4);
    expect(await messages.allInnerTexts()).toEqual(
      ["첫", "두", "세", "네"].map((count) => expect.stringContaining(`${count} 번째 소식`)),
    );
    await page.getByText("오프라인 전송 대기 중").waitFor({ state: "detached" });
    await allSent(page);

    await page.context().setOffline(true);
    await write(page, "받아 주지 않는 글");
    await waiting(page, 1).waitFor();
    // Set while the network is still away, so that the queued message meets the refusal when it is
    // sent.
    server.switches.disturb({ path: "/api/v1/channels/general/messages", method: "POST", status: 422 });
    await page.context().setOffline(false);
    const box = page.getByRole("group").filter({ hasText: "전송 실패 보관함 · 1건" });
    await box.getByText("받아 주지 않는 글").waitFor();
    // The box stands below whichever conversation is open.
    await box.getByText("전체 · HTTP 422").waitFor();
    // The listener must be there before the click, because Playwright dismisses a dialog that
    // nobody listens for, and the message would then stay.
    page.once("dialog", (dialog) => void dialog.accept());
    await box.getByRole("button", { name: "보관함에서 삭제" }).click();
    await box.waitFor({ state: "detached" });
  },
);

journey("keeps what is written offline, also after a start on a poor connection", async ({ open }) => {
  const page = await open("김서연", generalChannel, androidApp);
  // Browsers remember that a module has failed.
  await page.route(/\/assets\/later-[\w-]+\.js$/, (route) => route.abort());
  // The blocked requests matter from this load on, as the page had already started once without
  // them failing.
  await page.reload();
  // Asking for the queue to be flushed shows that the client has begun its work with the outbox in
  // spite of the aborted modules.
  const asked = "androidApp.calls.some(({ operation }) => operation === 'flushQueuedMessages')";
  await expect.poll(() => page.evaluate(asked)).toBe(true);
  await sendFirst(page);
  await page.context().setOffline(true);
  await write(page, "지하 주차장입니다");
  await waiting(page, 1).waitFor();
});

journey("gives a message and a mail back whose app was closed meanwhile", async ({ open, server }) => {
  const page = await open("김서연", mailbox, androidApp);
  await page.getByRole("button", { name: "메일 쓰기" }).click();
  await page.getByRole("textbox", { name: "메일 제목", exact: true }).fill("휴가 계획");
  // The page is left right after this, so the draft has to be saved by then.
  await page.getByText("초안 저장됨").waitFor();
  await page.goto(generalChannel);
  const path = "/api/v1/channels/general/messages";
  // With the answer held back, the message is neither confirmed nor refused when its page goes
  // away.
  server.switches.hold({ path, method: "POST", status: 503 });
  await write(page, "지하철에 타기 직전");
  // The app shows one page at a time; a closed one may live on in the browser for a moment.
  await page.goto("about:blank");
  // A page in the same context shares the browser's storage, so it can find what the closed one
  // has left there.
  const next = await page.context().newPage();
  await next.goto(generalChannel);
  const composer = next.getByRole("textbox", { name: "메시지 보내기" });
  await expect.poll(() => composer.inputValue()).toBe("지하철에 타기 직전");
  await next.goto(mailbox);
  // Nobody presses the button for a new mail here: the draft has to open again by itself.
  await next.getByRole("region", { name: "메일 작성" }).getByText("휴가 계획").waitFor();
});
