/*
 * Drives one-to-one calls end to end: pages of different people ring, accept, refuse and hang up
 * against a local server, and the assertions read what the page at the other end shows. Devices
 * are checked through counters that watchDevices plants in the page, so a page has to be reloaded
 * after planting and before its first call. The server is steered from the test itself: an answer
 * can be held until the returned function releases it, and call records in its memory can be made
 * to expire at once. Later steps in a journey build on the notices and records that earlier ones
 * left.
 */
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { callsIn } from "../../local-server/calls/calls";
import type { LocalServer } from "../../local-server/server";
import { findDirectMessage } from "../support/find-direct-message";
import { followNotifications } from "../support/follow-notifications";
import { journey } from "../support/journey";
import { listTold } from "../support/list-told";
import { media, press, windowOf } from "./direct-calls";

/** Waits until somebody else's picture moves on this page. */
const seesPicture = (page: Page) =>
  page.waitForFunction(() => {
    // The element alone proves nothing: videoWidth stays 0 until a picture has arrived, and
    // currentTime passes 0.5 only once playback really advances.
    const video = document.querySelector<HTMLVideoElement>('video[aria-label="상대방 영상·음성"]');
    return video !== null && video.videoWidth > 0 && video.currentTime > 0.5;
  });

/** Whether the page still holds the camera or the microphone of an earlier call. */
const watchDevices = (page: Page) =>
  page.addInitScript(() => {
    // The init script runs anew in every document, so the list starts empty after each load.
    const tracks: MediaStreamTrack[] = [];
    Object.assign(window, {
      countLiveTracks: () => tracks.filter((track) => track.readyState === "live").length,
      // Calling stop() on a track fires no "ended" event, so a lost device has to be imitated. The
      // event leaves readyState at "live"; the count falls only when the page itself stops the
      // track.
      unplug: () => tracks.at(-1)?.dispatchEvent(new Event("ended")),
    });
    const { mediaDevices } = navigator;
    // Without bind the browser would refuse the call, because getUserMedia needs mediaDevices as
    // its receiver.
    const capture = mediaDevices.getUserMedia.bind(mediaDevices);
    mediaDevices.getUserMedia = async (constraints) => {
      const stream = await capture(constraints);
      // These are the page's own track objects, not clones, so a stop() in the page shows in their
      // readyState.
      tracks.push(...stream.getTracks());
      return stream;
    };
  });

/**
 * Puts both people on the same direct message and returns the pages in that order, which the
 * destructuring in the journeys relies on.
 */
async function openPair(
  open: (name: string, path: string, options: typeof media) => Promise<Page>,
  server: LocalServer,
) {
  const path = findDirectMessage(server, "김서연", "최지훈");
  const pages = await Promise.all([open("김서연", path, media), open("최지훈", path, media)]);
  // An init script reaches only documents loaded after it was added, so without the reload
  // countLiveTracks would not exist in the open page.
  for (const page of pages) {
    await watchDevices(page);
    await page.reload();
  }
  return pages;
}

/**
 * Needs watchDevices on the page. Two captured tracks count as 2 until both are stopped; a page
 * that has captured nothing since its last load counts 0 and passes at once, so the check says
 * nothing about whether a device was ever on.
 */
const areDevicesOff = (page: Page) =>
  page.waitForFunction(() => Reflect.get(window, "countLiveTracks")() === 0);

journey("a call connects, survives a new network and ends for both", async ({ open, server }) => {
  const [seoyeon, jihun] = await openPair(open, server);
  // What fills the screen hides nobody who calls.
  await jihun.locator("main.workspace").evaluate((main) => main.requestFullscreen());
  await press(seoyeon, "화상 통화");
  // The click succeeds only if the button is drawn over the full-screen element; anything hidden
  // beneath it would let the press time out.
  await press(jihun, "수락");
  await Promise.all([seesPicture(seoyeon), seesPicture(jihun)]);
  await seoyeon.getByText("통화 중", { exact: true }).waitFor();

  await seoyeon.evaluate(() => dispatchEvent(new Event("pellora:call-network-change")));
  // The recovery text has to be seen first. Otherwise the next wait could be met by the label that
  // stood there before the network change.
  await seoyeon.getByText("연결 복구 중…").waitFor();
  await seoyeon.getByText("통화 중", { exact: true }).waitFor();
  await jihun.getByText("통화 중", { exact: true }).waitFor();

  await press(jihun, "통화 종료");
  // Only the other side hung up, so this window has to close on the server's word.
  await windowOf(seoyeon).waitFor({ state: "detached" });
  // Whoever does not see the window go is told.
  await expect.poll(() => listTold(seoyeon)).toContain("통화가 종료되었습니다.");
  await Promise.all([areDevicesOff(seoyeon), areDevicesOff(jihun)]);
  // The conversation keeps a record of the call with its length, such as "화상 통화 · 3초"; the pattern
  // wants the seconds right after the dot.
  await seoyeon
    .getByRole("article")
    .getByText(/^화상 통화 · \d+초/)
    .waitFor();
});

