/*
 * Types into a browser page while the place that should receive the words is still loading, and
 * checks which field holds them in the end. The usual path is: open the page as one person, hold
 * or slow a server answer or a script, act, keep typing, release, then read the fields. A hold has
 * to be set before the action that sends the request, and the typing has to come before the
 * release; otherwise the journey would pass without ever meeting the gap. Values that settle later
 * are polled, while those that must already be right are read once.
 */
import { setTimeout as rest } from "node:timers/promises";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { conversationsIn } from "../../local-server/conversation/conversation";
import { openDirect } from "../../local-server/conversation/direct-messages";
import { holdCode } from "../support/hold-code";
import { startInputMethod } from "../support/input-method";
import { journey } from "../support/journey";
import { pressNotification } from "../support/press-notification";
import { seeMessages } from "../support/see-messages";

/**
 * A locator is looked up anew at each use, so this one still finds the field after another
 * conversation has opened.
 */
const composer = (page: Page) => page.locator("#message-input");
/**
 * Milliseconds between two keys: ten characters take about 0.7 s, which leaves the page time to
 * render and to move the focus in the middle of a word.
 */
const atOnce = { delay: 70 };

journey("a thread takes words before its replies have come", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  // Set before the click that asks for the thread, so the typing below happens while no reply is
  // there.
  const thread = server.switches.hold({ path: "/api/v1/conversations/general/threads/*" });
  await page
    .getByRole("article")
    .filter({ hasText: "지난주 지표" })
    .getByRole("button", { name: /개의 답글/ })
    .click();
  await page.keyboard.type("여기 문제가 있어요", atOnce);
  const reply = page.locator("#thread-message-input");
  // Read once and not polled, because the words have to stand in the field while the replies are
  // still held.
  expect(await reply.inputValue()).toBe("여기 문제가 있어요");
  thread();
  const replies = page.getByRole("complementary", { name: "스레드" }).getByRole("article");
  // The first reply shows that the answer has been rendered. The second reading then proves that
  // its arrival neither emptied nor replaced the field.
  await replies.first().waitFor();
  expect(await reply.inputValue()).toBe("여기 문제가 있어요");

  // It is in sight while it is on its way, too.
  let goOn = () => {};
  // Keeps the routed request waiting until goOn is called, so the state in between lasts as long
  // as the test needs it.
  const pause = new Promise<void>((resolve) => {
    goOn = resolve;
  });
  await page.route("**/api/v1/channels/general/messages", async (route) => {
    await pause;
    await route.continue();
  });
  await page.keyboard.press("Enter");
  const sent = replies.filter({ hasText: "여기 문제가 있어요" });
  // Has to be seen before goOn; after that the label may vanish too quickly to be caught.
  await sent.getByText("메시지 전송 중").waitFor();
  goOn();
  await sent.getByText("메시지 전송 중").waitFor({ state: "detached" });
  // Exactly one entry: the stored message has to take the place of the pending one and not appear
  // beside it.
  expect(await sent.count()).toBe(1);
});

journey(
  "what is written before a dialog has come stands in it, with its syllables whole",
  async ({ open }) => {
    const page = await open("김서연", "/channels/general", { serviceWorkers: "block" });
    const bring = await holdCode(page, "OrganizationDirectoryDialog");
    await seeMessages(page);
    await page.getByRole("button", { name: "조직도" }).click();
    const { compose, finish } = await startInputMethod(page);
    // The syllable is left open on purpose: the dialog arrives in the middle of a composition,
    // where a change of focus could break the syllable apart.
    for (const part of ["ㅅ", "서"]) await compose(part);
    bring();
    // Gives the released dialog time to appear while the syllable is still being composed.
    await rest(300);
    // On a Korean keyboard the consonant typed after 서 first joins it as 설. The next vowel pulls
    // it over into a new syllable, so 서 is finished and 류 begins. The result must be 서류, with
    // nothing lost or doubled.
    await compose("설");
    await finish("서");
    await compose("류");
    await finish("류");
    const search = page.getByRole("searchbox", { name: "조직도 검색" });
    await expect.poll(() => search.inputValue()).toBe("서류");
  },
);

