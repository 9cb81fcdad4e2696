/*
 * Drives journeys through what people do with a message in a conversation: react, reply, forward,
 * delete, vote, and see who has read it. A journey opens pages as one or more people, acts through
 * roles and Korean names as a user would, and waits for the outcome there or on a colleague's
 * page. `server.switches.act` lets somebody act without a page. `server.switches.hold` keeps a
 * request back until the function it returns is called, so the order hold, press, type, release is
 * what many steps depend on. Much text goes through the page's keyboard and lands wherever the
 * focus is, so a lost focus shows as missing words.
 */
import { setTimeout as rest } from "node:timers/promises";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { actOn } from "../support/act-on";
import { scrollByHand } from "../support/hands";
import { journey, phone } from "../support/journey";
import { listTold } from "../support/list-told";
import { pressAsItMoves } from "../support/press-as-it-moves";

/**
 * The filter takes any article that contains the text, and the locator looks it up anew at each
 * use. The text must therefore fit one article only, or an action on it fails for having two
 * targets.
 */
const message = (page: Page, text: string) => page.getByRole("article").filter({ hasText: text });
/**
 * A name given as a string matches in part. "👍" alone finds the button whatever its count, while
 * "👍 · 같은 반응 추가 · 1" also pins whose reaction it is and how many there are.
 */
const reaction = (page: Page, text: string, emoji: string) =>
  message(page, text).getByRole("group", { name: "메시지 반응" }).getByRole("button", { name: emoji });

async function act(page: Page, text: string, action: string): Promise<void> {
  await actOn(message(page, text), action);
}

// Both pages stay open in the same channel and are never reloaded, so what one does has to reach
// the other live.
journey("colleagues react with any emoji, and see who did", async ({ open, server }) => {
  const seoyeon = await open("김서연", "/channels/general");
  const minjun = await open("박민준", "/channels/general");
  await act(seoyeon, "rc.3 확인", "좋아요 반응");
  // The button's name changes with the reader: the colleague is offered to add the same reaction
  // at count 1, and after his press the first page offers to remove one's own at count 2.
  await reaction(minjun, "rc.3 확인", "👍 · 같은 반응 추가 · 1").click();
  await reaction(seoyeon, "rc.3 확인", "👍 · 내 반응 삭제 · 2").hover();
  await seoyeon.getByRole("tooltip", { name: "김서연, 박민준" }).waitFor();

  // What a colleague has just added to the emoji is there, too.
  const added = await seoyeon.request.post("/api/v1/custom-emojis", {
    data: Buffer.from("png"),
    headers: { "x-emoji-name": "shipit", "x-file-content-type": "image/png" },
  });
  // The body of the answer is the message of the assertion, so a refused upload says why.
  expect(added.ok(), await added.text()).toBe(true);
  await act(minjun, "rc.3 확인", "반응 추가");
  await minjun.getByRole("dialog", { name: "이모지 선택" }).waitFor();
  await minjun.getByRole("option", { name: ":shipit:" }).waitFor();
  await minjun.keyboard.type("로켓");
  // Enter takes whichever option is selected, so the search has to settle on the rocket first.
  // Nothing clicks into a search field either: the picker must take the typing as it opens.
  await minjun.getByRole("option", { name: "로켓", selected: true }).waitFor();
  await minjun.keyboard.press("Enter");
  await reaction(seoyeon, "rc.3 확인", "🚀 · 같은 반응 추가 · 1").waitFor();

  // The same action a second time takes the reaction back. The count falls from 2 to 1, and the
  // colleague's own removal below brings it to none.
  await act(seoyeon, "rc.3 확인", "좋아요 반응");
  await reaction(minjun, "rc.3 확인", "👍 · 내 반응 삭제 · 1").click();
  // `count()` answers at once without waiting, so it is asked repeatedly until the removal has
  // arrived. At zero the button itself is gone.
  await expect.poll(() => reaction(seoyeon, "rc.3 확인", "👍").count()).toBe(0);

  // Nobody waits for one of the team's own emoji before they add or remove the next.
  await act(seoyeon, "rc.3 확인", "반응 추가");
  await seoyeon.getByRole("button", { name: "커스텀 이모지 관리" }).click();
  const own = seoyeon.getByRole("dialog", { name: "커스텀 이모지" });
  const names = ["party", "parrot"];
  // Held before the first file is chosen, so that the second emoji is named and entered while the
  // first is still unanswered.
  const create = server.switches.hold({ path: "/api/v1/custom-emojis", method: "POST" });
  for (const name of names) {
    const file = { name: `${name}.png`, mimeType: "image/png", buffer: Buffer.from("png") };
    await own.locator("input[type=file]").setInputFiles(file);
    // No field is clicked before this: choosing a file must leave the focus where the name is
    // written, for the second file as well as the first.
    await seoyeon.keyboard.type(name);
    await seoyeon.keyboard.press("Enter");
  }
  create();
  for (const name of names) await own.getByText(`:${name}:`).waitFor();
  const remove = server.switches.hold({ path: "/api/v1/custom-emojis/*", method: "DELETE" });
  // Both are pressed while no deletion has been answered, so the first must not block the button
  // of the second.
  for (const name of names) await own.getByRole("button", { name: `${name} 삭제` }).click();
  remove();
  for (const name of names) await own.getByText(`:${name}:`).waitFor({ state: "detached" });
});