journey("whoever refuses, gives up, is busy or away leaves no camera on", async ({ open, server }) => {
  const [seoyeon, jihun] = await openPair(open, server);
  await press(seoyeon, "화상 통화");
  await press(jihun, "거절");
  await windowOf(seoyeon).waitFor({ state: "detached" });
  await areDevicesOff(seoyeon);

  // Given up before the server has answered: the call that this makes must not ring on.
  const answer = server.switches.hold({ path: "/api/v1/calls", method: "POST" });
  await jihun.context().grantPermissions(["notifications"]);
  // Makes the page answer that it has no focus, as if its user were looking elsewhere, so that the
  // incoming call is announced by a notification.
  await jihun.evaluate(() => Object.assign(document, { hasFocus: () => false }));
  const countNotifications = await followNotifications(jihun);
  await press(seoyeon, "음성 통화");
  await seoyeon.getByText("상대방에게 통화를 요청하는 중…").waitFor();
  // Only the answer is held back: the other side rings while the caller's page still waits to hear
  // that the call exists.
  await windowOf(jihun).waitFor();
  // Seeing 1 first gives the later 0 its meaning: a notification was shown and then withdrawn,
  // rather than never sent.
  await expect.poll(countNotifications).toBe(1);
  await press(seoyeon, "통화 종료");
  await expect.poll(countNotifications).toBe(0);
  await windowOf(seoyeon).waitFor({ state: "detached" });
  // Whoever was away finds out who it was.
  await jihun.getByText("김서연 님의 부재중 음성 통화").waitFor();
  await press(jihun, "닫기");
  await windowOf(jihun).waitFor({ state: "detached" });
  answer();
  // Checked after the late answer is let go, since that answer must not bring a call that was
  // already given up back to life.
  await areDevicesOff(seoyeon);

  const haeun = await open("이하은", findDirectMessage(server, "김서연", "이하은"), media);
  // This page did not come through openPair, so it needs its own watch and reload.
  await watchDevices(haeun);
  await haeun.reload();
  await press(haeun, "음성 통화");
  // The second caller may press only once this window rings: somebody who is merely being rung
  // already counts as busy.
  await windowOf(seoyeon).waitFor();
  await press(jihun, "화상 통화");
  const isBusy = jihun.getByText("김서연 · 통화 중이어서 연결하지 못했습니다.");
  await isBusy.waitFor();
  await windowOf(jihun).waitFor({ state: "detached" });
  await areDevicesOff(jihun);
  // One was refused, the other has not even rung.
  await expect.poll(() => seoyeon.getByText(/^부재중 화상 통화/).count()).toBe(2);

  const letRingOut = () => {
    // Changes the server's own records, so every call that still rings runs out now instead of
    // after its full ringing time. It affects only calls already in the map, so wait for the
    // ringing before using it.
    for (const { record } of callsIn(server.company).values()) record.expiresAt = Date.now();
  };
  letRingOut();
  const haeunsCall = seoyeon.getByText("이하은 님의 부재중 음성 통화");
  await haeunsCall.waitFor();
  await areDevicesOff(haeun);
  // Somebody who has been away for both reads of both, and afterwards of the one who is still to be called back.
  await press(jihun, "음성 통화");
  // Ringing proves that the record exists; expiring earlier would find nothing to change.
  await windowOf(seoyeon).getByRole("button", { name: "수락" }).waitFor();
  letRingOut();
  await seoyeon.getByText("최지훈 님의 부재중 음성 통화").waitFor();
  // The newer missed call must not push out the older one. isVisible does not wait, which is fine
  // here because the notice has been up since before.
  expect(await haeunsCall.isVisible()).toBe(true);
  await press(jihun, "닫기");

  // What was true of the last call does not stand over the next one.
  await press(seoyeon, "음성 통화");
  await isBusy.waitFor({ state: "detached" });
  await press(jihun, "수락");
  await seoyeon.getByText("통화 중", { exact: true }).waitFor();
  await press(jihun, "통화 종료");
  // Talking to one caller settles that caller's missed call only. Waiting for the remaining notice
  // first gives the page time to show it before isVisible takes its single look at the other.
  await haeunsCall.waitFor();
  expect(await seoyeon.getByText("최지훈 님의 부재중 음성 통화").isVisible()).toBe(false);
  await press(seoyeon, "닫기");
  await windowOf(seoyeon).waitFor({ state: "detached" });
});

