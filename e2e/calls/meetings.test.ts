/*
 * Takes group meetings from the slash command to the chat record, with the host, the guest and
 * their rooms each on a page of their own. The journeys interfere on purpose: they drop or hold
 * the command's answers, add chat lines to the server's memory and move a session's end back in
 * time. Cards are told to look again by a focus event before their state is read. The other two
 * journeys cover an attachment beside an invitation and typing that runs ahead of the dialog.
 */
import { randomUUID } from "node:crypto";
import type { Page, Route } from "playwright-core";
import { expect } from "vitest";
import { meetingsIn } from "../../local-server/calls/meeting";
import { actOn } from "../support/act-on";
import { startInputMethod } from "../support/input-method";
import { journey } from "../support/journey";

/**
 * Lets these pages load an HTTPS room whose certificate the browser would otherwise refuse.
 */
const meetingServer = { ignoreHTTPSErrors: true };
/**
 * hasText matches part of the text, so the card is still found after "주간 점검" becomes "주간 점검 3시".
 */
const cardOf = (page: Page) =>
  page.getByRole("region", { name: "그룹 회의 초대" }).filter({ hasText: "주간 점검" });

/** Coming back to the page makes its cards ask at once. */
const lookAgain = (page: Page) => page.evaluate(() => dispatchEvent(new Event("focus")));

/**
 * The link is pressed twice on purpose, yet one page is returned; the journey counts the pages
 * afterwards to show that no second room opened.
 */
async function enterRoom(page: Page, link: string): Promise<Page> {
  const [room] = await Promise.all([
    page.context().waitForEvent("page"),
    cardOf(page).getByRole("link", { name: link }).dblclick(),
  ]);
  return room;
}

journey("a group sets up a meeting, holds it and reads its record", async ({ open, server }) => {
  const host = await open("문태윤", "/channels/release", meetingServer);
  const guest = await open("정수아", "/channels/release", meetingServer);
  const composer = host.getByRole("textbox", { name: "메시지 보내기" });
  await composer.fill("/meeting 주간 점검");
  await composer.press("Enter");
  await host.getByLabel("회의 비밀번호").fill("버찌 다섯 알");
  // Every answer gets lost, and the next password is the one that holds.
  const loseAnswer = async (route: Route) => {
    // fetch lets the server carry out the command before the page is told that the request failed,
    // so the retry meets work that may already be done.
    await route.fetch();
    await route.abort();
  };
  await host.route("**/slash-commands/execute", loseAnswer, { times: 2 });
  await host.getByRole("button", { name: "비밀번호 설정 · 카드 공유" }).click();
  await host.getByRole("alert").filter({ hasText: "회의 카드를 공유하지 못했습니다" }).waitFor();
  // The guest enters with this second password later, which proves that it replaced the first.
  await host.getByLabel("회의 비밀번호").fill("버찌 여섯 알");
  await host.getByRole("button", { name: "비밀번호 설정 · 카드 공유" }).click();

  await cardOf(guest).getByText("시작 전").waitFor();
  // Whoever gives the meeting another name begins it all the same, as the host.
  await actOn(host.getByRole("article").filter({ has: cardOf(host) }), "더보기");
  await host.getByRole("menuitem", { name: "메시지 수정" }).click();
  const invitation = host.getByRole("textbox", { name: "메시지 수정" });
  await invitation.fill((await invitation.inputValue()).replace("주간 점검", "주간 점검 3시"));
  await invitation.press("Enter");
  await cardOf(host).getByText("주간 점검 3시").waitFor();
  // Waits for the card's fresh answer, so that the link is pressed on the state after the
  // renaming.
  await Promise.all([host.waitForResponse("**/meeting"), lookAgain(host)]);
  const hostRoom = await enterRoom(host, "호스트로 시작");
  // One name, however fast hands are.
  await hostRoom.getByRole("button", { name: "회의 시작" }).dblclick();
  // waitFor is strict: if the double press had entered the host twice, two matching names would
  // make it fail.
  await hostRoom.getByText("문태윤").waitFor();
  expect(host.context().pages(), "one room, however often the link is pressed").toHaveLength(2);
  await lookAgain(guest);
  await cardOf(guest).getByText("진행 중", { exact: true }).waitFor();

  const guestRoom = await enterRoom(guest, "회의 참여");
  const enter = async () => {
    await guestRoom.getByLabel("비밀번호").fill("버찌 여섯 알");
    await guestRoom.getByRole("button", { name: "입장" }).click();
  };
  await enter();
  await guestRoom.getByLabel("채팅", { exact: true }).fill("자료는 위키에 있어요");
  await guestRoom.getByRole("button", { name: "보내기" }).click();
  await hostRoom.getByRole("log").getByText("정수아: 자료는 위키에 있어요").waitFor();
  // Takes the newest session of the newest meeting as the server's own object, so changes to it
  // reach the rooms and its endedAt can be watched.
  const session = [...meetingsIn(server.company).values()].at(-1)?.sessions.at(-1);
  // Numbers run from 0 to 39, so "39번" is the last line, and its arrival means the long chat is on
  // screen.
  const chatter = Array.from({ length: 40 }, (_, number) => {
    return { id: randomUUID(), at: Date.now(), name: "문태윤", text: `${number}번` };
  });
  session?.chat.push(...chatter);
  await guestRoom.getByText("문태윤: 39번").waitFor();
  const field = await guestRoom.getByLabel("채팅", { exact: true }).boundingBox();
  // Compares the lower edge with 720: a field 40 high must start above 680. Without a box y is
  // undefined and the assertion fails.
  expect(field?.y, "the field stays in sight below a long chat").toBeLessThan(720 - (field?.height ?? 0));
  // By default Playwright skips the beforeunload handlers on close; this runs them, as closing a
  // tab by hand does. The guest is then the last one in the room.
  await hostRoom.close({ runBeforeUnload: true });
  // Whoever has left by mistake as the last one finds the room open.
  await guestRoom.getByRole("button", { name: "나가기" }).click();
  await enter();
  // The earlier line is still there, so the guest has come back to the same session and not to a
  // new one.
  await guestRoom.getByText("정수아: 자료는 위키에 있어요").waitFor();
  await guestRoom.getByRole("button", { name: "나가기" }).click();
  await expect.poll(() => session?.endedAt).toBeDefined();
  // Moves the end back a minute, so that whatever depends on the time since then need not be
  // waited for.
  if (session?.endedAt) session.endedAt -= 60_000;

  await lookAgain(guest);
  await cardOf(guest).getByRole("button", { name: "채팅 기록" }).click();
  const record = guest.getByRole("dialog", { name: "채팅 기록" });
  const retry = record.getByRole("button", { name: "다시 시도" });
  // The server may still be saving it.
  await expect
    .poll(async () => {
      // isVisible answers at once, so each round presses the retry button if it is there and then
      // looks for the text again.
      if (await retry.isVisible()) await retry.click();
      return record.getByText("자료는 위키에 있어요").isVisible();
    })
    .toBe(true);
});