journey("the sections of the emoji lead on by keyboard", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await act(page, "rc.3 확인", "반응 추가");
  const picker = page.getByRole("dialog", { name: "이모지 선택" });
  await picker.getByRole("option").first().waitFor();
  // Counted from zero, this is the fourth tab. `press` focuses it and sends the key, so no pointer
  // is involved.
  await picker.locator(".message-emoji-picker-tabs button").nth(3).press("Enter");
  const selected = picker.getByRole("option", { selected: true });
  await selected.waitFor();
  // `selected` is looked up again at each use, so the id is kept here to tell the option chosen
  // now from the one after the arrow key.
  const first = await selected.getAttribute("id");
  await page.keyboard.press("ArrowRight");
  await expect.poll(() => selected.getAttribute("id")).not.toBe(first);
});

// The sentence is typed in pieces between the actions, without going back to the field. "저는", "
// 내일", " 오후에", " 시간이" and " 됩니다" must come out as one message, so any action that keeps the focus
// loses a piece and the message is not found.
journey(
  "whatever one does with a message in the middle of a sentence, the sentence goes on",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    const field = page.locator("#message-input");
    const text = "rc.3 확인";
    await message(page, text).waitFor();
    await field.focus();
    await page.keyboard.type("저는");
    await act(page, text, "좋아요 반응");
    await page.keyboard.type(" 내일");
    await reaction(page, text, "👍").click();
    await page.keyboard.type(" 오후에");
    await act(page, text, "반응 추가");
    // This word belongs to the picker. If it went to the composer, the sentence sent below would
    // contain it and not match.
    await page.keyboard.type("로켓");
    await page.getByRole("option", { name: "로켓", selected: true }).waitFor();
    await page.keyboard.press("Enter");
    // The next piece waits until the picker is gone, or it could still end up in there.
    await page.getByRole("dialog", { name: "이모지 선택" }).waitFor({ state: "detached" });
    await page.keyboard.type(" 시간이");
    await act(page, text, "더보기");
    await page.getByRole("menu", { name: "더보기" }).waitFor();
    await page.keyboard.press("Escape");
    // The line break is typed as the Enter key, which sends the message.
    await page.keyboard.type(" 됩니다\n");
    const sent = message(page, "저는 내일 오후에 시간이 됩니다");
    // While it is being sent the message stands there as a provisional article; the deletion
    // starts from the one that replaces it.
    await page.getByRole("article", { name: "전송 중인 메시지" }).waitFor({ state: "detached" });
    await act(page, "저는 내일 오후에 시간이 됩니다", "더보기");
    await page.getByRole("menuitem", { name: "메시지 삭제" }).click();
    // Held before the confirmation is pressed, so the next words are typed while the deletion is
    // on its way.
    const remove = server.switches.hold({ path: "/api/v1/channels/general/messages/*", method: "DELETE" });
    await page.getByRole("dialog", { name: "메시지 삭제" }).getByRole("button", { name: "삭제" }).click();
    // Enter comes first, in an empty composer. It must leave neither a message nor a blank line,
    // since the value is later compared with exactly "모레가 낫겠어요".
    await page.keyboard.type("\n모레가");
    remove();
    await sent.waitFor({ state: "detached" });
    // Typed after the message has left the page, when a focus that had stayed on it would be lost.
    await page.keyboard.type(" 낫겠어요");
    await expect.poll(() => field.inputValue()).toBe("모레가 낫겠어요");

    await act(page, text, "더보기");
    // A shortcut of the open menu. The letter must not reach the composer, whose text is compared
    // in full below.
    await page.keyboard.press("f");
    const forwarding = page.getByRole("dialog", { name: "메시지 전달" });
    await forwarding.waitFor();
    await page.keyboard.type("디자인");
    // Forwarding posts to the channel it goes to, hence `design` in the path although the page
    // shows `general`.
    const forward = server.switches.hold({ path: "/api/v1/channels/design/messages", method: "POST" });
    await page.keyboard.press("Enter");
    // The request is still held, so the composer must have the focus before the server has agreed
    // to anything.
    await page.keyboard.type(", 디자인에도");
    forward();
    await forwarding.waitFor({ state: "detached" });
    await page.keyboard.type(" 알렸어요");
    await expect.poll(() => field.inputValue()).toBe("모레가 낫겠어요, 디자인에도 알렸어요");

    // The second press finds the thread open.
    const answered = page.locator(".message-list").getByRole("article").filter({ hasText: text });
    // Both rounds have to leave the cursor at the end of the thread's field, so that "네," and "
    // 좋아요" join up.
    for (const word of ["네,", " 좋아요"]) {
      // Only the article in the main list is meant. With the thread open, the same text may stand
      // there as well, and a search of the whole page would find two.
      await actOn(answered, "답글");
      await page.keyboard.type(word);
    }
    expect(await page.locator("#thread-message-input").inputValue()).toBe("네, 좋아요");
  },
);

