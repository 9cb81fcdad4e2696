/*
 * Plays through the assistant's day: tasks drawn from messages, calendar events, meeting
 * preparation, scheduled tasks and the daily recap. The journeys act on the page as a person
 * would, and reach into the local server's data or its switches to play the colleague, the other
 * device or the failing network. What the server holds is then compared with what the page shows,
 * so a lost answer must lead neither to a second event nor to a stale list. Where time has to
 * pass, the page's clock is wound forward instead of waiting.
 */
import type { Page, Response, Route } from "playwright-core";
import { expect } from "vitest";
import { calendarOf } from "../../local-server/ai/calendar/calendar";
import { aiSettingsOf } from "../../local-server/ai/settings";
import { meetingPrepJobsOf } from "../../local-server/ai/today/meeting-prep";
import { createDefaultAiSchedule } from "../../src/ai/today/schedules/schedule-form";
import { journey, phone } from "../support/journey";
import { listTold } from "../support/list-told";

/**
 * Locators are looked up anew at each use, so these two keep working after a reload and after the
 * panel has been closed and opened again.
 */
const panel = (page: Page) => page.getByRole("complementary", { name: "AI 도우미" });
const work = (page: Page) => panel(page).getByRole("region", { name: "확인할 항목과 일정" });

/**
 * Expects the panel to be closed. After a reload that finds it still open, the journey below
 * presses only the second button.
 */
async function openToday(page: Page): Promise<void> {
  await page.getByRole("button", { name: "AI 도우미" }).click();
  await panel(page).getByRole("button", { name: "오늘", exact: true }).click();
}

journey(
  "the day's work follows what colleagues write, and what is done with it",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/design", { canLeap: true });
    await openToday(page);
    const items = work(page).getByRole("listitem");
    // The first list has to be there before the colleague writes, so that the new item comes in by
    // a later refresh and not with the opening.
    await work(page).getByText("진행 중").waitFor();
    const text = "계약서 서명본은 제 책상 위에 두었어요";
    server.switches.act({ person: "박민준", does: "write", conversation: "dm-seoyeon-minjun", text });
    // Lets the page's timers fall due at once instead of after a real minute. The clock can be
    // wound because the page was opened with canLeap.
    await page.clock.fastForward(61_000);
    const item = items.filter({ hasText: text });
    // All have the same buttons: by ear each tells whose they are.
    const itsButtons = item.getByRole("group", { name: text });
    await itsButtons.getByRole("button", { name: "완료", exact: true }).click();
    // A finished item is folded up, and its undo button can be reached only once it is unfolded.
    await item.getByRole("button", { name: `완료 항목 펼치기: ${text}` }).click();
    await item.getByRole("button", { name: "완료 취소" }).click();
    // A direct message that was closed meanwhile comes back with it.
    await page.request.delete("/api/v1/direct-messages/dm-seoyeon-minjun/visibility");
    await page.reload();
    await panel(page).getByRole("button", { name: "오늘", exact: true }).click();
    await item.getByRole("button", { name: "원문 이동" }).click();
    await page.locator(".search-target").getByText(text).waitFor();
  },
);