journey("Korean that is written into a full field takes nothing from its end", async ({ open }) => {
  const page = await open("김서연", "/channels/general/settings");
  const form = page.getByRole("dialog", { name: "채널 관리" });
  const { compose, finish } = await startInputMethod(page);
  for (const label of ["채널 이름", "채널 목적"]) {
    const field = form.getByLabel(label);
    // More than the field is expected to keep; reading it back gives the length that it really
    // allows, so the test needs no number of its own.
    await field.fill("가".repeat(300));
    // Same length, but with a distinct last character. If the field kept 80, this is 79 times 가
    // and then 끝, so a character pushed out at the end shows up in the comparison.
    const text = `${(await field.inputValue()).slice(0, -1)}끝`;
    await field.fill(text);
    // Composing at the start is the case that could push the end out. The field is full, so the
    // new syllable must be refused and the old text stay as it was.
    await page.keyboard.press("Control+Home");
    for (const syllable of ["ㅎ", "하", "한"]) await compose(syllable);
    await finish("한");
    expect(await field.inputValue()).toBe(text);
  }
});

journey("a dialog that comes late leaves people where they have gone on writing", async ({ open }) => {
  const page = await open("김서연", "/channels/general", { serviceWorkers: "block" });
  const bring = await holdCode(page, "OrganizationDirectoryDialog");
  await seeMessages(page);
  await page.getByRole("button", { name: "조직도" }).click();
  const reported = page.getByRole("article").filter({ hasText: "지난주 지표" });
  // The person moves on to a thread while the dialog is still held, so the dialog has lost its
  // claim to the keys by the time it comes.
  await reported.getByRole("button", { name: /개의 답글/ }).click();
  const reply = page.locator("#thread-message-input");
  await page.keyboard.type("분모가 ", atOnce);
  // Listening starts before the release, since a response that came earlier would be missed and
  // the wait would run out.
  const code = page.waitForResponse(/OrganizationDirectoryDialog-.*\.js/);
  bring();
  // Waits for the whole script, so the second half of the sentence is typed when the dialog is
  // able to open and take the focus.
  await (await code).finished();
  await page.keyboard.type("바뀌었어요", atOnce);
  expect(await reply.inputValue()).toBe("분모가 바뀌었어요");
});