journey(
  "whatever else one presses in the middle of a sentence, the sentence goes on",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    const field = page.locator("#message-input");
    await message(page, "rc.3 확인").waitFor();
    await field.fill("@channel 오늘 3시에 봬요");
    await page.keyboard.press("Enter");
    // A message to the whole channel asks for confirmation first. The button pressed for it goes
    // away, and the next words must still reach the composer.
    await page.getByRole("button", { name: "확인하고 전송" }).click();
    await page.keyboard.type("자료는");
    // The wait for the chooser starts before the click, as the event could otherwise pass unheard.
    // No file is picked, and the sentence goes on.
    await Promise.all([
      page.waitForEvent("filechooser"),
      page.getByRole("button", { name: "파일 첨부" }).click(),
    ]);
    await page.keyboard.type(" 여기");
    const text = "https://pellora.test/plan";
    server.switches.act({ person: "박민준", does: "write", conversation: "general", text });
    // Set on the context because the link opens in another page, which a route on this page would
    // not cover. The empty answer keeps the test off the network.
    await page.context().route(`${text}**`, (route) => route.fulfill({ body: "" }));
    const [opened] = await Promise.all([
      page.waitForEvent("popup"),
      message(page, text).getByRole("link", { name: text }).click(),
    ]);
    await opened.close();
    await page.keyboard.type(" 있어요");
    await expect.poll(() => field.inputValue()).toBe("자료는 여기 있어요");

    const posts = "/api/v1/channels/general/messages";
    // Once released, the request fails with 500. By then another channel is open and half a
    // sentence stands in its composer.
    const refuse = server.switches.hold({ path: posts, method: "POST", status: 500 });
    await page.keyboard.press("Enter");
    await page.getByRole("button", { name: "디자인", exact: true }).click();
    await page.keyboard.type("안녕하세요");
    refuse();
    // The notice names the conversation it is about, since the reader has moved on to another.
    // Closing it must give the focus back, so that " 여러분" follows "안녕하세요".
    const notice = page.getByRole("alert").filter({ hasText: "전체 · 메시지를 보내지 못했습니다." });
    await notice.getByRole("button", { name: "닫기" }).click();
    await page.keyboard.type(" 여러분");
    await expect.poll(() => field.inputValue()).toBe("안녕하세요 여러분");
  },
);