journey("an event goes into the calendar once it has been approved", async ({ open, server }) => {
  const { events } = calendarOf(server.company.personNamed("김서연"));
  const [first] = events;
  // Set before the page opens, so the calendar is read with it. A script is nothing to lead to:
  // further down, one event must have its link and another must have none.
  if (first) first.sourceUrl = "javascript:document.title='taken'";
  const page = await open("김서연", "/channels/design");
  await openToday(page);
  const calendar = work(page).getByRole("region", { name: "오늘 일정" });
  const list = calendar.getByRole("listitem");
  await list.filter({ hasText: "2.4 출시 최종 점검" }).waitFor();
  await panel(page).getByRole("tab", { name: "대화" }).click();
  const question = panel(page).getByRole("textbox", { name: "질문 입력" });
  await question.fill("내일 3시 출시 회고 일정 등록해 줘");
  await question.press("Enter");
  const meeting = events.find(({ title }) => title === "2.4 출시 최종 점검");
  // Changed in the server's data behind the page's back. The new place can show up below only if
  // the calendar is read again after the approval.
  if (meeting) meeting.location = "9층 회의실";
  await panel(page).getByRole("button", { name: "이 일정 등록" }).click();
  await panel(page).getByText("캘린더에 등록했습니다.").waitFor();

  // The day shows at once what its calendar has become.
  await panel(page).getByRole("button", { name: "오늘", exact: true }).click();
  await list.getByText("9층 회의실").waitFor({ timeout: 15_000 });
  const linksOf = (title: string) => list.filter({ hasText: title }).getByRole("link");
  // The link that must exist is waited for first. The count after it does not wait, and would also
  // be zero for a list that has not been drawn yet.
  await linksOf("2.4 출시 최종 점검").waitFor();
  expect(await linksOf("재택근무 주간").count()).toBe(0);

  await calendar.getByRole("button", { name: "일정 만들기" }).click();
  const editor = calendar.getByRole("region", { name: "일정 편집" });
  await editor.getByRole("button", { name: "변경 미리보기" }).press("Enter");
  await editor.getByRole("alert").getByText("제목과 시작·종료 시간을 확인해 주세요.").waitFor();
  await editor.getByLabel("제목").fill("계약 검토");
  await editor.getByRole("button", { name: "변경 미리보기" }).press("Enter");
  // Joined into one string, so a part of what is told is enough. Further down the list itself is
  // searched, and there one entry has to equal the whole sentence.
  await expect.poll(async () => (await listTold(page)).join()).toContain("다음 일정을 생성합니다.");
  // A preview must change nothing: the event comes into being with the confirmation.
  expect(events.some(({ title }) => title === "계약 검토")).toBe(false);
  // Whoever looks at something else hears which event is not there.
  const path = "/api/v1/ai/calendar/operations/*/confirm";
  // The refusal is held until the person has moved to the conversation, and so arrives while the
  // editor is out of sight. The notice therefore names the event, and the editor must still be
  // there afterwards for a second confirmation.
  const refuse = server.switches.hold({ path, status: 409, message: "시간이 겹칩니다." });
  await editor.getByRole("button", { name: "확인하고 실행" }).press("Enter");
  await panel(page).getByRole("tab", { name: "대화" }).click();
  refuse();
  await page.locator(".notices").getByText("계약 검토 · 시간이 겹칩니다.").waitFor();
  await panel(page).getByRole("button", { name: "오늘", exact: true }).click();
  await editor.getByRole("button", { name: "확인하고 실행" }).press("Enter");
  await list.filter({ hasText: "계약 검토" }).waitFor();
  expect(await editor.count()).toBe(0);
  // Whoever works by ear hears that it is done, and goes on from where they began.
  await calendar.getByRole("button", { name: "일정 만들기" }).and(page.locator(":focus")).waitFor();
  await expect.poll(() => listTold(page)).toContain("변경사항을 저장했습니다.");
  await list.filter({ hasText: "계약 검토" }).getByRole("button", { name: "수정" }).press("Enter");
  await editor.getByRole("button", { name: "삭제 미리보기" }).press("Enter");
  await editor.getByRole("button", { name: "확인하고 실행" }).press("Enter");
  await expect.poll(() => list.filter({ hasText: "계약 검토" }).count()).toBe(0);
  // The next event takes the focus.
  await expect.poll(() => calendar.locator("li:focus").count()).toBe(1);
});