journey("a file that is sent with an invitation shows below its card", async ({ open }) => {
  const page = await open("정수아", "/channels/release");
  const room = "https://meet.haeon.example/join/3f0f4c1e-7a52-4d0b-9a55-2f3f6a1e8b90";
  const composer = page.getByRole("textbox", { name: /메시지/ });
  // The card comes from the text of an ordinary message, a bold title and a link, with no meeting
  // set up on the server.
  await composer.fill(`**그룹 회의 · 주간 점검**\n[회의실 참여](${room})`);
  const agenda = { name: "안건.txt", mimeType: "text/plain", buffer: Buffer.from("1. 일정") };
  await page.getByLabel("첨부할 파일 선택").setInputFiles(agenda);
  await composer.press("Enter");
  // Looks inside the article that holds the card, so a file sent as a separate message would not
  // pass.
  const message = page.locator("article").filter({ has: cardOf(page) });
  await message.getByText("안건.txt").waitFor();
});

journey(
  "what is typed before a meeting's dialog has come stands in the field that it is for",
  async ({ open, server }) => {
    const page = await open("문태윤", "/channels/release");
    const composer = page.getByRole("textbox", { name: "메시지 보내기" });
    const dialog = page.getByRole("dialog", { name: "그룹 회의 만들기" });
    const setUp = async (command: string, type: () => Promise<unknown>) => {
      await composer.fill(command);
      // The hold is in place before Enter, so the dialog cannot come until answer() runs;
      // everything typed in between has to be kept and handed over.
      const answer = server.switches.hold({ path: "/api/v1/conversations/*/slash-commands/execute" });
      await composer.press("Enter");
      await type();
      answer();
      const password = dialog.getByLabel("회의 비밀번호");
      await expect.poll(() => password.inputValue()).toBe("cherry-6");
      expect(await dialog.getByLabel("회의 이름").inputValue()).toBe("주간 점검");
      // Nor does it go unasked; the question is answered with no.
      await page.keyboard.press("Escape");
      await dialog.getByRole("button", { name: "취소" }).click();
    };
    // The command already names the meeting, so the typed text belongs to the password.
    await setUp("/meeting 주간 점검", () => page.keyboard.type("cherry-6"));
    await setUp("/meeting ", async () => {
      await page.keyboard.type("주간 점");
      const keyboard = await startInputMethod(page);
      // The input method builds one syllable in two steps, "거" and then "검", which replaces it;
      // after "주간 점" the name has to read "주간 점검", with no stray "거".
      await keyboard.compose("거");
      await keyboard.compose("검");
      await page.keyboard.press("Tab");
      await page.keyboard.type("cherry-6");
    });
    // Each line break is typed as Enter. The first must not count as an empty name, and the second
    // moves on from the name to the password.
    await setUp("/meeting ", () => page.keyboard.type("\n주간 점검\ncherry-6"));
  },
);