journey("a reply is for the message that was under the hand", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  const field = page.locator("#thread-message-input");
  const answered = page.locator(".message-list").getByRole("article").filter({ hasText: "저요! 12시에" });
  // Gives the point to press in the window's coordinates, so the scrolling has to come before the
  // measuring. The hover brings the bar out, as without it the button has no box to measure.
  const findPlace = async () => {
    await answered.evaluate(scrollByHand);
    await answered.hover();
    const box = await answered.getByRole("button", { name: "답글", exact: true }).boundingBox();
    if (!box) throw new Error("There is no such button");
    // The middle across and four fifths down, in whole pixels. A button at x 400 and y 200, 32
    // wide and 30 high, gives 416 and 224.
    return [Math.round(box.x + box.width / 2), Math.round(box.y + box.height * 0.8)] as const;
  };
  // Its place is known, and the bar comes out only where the hand is.
  const place = await findPlace();
  // First the hand leaves the message, so that the bar has to come out anew on the way back.
  await page.mouse.move(place[0], 10);
  await page.mouse.move(...place);
  // Pressed by raw mouse events, as a locator's click would wait for the button and scroll to it,
  // which no hand does.
  await page.mouse.down();
  await page.mouse.up();
  await page.keyboard.type("저도");
  await expect.poll(() => field.inputValue()).toBe("저도");

  await page.keyboard.press("Escape");
  // The thread closes with "저도" unsent in its field. That draft tells below which thread has been
  // opened.
  await field.waitFor({ state: "detached" });
  const [x, y] = await findPlace();
  await page.mouse.move(x, y);
  await rest(500);
  await pressAsItMoves(page, x, y);
  // The new message arrives straight after the press, before the thread is awaited, when the list
  // may move under the hand.
  server.switches.act({ person: "박민준", does: "write", conversation: "general", text: "잠깐 볼까요?" });
  await field.waitFor();
  await page.keyboard.type(" 갈게요");
  // The draft was written under the first message, so finding it continued shows that the press
  // opened the thread of that message and not of a neighbour.
  await expect.poll(() => field.inputValue()).toBe("저도 갈게요");
});

/** The minute of the day that a time in Korean names. */
function minuteOf(text: string): number {
  // A text without such a time leaves the parts undefined. The result is then NaN, which is not
  // less than anything, so the test fails rather than passes.
  const [, half, hour, minute] = /(오전|오후) (\d+):(\d+)/.exec(text) ?? [];
  // The remainder turns hour 12 into 0 before the half of the day is added: 오전 12:05 is 5, 오후
  // 12:05 is 725 and 오후 3:07 is 907.
  return ((Number(hour) % 12) + (half === "오후" ? 12 : 0)) * 60 + Number(minute);
}