journey("a missed call is made good in whichever team the two talk", async ({ open, server }) => {
  const name = "Alexandra Papadopoulos-Richardson";
  const seoyeon = await open("김서연", "/", media);
  const alexandra = await open(name, findDirectMessage(server, "김서연", name), media);
  await press(alexandra, "음성 통화");
  await windowOf(seoyeon).getByRole("button", { name: "수락" }).waitFor();
  for (const { record } of callsIn(server.company).values()) record.expiresAt = Date.now();
  const missed = seoyeon.getByText(`${name} 님의 부재중 음성 통화`);
  await missed.waitFor();

  const otherTeam = alexandra.getByRole("button", { name: /^Haeon Global/ });
  await otherTeam.click();
  // The same button has to carry aria-current before going on, which shows that the switch of team
  // is complete.
  await otherTeam.and(alexandra.locator('[aria-current="page"]')).waitFor();
  const { accountId } = server.company.personNamed("김서연");
  // A person has a separate user id in each team, while the account id is the same; the new
  // conversation needs the id from the other team.
  const there = server.company.usersOf("global").find((user) => user.accountId === accountId);
  const direct = await alexandra.request.post("/api/v1/direct-messages", {
    data: { participantUserIds: [there?.id] },
  });
  await alexandra.goto(`/dm/${(await direct.json()).id}`);
  await press(alexandra, "음성 통화");
  await press(seoyeon, "수락");
  await seoyeon.getByText("통화 중", { exact: true }).waitFor();
  await press(alexandra, "통화 종료");
  await windowOf(seoyeon).waitFor({ state: "detached" });
});

journey("a call rings on every device until one of them takes it", async ({ open, server }) => {
  const [seoyeon, jihun] = await openPair(open, server);
  const phone = await open("최지훈", "/", media);
  const sleeper = await open("최지훈", "/", { ...media, canLeap: true });
  // The dialog is opened before the call comes in, so the call window has to appear over something
  // modal.
  await phone.getByRole("button", { name: "조직도" }).click();
  await phone.getByRole("dialog").waitFor();
  await press(seoyeon, "음성 통화");
  await Promise.all([jihun, phone, sleeper].map((page) => windowOf(page).waitFor()));
  // Cut off while ringing, this page cannot learn that another device accepted.
  await sleeper.context().setOffline(true);
  // Nothing that is open there may keep the call out of reach, or take it along as it closes.
  await press(phone, "수락");
  await phone.getByRole("dialog").getByRole("button", { name: "닫기" }).click();
  await windowOf(jihun).waitFor({ state: "detached" });
  await phone.getByText("통화 중", { exact: true }).waitFor();
  // One that hears nothing of this must not speak of a missed call.
  await sleeper.clock.fastForward(60_000);
  await windowOf(sleeper).waitFor({ state: "detached" });
  // The page that holds the call disappears without hanging up, and the other side still has to be
  // released.
  await phone.close();
  await windowOf(seoyeon).waitFor({ state: "detached" });
});