journey("what follows Enter is for the conversation that it opens", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await seeMessages(page);
  const path = "/api/v1/direct-messages";
  const create = server.switches.hold({ path, method: "POST" });
  await page.keyboard.press("Control+k");
  await page.keyboard.type("권나연", atOnce);
  // Enter takes the selected option, so the right person has to be selected before it is pressed.
  await page.getByRole("option", { selected: true }).filter({ hasText: "선택하여" }).waitFor();
  await page.keyboard.press("Enter");
  await page.keyboard.type("회의실로 와 주세", atOnce);
  const { compose, finish, pressWithControl } = await startInputMethod(page);
  // The last syllable is still open when Control goes down. The key must neither drop it nor end
  // the collecting of words for the conversation to come.
  await compose("요");
  await pressWithControl("Control", "ControlLeft");
  await finish("요");
  create();
  await page.getByRole("heading", { level: 1, name: "권나연" }).waitFor();
  // Typed after the conversation has opened: it has to follow the words collected before, in the
  // same field and in order.
  await page.keyboard.type(" 지금요", atOnce);
  expect(await composer(page).inputValue()).toBe("회의실로 와 주세요 지금요");

  // Many press twice by habit.
  const createAgain = server.switches.hold({ path, method: "POST" });
  await page.keyboard.press("Control+Shift+k");
  await page.keyboard.type("윤시우", atOnce);
  await page.keyboard.press("Enter");
  await page.getByRole("button", { name: "윤시우 선택 해제" }).waitFor();
  // The second click falls while the request is held. It must not disturb the words that follow,
  // which still belong to the conversation being created.
  await page.getByRole("button", { name: "대화 시작" }).dblclick();
  await page.keyboard.type("잘 지내셨어요?", atOnce);
  await page.evaluate(() => {
    // A file cannot be typed, so the paste is dispatched by hand to whatever has the focus. It
    // bubbles, so listeners further up hear it too.
    const clipboardData = new DataTransfer();
    clipboardData.items.add(new File(["png"], "제주.png", { type: "image/png" }));
    const paste = new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true });
    document.activeElement?.dispatchEvent(paste);
  });
  // Sends the text together with the pasted file although no conversation is open yet; further
  // down both are looked for in the same article.
  await page.keyboard.press("Control+Enter");
  // Neither a new line nor a shortcut for the text itself is the end of it.
  await page.keyboard.type("점심", atOnce);
  await page.keyboard.press("Shift+Enter");
  // Three steps back select the line break and both syllables of 점심. Cutting leaves nothing,
  // pasting twice gives 점심 and a line break two times over, and 같이 해요 follows on the third line.
  for (let count = 0; count < 3; count++) await page.keyboard.press("Shift+ArrowLeft");
  for (const keys of ["Control+x", "Control+v", "Control+v"]) await page.keyboard.press(keys);
  await page.keyboard.type("같이 해요", atOnce);
  createAgain();
  await page.getByRole("heading", { level: 1, name: "윤시우" }).waitFor();
  await page.getByRole("article").filter({ hasText: "잘 지내셨어요?" }).getByText("제주.png").waitFor();
  await expect.poll(() => composer(page).inputValue()).toBe("점심\n점심\n같이 해요");

  // Some write to the next colleague, and look for another, before the conversation with the first one is there.
  const createFirst = server.switches.hold({ path, method: "POST" });
  // A line break is typed as Enter: the first one picks the person, the second sends the message.
  // The last entry has only the first, so what is typed after it stays a draft for 한소율.
  for (const keys of ["손이안\n명찰 나왔어요\n", "최지훈\n보고서 받으셨어요?\n", "한소율\n"]) {
    await page.keyboard.press("Control+k");
    await page.keyboard.type(keys, atOnce);
  }
  createFirst();
  await page.keyboard.type("휴가 잘 다녀오세요", atOnce);
  await page.getByRole("heading", { level: 1, name: "한소율" }).waitFor();
  await expect.poll(() => composer(page).inputValue()).toBe("휴가 잘 다녀오세요");
  // Going back runs through the history from the newest, so the names stand in the reverse of the
  // order in which they were searched. Each message must be in the conversation of its own person.
  for (const [name, text] of [
    ["최지훈", "보고서 받으셨어요?"],
    ["손이안", "명찰 나왔어요"],
  ] as const) {
    await page.goBack();
    await page.getByRole("heading", { level: 1, name }).waitFor();
    await page.getByRole("article").filter({ hasText: text }).waitFor();
  }

  const command = server.switches.hold({ path: "/api/v1/conversations/*/slash-commands/execute" });
  // The words behind the name become the draft of the conversation that the command opens. What is
  // typed while the command is held comes after them, parted by an empty line.
  await composer(page).fill("/dm @이하은 잘 받았어요");
  await page.keyboard.press("Enter");
  await page.keyboard.type("내일 봬요", atOnce);
  command();
  await page.getByRole("heading", { level: 1, name: "이하은" }).waitFor();
  await expect.poll(() => composer(page).inputValue()).toBe("잘 받았어요\n\n내일 봬요");
});