journey("whoever travels sees that a message was read after it was written", async ({ open, server }) => {
  // The browser's time zone is set apart from Korea's, so a time shown in the wrong zone differs
  // from the other by hours.
  const page = await open("김서연", "/channels/design", { timezoneId: "Europe/Stockholm" });
  const text = "스톡홀름에서 보냅니다";
  await page.locator("#message-input").fill(text);
  await page.keyboard.press("Enter");
  await act(page, text, "더보기");
  server.switches.act({ person: "박민준", does: "read", conversation: "design" });
  await page.getByRole("menuitem", { name: "읽음 정보" }).click();
  const read = await page
    .getByRole("dialog", { name: "읽음 정보" })
    .getByText(/오[전후] \d/)
    .innerText();
  const written = await message(page, text).locator("time").innerText();
  // The day is added so that midnight may fall between the two: written at 1439 and read at 1
  // gives 2. Read one minute before it was written gives 1439 and fails, as does a difference of
  // whole hours.
  expect((minuteOf(read) - minuteOf(written) + 1440) % 1440).toBeLessThan(10);
});

// The asker's page runs on the keyboard throughout, while the colleague's page shows what the
// others get to see.
journey("a question is asked, answered by two and closed, all by keyboard", async ({ open, server }) => {
  const seoyeon = await open("김서연", "/channels/general");
  const minjun = await open("박민준", "/channels/general");
  await message(minjun, "rc.3 확인").waitFor();
  await seoyeon.getByRole("textbox", { name: "메시지 보내기" }).fill("/poll");
  await seoyeon.getByRole("option", { name: "/poll" }).waitFor();
  await seoyeon.keyboard.press("Enter");
  await seoyeon.keyboard.type("점심은 어디서");
  await seoyeon.keyboard.press("Enter");
  await seoyeon.getByRole("dialog", { name: "설문조사 만들기" }).waitFor();
  // What was written after the command is already the start of the question, and the cursor stands
  // behind it. Together they give "점심은 어디서 먹을까요?", the name by which the poll is found below.
  await seoyeon.keyboard.type(" 먹을까요?");
  await seoyeon.keyboard.press("Tab");
  for (const answer of ["1층 식당", "새로 생긴 국숫집", "도시락"]) {
    await seoyeon.keyboard.type(answer);
    // Enter leads on to the field for the next answer, as nothing else is pressed in between.
    await seoyeon.keyboard.press("Enter");
  }
  const post = server.switches.hold({ path: "/api/v1/conversations/general/polls", method: "POST" });
  await seoyeon.getByRole("button", { name: "설문 게시" }).press("Enter");
  // Typed while the poll is still being posted. These words must be in the composer when the rest
  // follows, neither lost nor doubled.
  await seoyeon.keyboard.type("11시까지 ");
  post();
  // With `:focus` in the selector, the wait is for the cursor to be in the field and not merely
  // for the field.
  await seoyeon.locator("#message-input:focus").waitFor();
  await seoyeon.keyboard.type("골라 주세요");
  expect(await seoyeon.locator("#message-input").inputValue()).toBe("11시까지 골라 주세요");

  const pollOf = (page: Page) => page.getByRole("group", { name: "점심은 어디서 먹을까요?" });
  // Returns only when the voter's own page offers to change the answer, so what follows can count
  // on the vote being shown there.
  const vote = async (page: Page, answer: string) => {
    await pollOf(page).getByRole("button", { name: answer }).press("Enter");
    await pollOf(page).getByRole("button", { name: "응답하기" }).press("Enter");
    await pollOf(page).getByRole("button", { name: "응답 변경" }).waitFor();
  };
  await pollOf(minjun).waitFor();
  // The list must match in length and order. So no empty fourth answer got in, and the colleague
  // has no button for closing the poll.
  expect(await pollOf(minjun).getByRole("button").allInnerTexts()).toEqual([
    expect.stringMatching(/^1층 식당\s/),
    expect.stringMatching(/^새로 생긴 국숫집\s/),
    expect.stringMatching(/^도시락\s/),
    "응답하기",
  ]);
  // Nothing moves under the hand of whoever is about to choose.
  const lastAnswer = () => pollOf(seoyeon).getByRole("button", { name: "도시락" }).boundingBox();
  // The whole box is compared, place and size. The voter's name is awaited before the second
  // measuring, or it could be taken before anything had changed.
  const before = await lastAnswer();
  await vote(minjun, "국숫집");
  await expect.poll(() => listTold(minjun)).toContain("응답을 저장했습니다.");
  await pollOf(seoyeon).getByText("박민준").waitFor();
  expect(await lastAnswer()).toEqual(before);
  // Whoever thinks better of it while their vote is on its way chooses anew at once.
  const voted = server.switches.hold({ path: "/api/v1/conversations/general/polls/*/vote" });
  await pollOf(seoyeon).getByRole("button", { name: "도시락" }).press("Enter");
  await pollOf(seoyeon).getByRole("button", { name: "응답하기" }).press("Enter");
  // Another answer is chosen while the vote for the lunch box is held. Releasing that vote must
  // not undo the new choice, which is then sent as a change.
  await pollOf(seoyeon).getByRole("button", { name: "국숫집" }).press("Enter");
  voted();
  await pollOf(seoyeon).getByRole("button", { name: "응답 변경" }).press("Enter");
  // Both votes stand with the noodle place. Had the earlier choice won, it would have only one
  // vote of two.
  await pollOf(minjun).getByText("2표 · 100%").waitFor();
  await pollOf(minjun).getByText("박민준, 김서연").waitFor();

  // What ends it for everybody stands apart from what one answers with.
  const end = pollOf(seoyeon).getByRole("button", { name: "마감", exact: true });
  const firstAnswer = await pollOf(seoyeon).getByRole("button", { name: "1층 식당" }).boundingBox();
  const endBox = await end.boundingBox();
  // From the lower edge of the closing button to the upper edge of the first answer. A button at
  // 100 with a height of 32 and an answer at 160 lie 28 apart, which is enough.
  expect((firstAnswer?.y ?? 0) - ((endBox?.y ?? 0) + (endBox?.height ?? 0))).toBeGreaterThan(20);
  await end.press("Enter");
  await pollOf(minjun).getByText("마감", { exact: true }).waitFor();
  await expect.poll(() => pollOf(minjun).getByRole("button", { name: "도시락" }).isDisabled()).toBe(true);
});