journey("the call's window moves and leaves the page while the picture goes on", async ({ open, server }) => {
  const [seoyeon, jihun] = await openPair(open, server);
  await press(seoyeon, "화상 통화");
  await press(jihun, "수락");
  await seesPicture(seoyeon);

  const callWindow = windowOf(seoyeon);
  // boundingBox gives null while the window is not visible; the zero box lets a poll compare and
  // try again instead of failing on null.
  const placeOf = async () => (await callWindow.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  const before = await placeOf();
  // It makes room for a menu, and comes back.
  await seoyeon.getByRole("button", { name: /마이페이지$/ }).click();
  await expect.poll(placeOf).not.toEqual(before);
  await seoyeon.keyboard.press("Escape");
  await expect.poll(placeOf).toEqual(before);
  // So it does for suggestions that come when nobody presses anything any more.
  const suggestions = server.switches.hold({ path: "/api/v1/conversations/*/mention-candidates" });
  const composer = seoyeon.getByRole("textbox", { name: /메시지 보내기$/ });
  await composer.pressSequentially("@최");
  // Leaves a pause after the last key, so the suggestions arrive with no input event to accompany
  // them.
  await seoyeon.waitForTimeout(300);
  suggestions();
  // A trial click runs all the checks of a real one, including that nothing covers the option, but
  // chooses nothing.
  await seoyeon.getByRole("option", { name: /최지훈/ }).click({ trial: true });
  await composer.fill("");
  await expect.poll(placeOf).toEqual(before);
  const handle = seoyeon.getByRole("button", { name: "통화창 이동" });
  await handle.hover();
  await seoyeon.mouse.down();
  // Aims far beyond the top left corner, in four moves so that the drag gets intermediate events.
  // The window has to stop at the edge: x and y may reach 0 but not go below.
  await seoyeon.mouse.move(-500, -500, { steps: 4 });
  await seoyeon.mouse.up();
  const moved = await placeOf();
  expect(moved).toMatchObject({ width: before.width, height: before.height });
  expect(Math.min(moved.x, moved.y), "stays in sight").toBeGreaterThanOrEqual(0);
  expect(moved.x).toBeLessThan(before.x);

  await press(jihun, "카메라 끄기");
  await press(jihun, "카메라 켜기");
  const detach = async () => {
    // The wait for the popup starts before the press, as a popup that opens in between would be
    // missed.
    const [popup] = await Promise.all([seoyeon.waitForEvent("popup"), press(seoyeon, "통화창 분리")]);
    await seesPicture(popup);
    return popup;
  };
  await detach();
  await press(seoyeon, "원래 화면으로 돌아가기");
  // Closing the popup by hand is the second way back, and has to return the window to the page
  // just as the button does.
  await (await detach()).close();
  await callWindow.waitFor();
  await seesPicture(seoyeon);

  // Losing a device on one side has to end the call for both, so the other page must let go of its
  // devices too.
  await seoyeon.evaluate(() => Reflect.get(window, "unplug")());
  await Promise.all([areDevicesOff(seoyeon), areDevicesOff(jihun)]);
});

journey(
  "whoever calls by keyboard is in the call, and afterwards back at the button",
  async ({ open, server }) => {
    const page = await open("김서연", findDirectMessage(server, "김서연", "최지훈"), media);
    const button = page.getByRole("button", { name: "음성 통화", exact: true });
    // contains is also true for the element itself, so one check serves the window with focus
    // somewhere inside and the button that holds focus.
    const hasFocus = (element: Locator) => element.evaluate((one) => one.contains(document.activeElement));
    // The first call has to fetch its window, the second one has it.
    for (const _ of ["first", "second"]) {
      await expect.poll(() => button.isEnabled()).toBe(true);
      await button.press("Enter");
      await expect.poll(() => hasFocus(windowOf(page))).toBe(true);
      await page.getByRole("button", { name: "통화 종료" }).press("Enter");
      await windowOf(page).waitFor({ state: "detached" });
      // When the focused window is removed, focus would fall to the body; it has to be handed back
      // to the button.
      await expect.poll(() => hasFocus(button)).toBe(true);
    }
  },
);

journey("whatever takes the page away asks first in a call, and not otherwise", async ({ open, server }) => {
  const [seoyeon, jihun] = await openPair(open, server);
  const logo = seoyeon.locator("header").getByRole("button", { name: "Pellora", exact: true });
  const questions: string[] = [];
  let agrees = false;
  // Once a listener is present, Playwright leaves each dialog to it, and the page stands still
  // until it is accepted or dismissed. The value of agrees is read when the question comes.
  seoyeon.on("dialog", (question) => {
    questions.push(question.message());
    return agrees ? question.accept() : question.dismiss();
  });
  await press(jihun, "음성 통화");
  await windowOf(seoyeon).waitFor();
  // Ringing alone is not yet a call: leaving asks nothing, and the call can still be accepted on
  // the page that loads.
  await logo.click();
  await seoyeon.waitForURL("/");
  await press(seoyeon, "수락");
  await seoyeon.getByText("통화 중", { exact: true }).waitFor();
  expect(questions).toEqual([]);

  await logo.click();
  expect(questions).toEqual(["통화 중입니다. 계속하면 통화가 종료됩니다. 계속할까요?"]);
  // It goes along to another team.
  const otherTeam = seoyeon.getByRole("button", { name: /^Haeon Global/ });
  await otherTeam.click();
  await otherTeam.and(seoyeon.locator('[aria-current="page"]')).waitFor();
  await seoyeon.getByText("통화 중", { exact: true }).waitFor();
  agrees = true;
  // Agreeing leads to a real page load, awaited from before the click so that it cannot slip by.
  await Promise.all([seoyeon.waitForEvent("load"), logo.click()]);
  await windowOf(jihun).waitFor({ state: "detached" });
  // One question was refused and one accepted; the change of team in between added none.
  expect(questions.length).toBe(2);
});