journey(
  "events are made once, changed on top of the newest, and never thrown away unasked",
  async ({ open, server }) => {
    const { events } = calendarOf(server.company.personNamed("김서연"));
    const page = await open("김서연", "/channels/design");
    await openToday(page);
    const calendar = work(page).getByRole("region", { name: "오늘 일정" });
    const editor = calendar.getByRole("region", { name: "일정 편집" });
    // Each change takes two steps, preview and confirmation. The editor disappears once the change
    // is accepted, so waiting for that keeps the checks that follow from looking at the server too
    // early.
    const approve = async () => {
      await editor.getByRole("button", { name: "변경 미리보기" }).press("Enter");
      await editor.getByRole("button", { name: "확인하고 실행" }).press("Enter");
      await editor.waitFor({ state: "detached" });
    };
    await calendar.getByRole("button", { name: "일정 만들기" }).click();
    await editor.getByLabel("제목").fill("계약 검토");
    // Seven days of 86,400,000 milliseconds from now, cut to the ten characters of year, month and
    // day. This is the day in UTC, which near midnight can differ from the local one; a week
    // ahead, that does no harm.
    const day = new Date(Date.now() + 7 * 86_400_000).toISOString().slice(0, 10);
    await editor.getByLabel("시작").fill(`${day}T10:00`);
    await editor.getByLabel("종료").fill(`${day}T11:00`);
    // The server does the work, but the page hears of a failure. There is no check of the method
    // as the routes below catch a single request each.
    const loseAnswer = async (route: Route) => {
      await route.fetch();
      await route.abort();
    };
    await page.route("**/operations/*/confirm", loseAnswer, { times: 1 });
    await approve();
    await calendar.getByText("‘계약 검토’ 일정을 캘린더의").waitFor();
    // The page cannot tell a lost answer from a lost request. Whatever it does to find out, the
    // server must end up with one event and not two.
    expect(events.filter(({ title }) => title === "계약 검토")).toHaveLength(1);

    const meeting = events.find(({ title }) => title === "2.4 출시 최종 점검");
    const row = calendar.getByRole("listitem").filter({ hasText: "2.4 출시 최종 점검" });
    // Preparation is opened on the same row before the edit begins, since it is needed again after
    // the event has been saved under its new title.
    await row.getByRole("button", { name: "회의 준비" }).click();
    await row.getByRole("button", { name: "수정" }).click();
    await editor.getByLabel("제목").fill("2.4 출시 회의");
    // What is half-written waits behind another panel, and is asked about before another event takes its place.
    const saved = page.getByRole("button", { name: "나중에 보기", exact: true });
    await saved.click();
    await page.getByRole("complementary", { name: "나중에 보기", exact: true }).waitFor();
    // Its return takes the focus from nobody who writes a message.
    const composer = page.getByRole("textbox", { name: "메시지 보내기" });
    await composer.click();
    await composer.press("Escape");
    await editor.waitFor();
    // Typed at the page, so the text reaches the message only if the returning editor has left the
    // focus where it was.
    await page.keyboard.type("네 볼게요");
    await expect.poll(() => composer.inputValue()).toBe("네 볼게요");
    await composer.fill("");
    // So it does when the assistant is closed beside the mail.
    await page.getByRole("button", { name: /^메일함/ }).click();
    await page.getByRole("button", { name: "메일 AI 닫기" }).click();
    await page.goBack();
    await composer.waitFor();
    await page.getByRole("button", { name: "AI 도우미" }).click();
    await editor.waitFor();
    const asked: string[] = [];
    page.on("dialog", (dialog) => {
      asked.push(dialog.message());
      // Declining keeps the draft, so the next press finds it half-written again. Four presses
      // follow: another event, closing the editor, closing the panel and the button for Haeon
      // Global. Each has to ask once.
      void dialog.dismiss();
    });
    await calendar.getByRole("button", { name: "일정 만들기" }).click();
    await editor.getByRole("button", { name: "일정 편집 닫기" }).click();
    await panel(page).getByRole("button", { name: "닫기", exact: true }).last().click();
    await page.getByRole("button", { name: /^Haeon Global/ }).click();
    expect(asked).toEqual(Array(4).fill("저장되지 않은 변경 사항을 버릴까요?"));

    // Somebody else moves the meeting while the draft holds only a new title. Saving must keep
    // both: a draft sent whole, with the place as it was when the editor opened, would undo the
    // move.
    Object.assign(meeting ?? {}, { location: "7층 회의실" });
    // It shows at once, however long the calendar takes to tell of it.
    const refresh = server.switches.hold({ path: "/api/v1/ai/today", method: "POST" });
    await approve();
    expect(meeting).toMatchObject({ title: "2.4 출시 회의", location: "7층 회의실" });
    await calendar.getByRole("listitem").filter({ hasText: "2.4 출시 회의" }).waitFor();
    refresh();

    await page.route("**/ai/meeting-prep", loseAnswer, { times: 1 });
    const preparation = calendar.getByRole("region", { name: "회의 준비" });
    await preparation.getByRole("checkbox", { name: "디자인" }).check();
    await preparation.getByRole("button", { name: "선택한 1개 채널로 준비" }).click();
    await preparation.getByText("회의 목적").waitFor();
    // The answer to the first request was lost, yet the person has one preparation on the server:
    // asking again must not start another.
    expect(meetingPrepJobsOf(server.company.personNamed("김서연")).size).toBe(1);

    // Whoever prepares several meetings finds each as they left it, also after a look at the whole conversation.
    const prepare = (title: string) =>
      calendar
        .getByRole("listitem")
        .filter({ hasText: title })
        .getByRole("button", { name: "회의 준비" })
        .click();
    await prepare("Stockholm pilot");
    // Zero shows that the channel ticked for the other meeting is not carried over to this one.
    await preparation.getByRole("button", { name: "선택한 0개 채널로 준비" }).waitFor();
    await prepare("2.4 출시 회의");
    await preparation.and(page.locator(":focus")).getByText("회의 목적").waitFor();
    await panel(page).getByRole("button", { name: "닫기", exact: true }).last().click();
    await openToday(page);
    await prepare("2.4 출시 회의");
    await preparation.getByText("회의 목적").waitFor();
  },
);

