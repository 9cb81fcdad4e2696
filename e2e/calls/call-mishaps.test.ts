/*
 * Puts calls between two people through lost requests, covered buttons, wrong clocks and missing
 * code. Each journey opens both sides on their direct message, lets one call the other, and
 * interferes at a chosen step by routing the requests of one page. The outcome is then read on the
 * other side, or from the server's own list of calls. Helpers that watch for a single moment have
 * to be started before the press that brings it about, and awaited after it.
 */
import type { Page, Route } from "playwright-core";
import { expect } from "vitest";
import { callsIn } from "../../local-server/calls/calls";
import { findDirectMessage } from "../support/find-direct-message";
import { journey, phone } from "../support/journey";
import { seeMessages } from "../support/see-messages";
import { media, press, windowOf } from "./direct-calls";

/** Long enough on a busy machine, and shorter than the server takes to end a call by itself. */
const soon = { timeout: 25_000 };

/**
 * The exact text keeps longer sentences that contain these words from counting.
 */
const talks = (page: Page) => page.getByText("통화 중", { exact: true }).waitFor(soon);
/**
 * Waits until the window has left the page altogether, not just until it is hidden.
 */
const isGone = (page: Page) => windowOf(page).waitFor({ ...soon, state: "detached" });

/** Loses a step of a call, before the server hears of it or only the answer. */
async function lose(page: Page, action: string, how: (route: Route) => Promise<unknown>, times = 1) {
  // Counts only the steps that were really lost. With times at 2 and "end", the first two ends are
  // dropped and the third gets through, while other actions pass untouched.
  let lost = 0;
  await page.route("**/api/v1/calls/*", async (route) => {
    // Falls back instead of continuing, so that a second lose on the same page gets its turn.
    if (lost === times || route.request().postDataJSON()?.action !== action) return route.fallback();
    lost += 1;
    // Runs before the abort, and so decides whether the server hears of the step.
    await how(route);
    await route.abort();
  });
}
/**
 * Does nothing, so the step is lost on its way to the server.
 */
const request = async () => {};
/**
 * Lets the server carry out the step. Only its answer is lost.
 */
const answer = (route: Route) => route.fetch();

/** Whether a press in the very moment in which a button comes would hit it. */
const isHitAtOnce = (page: Page, selector: string) =>
  page.evaluate(
    (wanted) =>
      new Promise<boolean>((resolve) => {
        // An observer is told right after the change and before the next paint, earlier than any
        // polling from outside could look.
        const watch = new MutationObserver(() => {
          const button = document.querySelector(wanted);
          if (button === null) return;
          watch.disconnect();
          const { left, top } = button.getBoundingClientRect();
          // Looks at a point 20 pixels inside the corner: for a button at 100, 200 that is 120,
          // 220. An icon within the button counts as the button, anything lying over it does not.
          resolve(button.contains(document.elementFromPoint(left + 20, top + 20)));
        });
        // Watches the document rather than the body, which may not exist yet when a reload has
        // only just begun.
        watch.observe(document, { childList: true, subtree: true });
      }),
    selector,
  );

/** Whether a finger that wants to end the call, just as the other side does, would press what lay behind its window. */
const isHitBehind = (page: Page) =>
  page.evaluate(
    () =>
      new Promise<boolean>((resolve) => {
        // Measured while the call is still on, because the button is gone by the time the place is
        // needed. So this has to be started during a call.
        const place = document.querySelector(".call-end")?.getBoundingClientRect();
        const watch = new MutationObserver(() => {
          if (!place || document.querySelector(".call-window")) return;
          watch.disconnect();
          const under = document.elementFromPoint(place.left + 20, place.top + 20);
          // False when something else lies there, or nothing at all: closest gives null and a
          // missing element gives undefined.
          resolve(under?.closest(".main-screen") != null);
        });
        watch.observe(document.body, { childList: true, subtree: true });
      }),
  );