journey(
  "a forwarded message notifies nobody again and leads back to where it stood",
  async ({ open, server }) => {
    const seoyeon = await open("김서연", "/channels/general");
    await message(seoyeon, "rc.3 확인").waitFor();
    await seoyeon.getByRole("textbox", { name: "메시지 보내기" }).fill("자료는 @박민준 님께 있어요");
    await seoyeon.keyboard.press("Escape");
    await seoyeon.keyboard.press("Enter");
    await act(seoyeon, "자료는", "더보기");
    await seoyeon.keyboard.press("f");
    await seoyeon.getByRole("dialog", { name: "메시지 전달" }).waitFor();
    await seoyeon.keyboard.type("디자인");
    await seoyeon.keyboard.press("Enter");
    await seoyeon.getByText("디자인에 메시지를 전달했습니다.").waitFor();

    const haeun = await open("이하은", "/channels/design");
    const forwarded = message(haeun, "자료는 @박민준 님께 있어요");
    await forwarded.waitFor();
    // In the forwarded copy the mention is mere text and no button. The copy is awaited first,
    // because `count()` would also give 0 for a message that has not come yet.
    expect(await forwarded.getByRole("button", { name: "@박민준" }).count()).toBe(0);
    const [source] = await Promise.all([
      haeun.waitForEvent("popup"),
      forwarded.getByRole("link", { name: "원본 메시지 보기" }).click(),
    ]);
    await source.getByText("검색 결과 위치").waitFor();
    await message(source, "자료는").waitFor();

    // What she takes back on her phone while the laptop has no connection goes no further from there.
    await act(seoyeon, "자료는", "더보기");
    await seoyeon.keyboard.press("f");
    await seoyeon.getByRole("dialog", { name: "메시지 전달" }).waitFor();
    // The dialog is open before the connection goes, so the page has to find out about the
    // deletion when it returns and act on a choice already begun.
    await seoyeon.context().setOffline(true);
    // The page must have noticed the loss before the message is deleted. `first()` is there
    // because the words may stand in more than one place.
    await seoyeon.getByText("재연결 중").first().waitFor();
    server.switches.act({ person: "김서연", does: "delete", conversation: "general" });
    await seoyeon.context().setOffline(false);
    await seoyeon.getByText("그동안 삭제된 메시지는 전달할 수 없습니다.").waitFor();
  },
);