journey("a scheduled task runs, and survives a time zone that nobody knows", async ({ open, server }) => {
  const page = await open("박민준", "/channels/design", { canLeap: true });
  await openToday(page);
  await panel(page).getByRole("button", { name: "자동 실행 설정" }).first().press("Enter");
  await panel(page).getByRole("tab", { name: "예약 작업" }).and(page.locator(":focus")).waitFor();
  await panel(page).getByRole("button", { name: "예약 작업 만들기" }).click();
  await panel(page).getByLabel("반복").selectOption("한 번");
  const moment = panel(page).getByLabel("실행 시각(기기 시간)");
  await moment.focus();
  // The same day, whichever part of it a browser wants first; one more digit is for the hour.
  await page.keyboard.type("121212121");
  expect(await moment.inputValue()).toContain("1212-12-12T");
  await panel(page).getByLabel("반복").selectOption("평일");
  const name = panel(page).getByLabel("이름");
  await name.fill("퇴근 전 정리");
  // An administrator who switches something off and on again takes nothing away that is half-written.
  const comeBack = async () => {
    await page.clock.fastForward(11_000);
    await page.evaluate(() => dispatchEvent(new Event("focus")));
    return name.isVisible();
  };
  for (const feature of aiSettingsOf(server.company).features) {
    // The pattern may match anywhere in the key, so "assistant.ask" counts as well. Each such
    // feature is switched off and on by itself: the form has to go and come back before the next
    // one's turn.
    if (!/schedule|ask/.test(feature.featureKey)) continue;
    for (const enabled of [false, true]) {
      feature.enabled = enabled;
      await expect.poll(comeBack, { interval: 500 }).toBe(enabled);
    }
  }
  expect(await name.inputValue()).toBe("퇴근 전 정리");
  // The server may know a zone that this browser does not.
  const rename = (route: Route) =>
    route.continue({ postData: route.request().postData()?.replace("Asia/Seoul", "Asia/Seul") });
  // Only the first request for a single schedule is altered. The star needs something after the
  // last slash, so the making of a schedule, which goes to the bare address, is not touched.
  await page.route("**/api/v1/ai/schedules/*", rename, { times: 1 });
  const isMaking = (route: Route) => route.request().method() === "POST";
  const path = "**/api/v1/ai/schedules";
  // The server makes the schedule at once, but the page learns nothing until the name has been
  // rewritten below, and then hears of a failure. So the typing surely falls into the time of
  // saving, and the page has to discover by itself that the schedule exists.
  await page.route(path, async (route) => {
    if (!isMaking(route)) return route.fallback();
    await route.fetch();
    await expect.poll(() => name.inputValue()).toBe("퇴근 전 정리와 보고");
    await route.abort();
  });
  await panel(page).getByRole("button", { name: "예약 만들기" }).click();
  // What is written while it is being saved is not thrown away.
  await name.fill("퇴근 전 정리와 보고");
  // This button in place of the one for making shows that the form now belongs to the schedule
  // already made. Making it again would leave two entries, and the count below allows one.
  await panel(page).getByRole("button", { name: "변경 저장" }).press("Enter");
  const task = panel(page).getByRole("listitem").filter({ hasText: "퇴근 전 정리와 보고" });
  await task.waitFor();
  await page.unroute(path);
  await task.getByText(/다음 실행: .*6:00/).waitFor();
  expect([await task.count(), await panel(page).getByRole("alert").count()]).toEqual([1, 0]);
  await task.getByRole("button", { name: "지금 실행" }).click();
  await task.getByText(/최근 결과: (대기|실행 중)/).waitFor();
  await panel(page).getByRole("tab", { name: "데일리 리캡" }).click();
  const recap = panel(page).getByRole("region", { name: "데일리 리캡" });
  await expect
    .poll(
      async () => {
        // Each round winds the clock by 2.5 seconds. With half a second between rounds, 15 real
        // seconds hold about 30 of them, which gives the page some 75 seconds for its timers.
        await page.clock.fastForward(2500);
        return recap.getByRole("article").count();
      },
      { timeout: 15_000, interval: 500 },
    )
    .toBe(1);
  await panel(page).getByRole("tab", { name: "예약 작업" }).click();
  await task.getByText("최근 결과: 완료").waitFor();
});