journey("nobody takes, mutes or covers anything by mistake as it rings", async ({ open, server }) => {
  const path = findDirectMessage(server, "김서연", "최지훈");
  const seoyeon = await open("김서연", path, media);
  const jihun = await open("최지훈", path, media);
  // The same person on a second device. The call rings on both.
  const mobile = await open("최지훈", path, { ...media, ...phone });
  // Its keyboard is open.
  await mobile.setViewportSize({ width: 390, height: 480 });
  // On a slow line the ways to call come last, and take the place of other buttons.
  await jihun.reload({ waitUntil: "commit" });
  expect(await isHitAtOnce(jihun, ".call-button")).toBe(false);
  // Started before the call and awaited after it, since the buttons to accept appear only for a
  // moment that cannot be repeated.
  const presses = Promise.all([jihun, mobile].map((page) => isHitAtOnce(page, ".call-accept")));
  await press(seoyeon, "음성 통화");
  expect(await presses).toEqual([false, false]);
  for (const page of [jihun, mobile]) {
    // A trial fails where something else would take the press.
    await page.getByRole("textbox", { name: /메시지 보내기$/ }).click({ trial: true });
    await page.getByRole("button", { name: "파일 첨부" }).click({ trial: true });
  }
  // The second click of the pair falls where the buttons of the running call may already be.
  await windowOf(jihun).getByRole("button", { name: "수락" }).dblclick();
  await talks(jihun);
  // The button still offers to switch the microphone off, so it is on and the second click did not
  // mute it.
  await expect.poll(() => jihun.getByRole("button", { name: "마이크 끄기" }).isVisible()).toBe(true);

  // A space that is written must not switch the microphone on again.
  const composer = jihun.getByRole("textbox", { name: /메시지 보내기$/ });
  await composer.click();
  await press(jihun, "마이크 끄기");
  // No field is clicked after muting. The words, with their space, have to reach the composer and
  // not the button just pressed.
  await jihun.keyboard.type("지금은 듣기만");
  // Moving the window is the second thing that could keep the focus away from the composer.
  await jihun.getByRole("button", { name: "통화창 이동" }).hover();
  await jihun.mouse.down();
  await jihun.mouse.move(500, 300, { steps: 4 });
  await jihun.mouse.up();
  await jihun.keyboard.type(" 할게요");
  await expect.poll(() => composer.inputValue()).toBe("지금은 듣기만 할게요");
  // Two spaces were typed and the microphone is still off.
  expect(await jihun.getByRole("button", { name: "마이크 켜기" }).isVisible()).toBe(true);

  // Whoever plays meanwhile can fire, also on a small laptop.
  await seoyeon.setViewportSize({ width: 1024, height: 768 });
  await seoyeon.getByRole("textbox", { name: /메시지 보내기$/ }).fill("/미니게임 ");
  await seoyeon.keyboard.press("Enter");
  await seoyeon.getByRole("button", { name: /탱크 대전/ }).click();
  await seoyeon.getByLabel("컴퓨터와 1:1").check();
  await press(seoyeon, "컴퓨터와 시작");
  // A trial run fires nothing, but fails if the call's window covers the button.
  await seoyeon.getByRole("button", { name: "발사", exact: true }).click({ trial: true });
});

journey("a phone with its keyboard open shows picture, messages and composer", async ({ open, server }) => {
  const path = findDirectMessage(server, "김서연", "최지훈");
  const seoyeon = await open("김서연", path, media);
  const jihun = await open("최지훈", path, { ...media, ...phone });
  await press(seoyeon, "화상 통화");
  await press(jihun, "수락");
  await talks(jihun);
  const composer = jihun.getByRole("textbox", { name: /메시지 보내기$/ });
  await composer.tap();
  await jihun.setViewportSize({ width: 390, height: 480 });
  const newest = jihun.getByRole("article").last();
  // Message, composer and picture are each tried in turn, and each trial fails if one of the
  // others lies on top.
  await newest.click({ trial: true });
  await composer.click({ trial: true });
  await jihun.getByLabel("상대방 영상·음성").click({ trial: true });

  // A dialog can be filled in on a small phone, too.
  await jihun.setViewportSize({ width: 375, height: 667 });
  await composer.fill("/meeting 주간 점검");
  await composer.press("Enter");
  // Real taps, so they need both fields to be within reach on the small screen.
  await jihun.getByLabel("회의 비밀번호").tap();
  await jihun.getByLabel("회의 이름").tap();
  await jihun.getByRole("button", { name: "취소" }).tap();
  // Whatever opens over the conversation can be closed again.
  for (const name of ["대화 정보", "더보기"]) {
    await jihun.locator("header").getByRole("button", { name, exact: true }).tap();
    await jihun.getByRole("button", { name: "닫기", exact: true }).tap();
  }
  // So it can on a small laptop, where the call leaves the bars and the panel free.
  await seoyeon.setViewportSize({ width: 1366, height: 657 });
  await seoyeon.locator("header").getByRole("button", { name: "대화 정보", exact: true }).click();
  await seoyeon.getByRole("menuitem", { name: "링크", exact: true }).click({ trial: true });
  await seoyeon.getByRole("button", { name: "닫기", exact: true }).click();

  // Started but not awaited: it notes where the button to hang up is and waits for the window to
  // go.
  const isHit = isHitBehind(jihun);
  await press(seoyeon, "통화 종료");
  // The window went because the other side hung up. A finger already on its way must not press the
  // app behind it.
  expect(await isHit).toBe(false);
  await press(seoyeon, "음성 통화");
  await press(jihun, "수락");
  await talks(jihun);

  // Signed out from another device, it can say nothing more itself.
  const laptop = server.signIn("최지훈");
  await fetch(`${server.url}/api/v1/sessions/others`, {
    method: "DELETE",
    headers: { cookie: `${laptop.name}=${laptop.value}` },
  });
  // The phone has no session left to hang up with, and the call still ends for the other side.
  await isGone(seoyeon);
});