journey("on a phone the touched message is marked, and its actions cover none", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general", phone);
  const bar = page.getByRole("toolbar", { name: "메시지 작업" });
  // Within this journey the name stands for one located message and hides the function of the same
  // name above.
  const message = page.getByRole("article").filter({ hasText: "rc.3 확인" });
  // High on the line, where the author's name is near.
  await message.getByText("rc.3 확인").tap({ position: { x: 16, y: 3 } });
  // Screen readers are led there, past all later messages.
  await bar.getByRole("button", { name: "좋아요 반응" }).and(page.locator(":focus")).waitFor();
  // Runs in the browser, on the row it is given. The touched message is compared with an untouched
  // one, so no particular colour is fixed here.
  const background = (row: Element) => getComputedStyle(row).backgroundColor;
  expect(await message.evaluate(background)).not.toBe(
    await page.getByRole("article").filter({ hasText: "저요! 12시에" }).evaluate(background),
  );
  const [list, actions] = await Promise.all([
    page.locator(".message-scroll").boundingBox(),
    bar.boundingBox(),
  ]);
  // The bar begins where the list ends or lower: a list at 56 with a height of 600 asks for 656 at
  // least. A missing bar has no `y` and fails.
  expect(actions?.y).toBeGreaterThanOrEqual((list?.y ?? 0) + (list?.height ?? 0));

  await bar.getByRole("button", { name: "좋아요 반응" }).tap();
  await message.getByRole("button", { name: /^👍/ }).waitFor();
  await bar.waitFor({ state: "detached" });

  await message.getByText("rc.3 확인").tap({ position: { x: 16, y: 3 } });
  await bar.waitFor();
  // News from elsewhere does not come under the finger.
  const conversation = "dm-seoyeon-minjun";
  server.switches.act({ person: "박민준", does: "write", conversation, text: "잠깐 볼까요?" });
  const news = await page.getByRole("button", { name: /잠깐 볼까요/ }).boundingBox();
  // The lower edge of the news may touch the upper edge of the bar but not pass it.
  expect((news?.y ?? 0) + (news?.height ?? 0)).toBeLessThanOrEqual((await bar.boundingBox())?.y ?? 0);
  await bar.getByRole("button", { name: "더보기" }).tap();
  const menu = page.getByRole("menu", { name: "더보기" });
  await menu.waitFor();
  const beside = page.getByRole("button", { name: "채널 정보" });
  // The tap lands on a real button while the menu is open. It may close the menu but not press the
  // button as well, so the channel's panel must not be there afterwards.
  await beside.tap();
  await menu.waitFor({ state: "detached" });
  expect(await page.getByRole("complementary", { name: "채널 정보" }).count(), "what lay beside").toBe(0);

  await message.getByText("rc.3 확인").tap({ position: { x: 16, y: 3 } });
  await bar.waitFor();
  // Scrolling away from the touched message puts the bar away without any action.
  await page.locator(".message-scroll").evaluate((element) => element.scrollTo({ top: 0 }));
  await bar.waitFor({ state: "detached" });

  // Whatever else comes, the message stays with its actions; then the list goes on to the latest one.
  const colleague = { person: "박민준", conversation: "general" };
  server.switches.act({ ...colleague, does: "write", text: "누가 열쇠 갖고 계세요?" });
  const question = page.getByRole("article").filter({ hasText: "누가 열쇠 갖고 계세요?" });
  await question.getByText("누가 열쇠 갖고 계세요?").tap();
  await bar.waitFor();
  // Fifteen messages, enough to push the question along. Only the last has words of its own, so
  // that one locator can wait for it.
  const others = [...Array.from({ length: 14 }, () => "저는 없어요"), "제가 갖고 있어요"];
  for (const text of others) server.switches.act({ ...colleague, does: "write", text });
  const latest = page.getByRole("article").getByText("제가 갖고 있어요");
  await latest.waitFor();
  // The bar must still belong to the question after all fifteen have come, which the reaction
  // below it proves.
  await bar.getByRole("button", { name: "좋아요 반응" }).tap();
  await question.getByRole("button", { name: /^👍/ }).waitFor();
  await expect.poll(async () => (await latest.boundingBox())?.y).toBeLessThan(phone.viewport.height);

  // What its author takes back meanwhile can be neither pinned nor announced any more.
  server.switches.act({ ...colleague, does: "write", text: "회의는 취소됐어요" });
  await page.getByRole("article").getByText("회의는 취소됐어요").tap();
  await bar.getByRole("button", { name: "더보기" }).tap();
  await menu.waitFor();
  server.switches.act({ ...colleague, does: "delete" });
  // Nobody touches the screen here: the deletion alone has to close the menu first opened from the
  // bar, and the bar with it.
  await menu.waitFor({ state: "detached" });
  await bar.waitFor({ state: "detached" });
});