journey("an answer goes to nobody else, however late its conversation comes", async ({ open, server }) => {
  const page = await open("김서연", "/channels/design");
  await seeMessages(page);
  await composer(page).focus();
  const { company } = server;
  const { id: reader } = company.userNamed("haeon", "김서연");
  // The id lets the colleague write from the server's side, without a page of her own.
  const { id } = openDirect(company, company.userNamed("haeon", "권나연"), [reader], null);
  // The page does not know yet where the first message stands.
  server.switches.disturb({ path: "/api/v1/bootstrap", delayMs: 1500, times: 5 });
  server.switches.act({ person: "권나연", does: "write", conversation: id, text: "지금 통화 되세요?" });
  await page.getByRole("button", { name: "지금 통화 되세요?" }).click();
  // The line break sends the answer while the slowed bootstrap may still be under way, so it has
  // to wait for this conversation and not land in the design channel.
  await page.keyboard.type("네, 걸게요\n", atOnce);
  await page.getByRole("heading", { level: 1, name: "권나연" }).waitFor();
  await page.getByRole("article").filter({ hasText: "네, 걸게요" }).waitFor();

  // Held before the search result is clicked, so that the next words are typed while the
  // conversation is still being opened again.
  const reopen = server.switches.hold({ path: "/api/v1/direct-messages/*/visibility", method: "PUT" });
  await page.getByRole("searchbox", { name: "채널과 메시지 검색" }).fill("캠페인 예산");
  await page
    .getByRole("complementary", { name: "검색 결과" })
    .getByRole("button")
    .filter({ hasText: "지난달과 같은 금액" })
    .click();
  await page.keyboard.type("아직 그대로죠?", atOnce);
  reopen();
  await page.getByRole("heading", { level: 1, name: "조예린" }).waitFor();
  await expect.poll(() => composer(page).inputValue()).toBe("아직 그대로죠?");
});

journey(
  "an answer goes where its message stands, also in the open conversation",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    await seeMessages(page);
    const { messages = [] } = conversationsIn(server.company).get("general") ?? {};
    // A message with a root is a reply, so its notification leads into a thread and not to the
    // main composer.
    const reply = messages.find(({ rootMessageId }) => rootMessageId !== null);
    const target = `/channels/general?message=${reply?.id}&sequence=${reply?.sequence}&root=${reply?.rootMessageId}`;
    const thread = page.locator("#thread-message-input");
    await composer(page).focus();
    const replies = server.switches.hold({ path: "/api/v1/conversations/general/threads/*" });
    // The page hears of these presses soon after its first conversation can be read.
    await expect
      .poll(async () => {
        // The press is repeated until the thread field exists. Several presses may get through,
        // and they still have to end in one field.
        await pressNotification(page, target, "haeon");
        return thread.count();
      })
      .toBe(1);
    await page.keyboard.type("제가", atOnce);
    replies();
    await page.locator("[id^=thread-message-].search-target").waitFor();
    // Leaves room for a late change of focus, which would send the next words elsewhere.
    await rest(200);
    await page.keyboard.type(" 볼게요", atOnce);
    expect(await thread.inputValue()).toBe("제가 볼게요");
    await composer(page).focus();
    await pressNotification(page, target, "haeon");
    await page.keyboard.type(" 오늘요", atOnce);
    // The composer had the focus before the press. That it is empty shows that not even the first
    // key went there.
    expect([await thread.inputValue(), await composer(page).inputValue()]).toEqual([
      "제가 볼게요 오늘요",
      "",
    ]);

    // This time the target stands in the channel itself, so the words belong in the main composer
    // although a thread was open.
    await page.getByRole("searchbox", { name: "채널과 메시지 검색" }).fill("지난주 지표");
    await page
      .getByRole("complementary", { name: "검색 결과" })
      .getByRole("button", { name: /지난주 지표/ })
      .first()
      .click();
    await page.keyboard.type("확인했어요", atOnce);
    expect(await composer(page).inputValue()).toBe("확인했어요");

    // Words for what cannot be opened reach nobody else.
    await composer(page).fill("");
    // Once released, the switch of teams fails with status 500, so the conversation that the words
    // were meant for never opens.
    const refuse = server.switches.hold({ path: "/api/v1/teams/*/switch", method: "POST", status: 500 });
    await pressNotification(page, "/channels/global-general", "global");
    await page.keyboard.type("파트너만", atOnce);
    refuse();
    await page.getByRole("alert").filter({ hasText: "팀으로 이동하지 못했습니다" }).waitFor();
    await page.keyboard.type(" 아는 일인데요\n", atOnce);
    // Only what was written before the refusal is kept as a draft. The words typed after it, with
    // their Enter, are neither added nor sent.
    expect(await composer(page).inputValue()).toBe("파트너만");
  },
);