journey("what a recap leaves out on one device stays out on the other", async ({ open, server }) => {
  const openRecap = async (page: Page) => {
    await openToday(page);
    // Listening starts before the click, as a quick answer could otherwise have passed already.
    // When the function returns, the page has read its settings.
    const read = page.waitForResponse(/daily-recap\/settings$/);
    await panel(page).getByRole("tab", { name: "데일리 리캡" }).click();
    await read;
    return panel(page).getByRole("region", { name: "데일리 리캡" });
  };
  const laptop = await open("김서연", "/channels/design");
  const path = "/api/v1/ai/daily-recap/settings";
  const known = await (await laptop.request.get(path)).json();
  await laptop.request.patch(path, { data: { ...known, channelIds: ["ended-project"] } });
  // The laptop reads the settings first, with the ended channel still in them. What the phone
  // changes from here on is unknown to it.
  const onLaptop = await openRecap(laptop);
  // Within this journey the name means a second page of the same person, and hides the imported
  // phone options.
  const phone = await open("김서연", "/channels/design");
  const onPhone = await openRecap(phone);
  await onPhone.getByRole("button", { name: "요약 범위" }).click();
  const isChange = (response: Response) => response.request().method() === "PATCH";
  // A channel that has ended is told of, and can be let go.
  const letGo = phone.waitForResponse(isChange);
  await onPhone.getByRole("checkbox", { name: "보관되었거나 이 팀에 없는 채널 1개" }).click();
  await letGo;
  const stored = phone.waitForResponse(isChange);
  await onPhone.getByRole("checkbox", { name: "참여 중인 DM 포함" }).uncheck();
  await stored;
  // This change is refused, so the server keeps direct messages left out. The last check relies on
  // that.
  server.switches.disturb({ path, method: "PATCH", status: 503 });
  await onPhone.getByRole("checkbox", { name: "참여 중인 DM 포함" }).check();
  await phone.getByText("설정을 저장하지 못했습니다.").waitFor();

  const saved = laptop.waitForRequest((request) => request.method() === "PATCH");
  // The laptop still has the settings it read at the start. What it sends must nevertheless be
  // what the phone has stored: no direct messages and no ended channel.
  await onLaptop.getByRole("button", { name: "다시 생성" }).click();
  expect((await saved).postDataJSON()).toMatchObject({ includeDirectMessages: false, channelIds: [] });
});

journey("in a long list a failure shows where it has been caused", async ({ open, server }) => {
  const page = await open("박민준", "/channels/design", phone);
  // Made through the server's interface, with the form's own defaults, to fill the list quickly
  // beyond what a small screen holds.
  for (const name of ["일", "이", "삼", "사", "오"]) {
    const data = createDefaultAiSchedule(name, "Asia/Seoul");
    await page.request.post("/api/v1/ai/schedules", { data });
  }
  // On the phone the assistant is reached through a menu, so openToday cannot be used here.
  await page.getByRole("button", { name: "더보기", exact: true }).tap();
  await page.getByRole("menuitem", { name: "AI 도우미" }).tap();
  await panel(page).getByRole("button", { name: "오늘", exact: true }).tap();
  await panel(page).getByRole("tab", { name: "예약 작업" }).tap();
  server.switches.disturb({ path: "/api/v1/ai/schedules/*/run", status: 503, message: "AI가 바쁩니다." });
  // The filter looks for a part of the text, and a name this short may turn up in other entries
  // too, hence the first match.
  const first = panel(page).getByRole("listitem").filter({ hasText: "일" }).first();
  await first.getByRole("button", { name: "지금 실행" }).tap();
  // An alert that is not visible has no box. NaN then makes the comparison below fail, where a
  // zero would let it pass.
  const { y, height } = (await panel(page).getByRole("alert").boundingBox()) ?? { y: Number.NaN, height: 0 };
  expect(y + height).toBeLessThanOrEqual(phone.viewport.height);
});
