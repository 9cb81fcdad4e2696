import { randomUUID } from "node:crypto";
import { expect } from "vitest";
import { journey } from "../support/journey";
import { pathOf } from "../support/path-of";
import { seeMessages } from "../support/see-messages";
import { androidApp, generalChannel } from "./android-app";

journey(
  "opens the message that a tapped notification is about, in whichever team, and the list below it",
  async ({ open, server }) => {
    const page = await open("김서연", generalChannel, androidApp);
    await seeMessages(page);
    const text = "@김서연 잠깐 봐 주실 수 있나요?";
    server.switches.act({ person: "박민준", does: "write", conversation: "frontend", text });
    // Goes past the page but shares its cookies, so the session is now in another team than the
    // message, and the page has not been told.
    await page.request.post("/api/v1/teams/global/switch");
    await page.getByRole("button", { name: "Android 앱 대역" }).click();
    await page.getByRole("button", { name: "최근 알림 누르기" }).click();

    await page.getByRole("article").filter({ hasText: text }).waitFor();
    await expect.poll(() => pathOf(page)).toBe("/channels/frontend");
    const list = page.getByRole("complementary", { name: "채널 목록" });
    expect(await list.isVisible()).toBe(false);
    // The person was in the general channel before the tap, yet Back must lead to the list of
    // conversations and not there.
    await page.goBack();
    await list.waitFor();
  },
);

journey(
  "says why a notification does not open, and opens the conversations without it",
  async ({ open, server }) => {
    const page = await open("김서연", generalChannel, androidApp);
    await seeMessages(page);
    // Lasts for up to 99 requests, so that further attempts by the client do not succeed and hide
    // the message.
    server.switches.disturb({ path: "/api/v1/mobile/events/*", status: 503, times: 99 });
    await page.evaluate("androidApp.openPush({ eventId: 'event-0001', kind: 'message' })");
    const alert = page.getByRole("alert");
    await alert.filter({ hasText: "알림 대상을 확인하지 못했습니다. (503)" }).waitFor();

    // Must be set before the alert is closed, since closing it is what leads to the call that
    // fails. The retry afterwards goes through.
    await page.evaluate("androidApp.fail('openWebApp', 'MOBILE_AUTH_BUSY')");
    await page.getByRole("button", { name: "알림 닫기" }).click();
    await alert.filter({ hasText: "다른 로그인 요청을 처리하고 있습니다." }).waitFor();
    await page.getByRole("button", { name: "다시 시도" }).click();
    await seeMessages(page);
  },
);

journey("asks before a tapped notification takes written words away", async ({ open }) => {
  const page = await open("김서연", generalChannel, androidApp);
  await page.getByRole("article").first().waitFor();
  // Sending this command does not post a message but opens a form, whose question is the text that
  // could be lost.
  await page.getByRole("textbox", { name: "메시지 보내기" }).fill("/poll ");
  await page.getByRole("button", { name: "보내기", exact: true }).click();
  const question = page.getByRole("textbox", { name: "질문" });
  await question.fill("점심은 어디서 먹을까요?");

  const tapNotification = () =>
    page.evaluate("androidApp.openPush({ eventId: 'event-0001', kind: 'message' })");
  const isWaiting = () => page.evaluate("Capacitor.nativePromise('MobileAuth', 'hasPushNavigation')");
  // A refusal counts as an answer: the notification is no longer waiting afterwards, and the
  // question keeps its text. The listener comes before the tap because the dialog may open at
  // once.
  page.once("dialog", (dialog) => void dialog.dismiss());
  await tapNotification();
  await expect.poll(isWaiting).toEqual({ pending: false });
  await expect.poll(() => question.inputValue()).toBe("점심은 어디서 먹을까요?");

  page.once("dialog", (dialog) => void dialog.accept());
  await tapNotification();
  // After the consent the event is really looked up, and this one turns out to be no longer
  // available. Closing the alert then leads to the list.
  await page.getByRole("alert").filter({ hasText: "이 알림은 만료되었거나" }).waitFor();
  await page.getByRole("button", { name: "알림 닫기" }).click();
  await page.getByRole("complementary", { name: "채널 목록" }).waitFor();

  // Whoever is busy in the app's own settings decides when to leave them.
  await page.evaluate("androidApp.openLink('pellora://server/add?url=https://chat.haeon.example')");
  await page.getByText("이 Pellora 서버를 추가할까요?").waitFor();
  // This event brings its target along: team, conversation and message. The message id is made up
  // on the spot, so the test checks the address and does not wait for an article.
  const target = {
    organizationId: "haeon",
    conversation: { id: "frontend", kind: "channel" },
    message: { id: randomUUID(), sequence: 3 },
  };
  await page.evaluate(
    `androidApp.openPush(${JSON.stringify({ eventId: "event-0002", kind: "mention", target })})`,
  );
  // Until this press the app's settings stay open, with the notification offered beside them.
  await page.getByRole("button", { name: "메시지 열기" }).click();
  await page.waitForURL("/channels/frontend?**");
});