journey("every end reaches the other side, however often it is lost", async ({ open, server }) => {
  const path = findDirectMessage(server, "김서연", "최지훈");
  const [seoyeon, jihun] = await Promise.all([open("김서연", path, media), open("최지훈", path, media)]);
  await press(seoyeon, "음성 통화");
  // Two refusals are lost, so the caller is released only if the page keeps trying.
  await lose(jihun, "end", request, 2);
  await press(jihun, "거절");
  await isGone(seoyeon);
  await press(seoyeon, "음성 통화");
  await press(jihun, "수락");
  await talks(seoyeon);
  await lose(seoyeon, "end", request, 2);
  await press(seoyeon, "통화 종료");
  // Calls again at once, while the end of the last call may still be getting lost. The old end
  // must not stop the new call.
  await press(seoyeon, "음성 통화");
  await press(jihun, "수락");
  await talks(seoyeon);
  // Signing out during a call may bring up a question, which has to be accepted for the sign-out
  // to go on.
  seoyeon.on("dialog", (question) => question.accept());
  await seoyeon.getByRole("button", { name: /마이페이지$/ }).click();
  await seoyeon.getByRole("menuitem", { name: "로그아웃" }).click();
  // Nobody pressed the button to hang up. Signing out has to end the call.
  await isGone(jihun);
});