journey(
  "each search for a conversation leads its words there, however late its dialog comes",
  async ({ open }) => {
    const page = await open("김서연", "/channels/general", { serviceWorkers: "block" });
    // The hold comes before the reload, so the fresh page meets it from its start.
    const bring = await holdCode(page, "prepared");
    await page.reload();
    await seeMessages(page);
    // The second search is thought better of: the next one begins anew.
    for (const keys of ["프런트엔드\n화면은 다 됐어요", "마케팅", "디자인\n시안도 볼게요"]) {
      await page.keyboard.press("Control+k");
      await page.keyboard.type(keys);
    }
    bring();
    await page.getByRole("heading", { level: 1, name: "디자인" }).waitFor();
    await expect.poll(() => composer(page).inputValue()).toBe("시안도 볼게요");
    await page.goBack();
    await expect.poll(() => composer(page).inputValue()).toBe("화면은 다 됐어요");
  },
);

journey(
  "a question for the assistant goes to no conversation that a search still has to open",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general", { serviceWorkers: "block" });
    const bring = await holdCode(page, "prepared");
    // On a slow line the page can be read before it is connected.
    const connect = server.switches.hold({ path: "/api/v1/realtime" });
    await page.reload();
    await seeMessages(page);
    await page.keyboard.press("Control+k");
    // Enter picks the channel while the code is held, so the search still has a conversation to
    // open when the assistant is called.
    await page.keyboard.type("디자인\n");
    // Whoever had lost the line would be told by now.
    await rest(1200);
    await page.keyboard.press("Control+Alt+a");
    // The line break sends the question, and 그리고 begins the next one, which has to remain in the
    // field.
    await page.keyboard.type("연봉 협상은?\n그리고");
    connect();
    bring();
    const assistant = page.getByRole("complementary", { name: "AI 도우미" });
    await assistant.getByRole("article").getByText("연봉 협상은?").waitFor();
    await expect
      .poll(() => assistant.getByRole("textbox", { name: "질문 입력" }).inputValue())
      .toBe("그리고");
    const { messages = [] } = conversationsIn(server.company).get("design") ?? {};
    // Asked of the server's own data, because a page that merely does not show the message would
    // prove nothing.
    expect(messages.filter(({ text }) => text.includes("연봉"))).toEqual([]);
  },
);

journey("without a connection words stay where people go on writing", async ({ open }) => {
  // With service workers blocked, none can answer the script request from a cache and so get round
  // the route below.
  const page = await open("김서연", "/channels/general", { serviceWorkers: "block" });
  // The script fails for good here and is not merely late, so the dialog asked for with Control+/
  // cannot take the words.
  await page.route("**/assets/KeyboardShortcutsDialog-*.js", (route) => route.abort());
  await seeMessages(page);
  await page.context().setOffline(true);
  await composer(page).focus();
  await page.keyboard.press("Control+/");
  await page.keyboard.type("그래도 계속 씁니다", atOnce);
  await expect.poll(() => composer(page).inputValue()).toContain("그래도 계속");
  // One more key after the text has come back shows that the focus is in the composer too and not
  // only the words.
  await page.keyboard.type("!");
  await expect.poll(() => composer(page).inputValue()).toBe("그래도 계속 씁니다!");
});

journey(
  "a name typed at speed mentions its bearer, and the words behind it go with it",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    await seeMessages(page);
    await composer(page).focus();
    await page.keyboard.type("@");
    // The first list has to be there before the requests are slowed, so that Enter later meets a
    // list older than the typed name.
    await page.getByRole("option", { selected: true }).waitFor();
    server.switches.disturb({
      path: "/api/v1/conversations/general/mention-candidates",
      delayMs: 800,
      times: 20,
    });
    await page.keyboard.type("정수", atOnce);
    await page.keyboard.press("Enter");
    await page.keyboard.type("확인 부탁드려요", atOnce);
    await page.keyboard.press("Enter");
    await page.keyboard.type("고마워요", atOnce);
    const message = page.getByRole("article").filter({ hasText: "확인 부탁드려요" });
    // Only 정수 was typed, so the full name proves that Enter chose the person whom these letters
    // find and not the one selected in the old list.
    await message.getByText("@정수아", { exact: true }).waitFor();
    expect(await composer(page).inputValue()).toBe("고마워요");

    // A user name mentions as well, however it is written.
    await composer(page).fill("@MINJUN 같이 봐요");
    await page.keyboard.press("Enter");
    await page
      .getByRole("article")
      .filter({ hasText: "같이 봐요" })
      .getByRole("button", { name: "@MINJUN" })
      .waitFor();
  },
);