journey("a keyboard beside a touch screen reaches what can be done with a message", async ({ open }) => {
  const page = await open("김서연", "/channels/general", phone);
  const message = page.getByRole("article").filter({ hasText: "rc.3 확인" });
  // True only for the article itself, not for a button inside it.
  const hasFocus = () => message.evaluate((element) => element === document.activeElement);
  // Only what is in sight can be reached, and that is found out after the first drawing.
  await expect
    .poll(async () => {
      // The author's button lies inside the message, so one step back from it should reach the
      // article. Both steps are repeated in each round, as an early one may have gone elsewhere.
      await message.getByRole("button", { name: "정수아", exact: true }).focus();
      await page.keyboard.press("Shift+Tab");
      return hasFocus();
    })
    .toBe(true);
  const bar = message.getByRole("toolbar", { name: "메시지 작업" });
  await bar.waitFor();
  // Waiting for the bar does not settle this, since Playwright also counts an element with opacity
  // 0 as visible.
  expect(await bar.evaluate((element) => getComputedStyle(element).opacity)).toBe("1");

  const like = bar.getByRole("button", { name: "좋아요 반응" });
  await like.focus();
  // The bar goes as it is left, and keeps nobody at its message.
  await page.keyboard.press("Tab");
  await bar.waitFor({ state: "detached" });
  // `contains` is true for the element itself too, so neither the message nor anything in it may
  // hold the focus.
  expect(await message.evaluate((element) => element.contains(document.activeElement))).toBe(false);
  await page.keyboard.press("Shift+Tab");
  await like.focus();
  // Moves to the last button of the bar, which opens the menu.
  await page.keyboard.press("End");
  await page.keyboard.press("Enter");
  const menu = page.getByRole("menu", { name: "더보기" });
  await menu.waitFor();
  await page.keyboard.press("Escape");
  await menu.waitFor({ state: "detached" });
  // The focus returns to the message and not to the button that opened the menu.
  await expect.poll(hasFocus).toBe(true);
});