journey("a call gets through with a wrong clock and with lost answers", async ({ open, server }) => {
  const path = findDirectMessage(server, "김서연", "최지훈");
  const seoyeon = await open("김서연", path, media);
  const jihun = await open("최지훈", "/", media);
  // Takes effect from the next load on, which is why the page is reloaded below.
  await jihun.addInitScript(() => {
    // The original is kept, or the new function would call itself without end.
    const now = Date.now;
    // This clock is 120,000 ms, two minutes, ahead of the caller's.
    Date.now = () => now() + 120_000;
  });
  // Has a name so that the same handler can be handed to unroute later.
  const abort = (route: Route) => route.abort();
  await jihun.route("**/api/v1/calls/config", abort);
  await jihun.reload();
  await seeMessages(jihun);
  // The first two questions about a current call fail, so the ring shows only if the page asks
  // again.
  await jihun.route("**/api/v1/calls/current?*", abort, { times: 2 });
  await seoyeon.route(
    "**/api/v1/calls",
    async (route) => {
      // The call exists on the server, but the page that started it never gets the answer.
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
  await press(seoyeon, "음성 통화");
  await jihun.getByRole("button", { name: "수락" }).waitFor();
  // Until now the settings for calls could not be loaded. They come within reach only just before
  // the call is accepted.
  await jihun.unroute("**/api/v1/calls/config", abort);
  // Two routes now lie on the same address. The later one is asked first and passes on a claim to
  // this one.
  await lose(jihun, "claim", request);
  // Here the server has already accepted. The repeated step must not count as somebody else's.
  await lose(jihun, "accept", answer);
  await press(jihun, "수락");
  await Promise.all([talks(seoyeon), talks(jihun)]);
});

journey("a call gets through where the browser asks for each step twice", async ({ open, server }) => {
  const path = findDirectMessage(server, "김서연", "최지훈");
  const [seoyeon, jihun] = await Promise.all([open("김서연", path, media), open("최지훈", path, media)]);
  for (const page of [seoyeon, jihun]) {
    // So it does where the line breaks before the first answer.
    await page.route(/\/api\/v1\/calls(\/[\w-]+)?$/, async (route) => {
      // A POST reaches the server twice, and the page sees only the second answer. So a repeat of
      // a step must be answered as well as the first.
      if (route.request().method() === "POST") await route.fetch();
      await route.continue();
    });
  }
  await press(seoyeon, "음성 통화");
  await press(jihun, "수락");
  await Promise.all([talks(seoyeon), talks(jihun)]);
});

journey("a page from before an update can call and be called", async ({ open, server }) => {
  const path = findDirectMessage(server, "김서연", "최지훈");
  const [seoyeon, jihun] = await Promise.all([open("김서연", path, media), open("최지훈", path, media)]);
  // Plays a page whose code for calls has been replaced. The first press finds the file missing
  // and makes the page reload, and the second press does what was wanted.
  const pressOnOldPage = async (page: Page, name: string) => {
    await page.getByRole("button", { name, exact: true }).waitFor();
    // Set up only after the button is there, so the page itself has loaded undisturbed.
    await page.route("**/assets/media-*.js*", (route) => route.fulfill({ status: 404 }));
    const reloaded = page.waitForEvent("load", soon);
    await press(page, name);
    await reloaded;
    await page.unrouteAll();
    await press(page, name);
  };
  await pressOnOldPage(seoyeon, "음성 통화");
  // The one who is called reloads while it rings, and must be offered the call again afterwards.
  await pressOnOldPage(jihun, "수락");
  await Promise.all([talks(seoyeon), talks(jihun)]);
});

journey("nobody is called long after the press, when the line comes back", async ({ open, server }) => {
  const path = findDirectMessage(server, "김서연", "최지훈");
  const seoyeon = await open("김서연", path, { ...media, canLeap: true });
  await seoyeon.getByRole("button", { name: "음성 통화", exact: true }).waitFor();
  // Cuts off every request, so the press cannot reach the server.
  await seoyeon.route("**/*", (route) => route.abort());
  await press(seoyeon, "음성 통화");
  await seoyeon.getByText("통화 화면을 준비하는 중…").waitFor();
  // The leap passes before the line returns, so the page has to give up rather than call late.
  await seoyeon.clock.fastForward(30_000);
  await seoyeon.unroute("**/*");
  await seoyeon.getByText("통화에 연결하지 못했습니다.").waitFor();
  // The message alone would not prove it: the server must never have heard of a call.
  expect(callsIn(server.company).size).toBe(0);
});

journey("a call that rings is in sight and in reach, whatever is open", async ({ open, server }) => {
  const path = findDirectMessage(server, "김서연", "최지훈");
  const seoyeon = await open("김서연", path, { ...media, standIn: "desktop-shell", ignoreHTTPSErrors: true });
  const jihun = await open("최지훈", path, media);
  const accept = seoyeon.getByRole("button", { name: "수락" });

  // The last call has ended in a window of its own, which may lie behind the page.
  await press(jihun, "음성 통화");
  await press(seoyeon, "수락");
  await talks(seoyeon);
  // The popup opens during the press, so the wait for it runs alongside.
  const [popup] = await Promise.all([seoyeon.waitForEvent("popup"), press(seoyeon, "통화창 분리")]);
  // Nothing has been heard of it for a while.
  for (const { record } of callsIn(server.company).values()) record.callerSeenAt = 0;
  // The window of its own stays open with this message. The next call must not ring unseen in it.
  await popup.getByText("응답이 없거나 연결이 끊겨 통화가 종료되었습니다.").waitFor();

  const dialog = seoyeon.getByRole("dialog", { name: "키보드 단축키" });
  // The dialog is open before the call comes in, and would otherwise keep the keyboard to itself.
  await seoyeon.keyboard.press("Control+/");
  await dialog.waitFor();
  await press(jihun, "음성 통화");
  await accept.waitFor();
  // Goes on by Tab until the button to accept has the focus, 20 steps at most. If it is out of
  // reach, Enter lands elsewhere and nobody starts to talk.
  for (
    let steps = 0;
    steps < 20 && !(await accept.evaluate((button) => button === document.activeElement));
    steps++
  )
    await seoyeon.keyboard.press("Tab");
  await seoyeon.keyboard.press("Enter");
  await talks(jihun);
  // The button to accept goes once the call begins. The focus has to stay within the window, or
  // the keyboard would lose the call.
  expect(await windowOf(seoyeon).evaluate((element) => element.contains(document.activeElement))).toBe(true);
  await press(jihun, "통화 종료");
  await isGone(seoyeon);
  // The dialog outlived the call and can still be used.
  await dialog.getByRole("button", { name: "닫기" }).click();

  const composer = seoyeon.getByRole("textbox", { name: /메시지 보내기$/ });
  await composer.fill("/meeting 주간 점검");
  await composer.press("Enter");
  await seoyeon.getByLabel("회의 비밀번호").fill("버찌 여섯 알");
  await seoyeon.getByRole("button", { name: "비밀번호 설정 · 카드 공유" }).click();
  await seoyeon.getByRole("link", { name: "호스트로 시작" }).click();
  await seoyeon.getByRole("button", { name: "Pellora에서 열기" }).click();
  // Once the place of the meeting is filled, another call has to show above it.
  await seoyeon.getByText("회의 화면의 자리입니다.").waitFor();
  await press(jihun, "화상 통화");
  await press(seoyeon, "수락");
  await talks(jihun);
  // Hanging up has to work with the meeting open, too.
  await press(seoyeon, "통화 종료");
  await isGone(jihun);
});