journey(
  "Enter takes people one by one from what the text finds, and begins when nothing is typed",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    await seeMessages(page);
    // No candidates arrive until the first name has been confirmed and the second is typed, so
    // each Enter has to stay tied to its own text.
    const people = server.switches.hold({ path: "/api/v1/direct-messages/candidates" });
    await page.keyboard.press("Control+Shift+k");
    await page.keyboard.type("박민준", atOnce);
    await page.keyboard.press("Enter");
    await page.keyboard.type("이하은", atOnce);
    people();
    await page.keyboard.press("Enter");
    const dialog = page.getByRole("dialog", { name: "다이렉트 메시지" });
    const chosen = dialog.getByRole("list", { name: "선택한 구성원" }).getByRole("listitem");
    await expect.poll(() => chosen.allInnerTexts()).toEqual(["박민준", "이하은"]);
    // The field is empty and two people are chosen, so this Enter begins the conversation, and the
    // words after it go to its composer.
    await page.keyboard.press("Enter");
    await page.keyboard.type("잠깐 시간 되세요?", atOnce);
    await dialog.waitFor({ state: "detached" });
    await expect.poll(() => composer(page).inputValue()).toBe("잠깐 시간 되세요?");
  },
);

journey("whoever ticks people with the mouse types one name after the other", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await seeMessages(page);
  await page.keyboard.press("Control+Shift+k");
  const dialog = page.getByRole("dialog", { name: "다이렉트 메시지" });
  for (const name of ["박민준", "이하은"]) {
    // Without the family name: 박민준 is looked for as 민준.
    await page.keyboard.type(name.slice(1), atOnce);
    // The click lands on a checkbox, yet the next name must reach the search field without a click
    // there and without the last name still in it.
    await dialog.getByRole("checkbox", { name }).click();
  }
  const chosen = dialog.getByRole("list", { name: "선택한 구성원" }).getByRole("listitem");
  await expect.poll(() => chosen.allInnerTexts()).toEqual(["박민준", "이하은"]);
  await dialog.getByRole("button", { name: "이하은 선택 해제" }).click();
  await page.keyboard.type("수아", atOnce);
  await dialog.getByRole("checkbox", { name: "정수아" }).waitFor();
  await dialog.getByRole("checkbox", { name: "정수아" }).click();
  await page.keyboard.press("Enter");
  await dialog.waitFor({ state: "detached" });
});

journey(
  "each Enter of a form begins the next entry, however long the last one takes",
  async ({ open, server }) => {
    const page = await open("김서연", "/admin_console/site_config/registration");
    const field = page.getByRole("textbox", { name: "초대할 이메일" });
    await field.focus();
    // An address of 17 characters takes about 1.2 s to type, so an answer that comes after 0.7 s
    // falls into the middle of the next one and must not clear it.
    server.switches.disturb({
      path: "/api/v1/admin/registration/invitations",
      method: "POST",
      delayMs: 700,
      times: 3,
    });
    for (const name of ["kim", "lee", "park"]) {
      await page.keyboard.type(`${name}@haeon.example`, atOnce);
      await page.keyboard.press("Enter");
    }
    // All three have to be listed, whatever was being typed when their answers came.
    for (const name of ["kim", "lee", "park"])
      await page.getByText(`${name}@haeon.example`, { exact: true }).waitFor();
    await expect.poll(() => field.inputValue()).toBe("");
  },
);
