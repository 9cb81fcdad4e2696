/*
 * Follows what a person types until it is sent, saved for later or given back. The journeys hold
 * answers with `server.switches.hold`, which returns the function that lets them go, or spoil them
 * with `disturb`; both are set up before the step that sends the request. A message under way
 * shows as an article with a name of its own, and the journeys wait for it to go when the next
 * step needs a settled list. Much of the typing goes to whatever has the focus, so where the focus
 * lands is tested along with the text.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey, phone } from "../support/journey";

/**
 * A locator is looked up anew at each use, so these helpers also hold after a reload or a change
 * of conversation.
 */
const composer = (page: Page) => page.getByRole("textbox", { name: "메시지 보내기" });
const message = (page: Page, text: string) => page.getByRole("article").filter({ hasText: text });
const posts = "/api/v1/channels/general/messages";

/**
 * `fill` replaces what stood in the composer. The function returns after Enter, so the message may
 * still be on its way.
 */
async function write(page: Page, text: string): Promise<void> {
  await composer(page).fill(text);
  await composer(page).press("Enter");
}

journey("messages arrive once and in order, whatever becomes of their answers", async ({ open, server }) => {
  const seoyeon = await open("김서연", "/channels/general");
  const minjun = await open("박민준", "/channels/general");
  await message(minjun, "rc.3 확인").waitFor();

  // The upload stays open until `endUpload`, which keeps the first message waiting for its file.
  const endUpload = server.switches.hold({ path: "/api/v1/channels/general/attachments", method: "POST" });
  // The click opens the file chooser, so the wait for it has to run already; hence the two
  // together.
  const [chooser] = await Promise.all([
    seoyeon.waitForEvent("filechooser"),
    seoyeon.getByRole("button", { name: "파일 첨부" }).click(),
  ]);
  await chooser.setFiles({ name: "예산안.txt", mimeType: "text/plain", buffer: Buffer.from("예산") });
  await write(seoyeon, "예산안 첨부합니다");
  // This message has no file and could go at once, but it must not overtake the one before it.
  await write(seoyeon, "두 번째 쪽을 봐 주세요");
  await seoyeon.getByText("파일 업로드 중 0/1").waitFor();

  // With the answer cut off, the sender cannot tell whether the message arrived. Trying again must
  // not make a second one.
  server.switches.disturb({ path: posts, method: "POST", cut: "answer", times: 2 });
  await write(seoyeon, "내일까지 부탁드려요");
  endUpload();
  await message(minjun, "내일까지 부탁드려요").waitFor();
  await expect.poll(() => seoyeon.getByRole("article", { name: "전송 중인 메시지" }).count()).toBe(0);
  for (const page of [seoyeon, minjun]) {
    const texts = await page.getByRole("article").allInnerTexts();
    // Takes the last three messages and reduces them to words that tell them apart. Had the last
    // one arrived twice, the result would be 두 번째 쪽, 내일까지, 내일까지 and the comparison would fail, for
    // the sender as well as for the colleague.
    const sent = texts.slice(-3).map((text) => /예산안 첨부|두 번째 쪽|내일까지/.exec(text)?.[0]);
    expect(sent).toEqual(["예산안 첨부", "두 번째 쪽", "내일까지"]);
  }
});

journey("each Enter sends what stood there, whatever the line still carries", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await message(page, "rc.3 확인").waitFor();
  // Checking the mention takes as long as the test likes, so the first message is still unsent
  // while the next is typed.
  const validate = server.switches.hold({ path: "/api/v1/conversations/general/mentions/validate" });
  await composer(page).focus();
  // Typed key by key, unlike `fill`, so that the page handles the text as it grows.
  await page.keyboard.type("@박민준 확인했나요?", { delay: 20 });
  await page.keyboard.press("Enter");
  await page.keyboard.type("고마워요", { delay: 70 });
  await page.keyboard.press("Enter");
  // The last message that can be edited is still on its way.
  await page.keyboard.press("ArrowUp");
  await page.keyboard.type("/poll 점심은 어디서?", { delay: 20 });
  // The arrow must not have opened an older message for editing, or the command would have landed
  // there.
  await expect.poll(() => composer(page).inputValue()).toBe("/poll 점심은 어디서?");
  validate();
  await message(page, "고마워요").waitFor();
  await expect.poll(() => page.getByRole("article", { name: "전송 중인 메시지" }).count()).toBe(0);
  const texts = await page.getByRole("article").allInnerTexts();
  expect(texts.slice(-2).map((text) => /확인했나요|고마워요/.exec(text)?.[0])).toEqual([
    "확인했나요",
    "고마워요",
  ]);
  // Now the command's answer is held, so the word typed after Enter comes before the dialog it is
  // meant for.
  const command = server.switches.hold({ path: "/api/v1/conversations/general/slash-commands/execute" });
  await composer(page).press("Enter");
  await page.keyboard.type("김밥", { delay: 70 });
  command();
  const poll = page.getByRole("dialog", { name: "설문조사 만들기" });
  const question = poll.getByRole("textbox", { name: "질문" });
  await expect.poll(() => question.inputValue()).toBe("점심은 어디서?");
  // What was typed during the wait must land in the first choice and not be lost or added to the
  // question.
  await expect.poll(() => poll.getByRole("textbox", { name: "선택지 1" }).inputValue()).toBe("김밥");
  // Escape makes the browser ask first, and the page stands still until that is answered. The
  // handler is therefore ready before the key is pressed. Dismissing the question keeps the poll
  // open with its text.
  const asked = page.waitForEvent("dialog").then((dialog) => dialog.dismiss());
  await page.keyboard.press("Escape");
  await asked;
  expect(await question.inputValue()).toBe("점심은 어디서?");
});

journey("what was written and not sent is there after a reload", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await message(page, "rc.3 확인").waitFor();
  server.switches.disturb({ path: posts, method: "POST", status: 500 });
  await write(page, "보내지 못한 글");
  await message(page, "보내지 못한 글").getByText("전송 실패").waitFor();
  await composer(page).fill("쓰다 만 글");
  await page.reload();
  // After the reload the unsent message and the draft share the composer, the older one first,
  // with an empty line between them.
  await expect.poll(() => composer(page).inputValue()).toBe("보내지 못한 글\n\n쓰다 만 글");

  // A tab that is closed takes no half-finished edit along.
  const editor = (tab: Page) => tab.getByRole("textbox", { name: "메시지 수정" });
  // The new tab belongs to the same browser context, so both tabs share one login and one storage.
  const tab = await page.context().newPage();
  for (const next of [tab, page]) {
    await next.goto("/channels/design");
    await message(next, "밝은 테마 최종본입니다.").waitFor();
  }
  await write(tab, "시안은 내일 봅니다");
  // Only a message that has been sent can be edited, so the arrow waits for this one to settle.
  await tab.getByRole("article", { name: "전송 중인 메시지" }).waitFor({ state: "detached" });
  await composer(tab).press("ArrowUp");
  await editor(tab).fill("시안은 모레 봅니다");
  // Playwright normally closes a page without its unload handlers. This option runs them, as when
  // a person closes the tab.
  await tab.close({ runBeforeUnload: true });
  await message(page, "시안은 내일 봅니다").waitFor();
  await composer(page).press("ArrowUp");
  // The other tab opens the same message and must find the unfinished wording, not the text that
  // was sent.
  await expect.poll(() => editor(page).inputValue()).toBe("시안은 모레 봅니다");
  await editor(page).press("Escape");

  // What was chosen before the first word is there after a look elsewhere.
  await page.getByRole("button", { name: "디자인", exact: true }).click();
  await page.getByRole("button", { name: "메시지 우선순위 · 일반" }).click();
  await page.getByRole("menuitemradio", { name: "긴급" }).click();
  await page.getByRole("button", { name: "제품 기획", exact: true }).click();
  // Another conversation still shows the ordinary priority, so the choice belongs to the one it
  // was made in, even with an empty composer.
  await page.getByRole("button", { name: "메시지 우선순위 · 일반" }).waitFor();
  await page.getByRole("button", { name: "디자인", exact: true }).click();
  await page.getByRole("button", { name: "메시지 우선순위 · 긴급" }).waitFor();
});

journey(
  "a message that was not sent goes back to where it was written, files and all",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    await message(page, "rc.3 확인").waitFor();
    const [chooser] = await Promise.all([
      page.waitForEvent("filechooser"),
      page.getByRole("button", { name: "파일 첨부" }).click(),
    ]);
    await chooser.setFiles({ name: "예산안.txt", mimeType: "text/plain", buffer: Buffer.from("예산") });
    server.switches.disturb({ path: posts, method: "POST", status: 500 });
    await write(page, "예산안입니다");
    const card = message(page, "예산안입니다");
    await card.getByRole("alert").getByText("전송 실패").waitFor();
    // One failure is to be announced once, on the message itself and not also in a notice.
    await expect.poll(() => page.getByRole("alert").count()).toBe(1);

    await composer(page).fill("오늘 중으로 봐 주세요");
    await card.getByRole("button", { name: "닫기" }).click();
    // Closing the failed message puts its text before what has been written since, so neither
    // replaces the other.
    await expect.poll(() => composer(page).inputValue()).toBe("예산안입니다\n\n오늘 중으로 봐 주세요");
    expect(await page.getByRole("alert").count()).toBe(0);
    await composer(page).press("Enter");
    // The file was not chosen again, so it can only have come back together with the text.
    await card.getByText("예산안.txt").waitFor();
    await expect.poll(() => page.getByRole("article", { name: "전송 중인 메시지" }).count()).toBe(0);

    // Whoever has gone on to another conversation hears where it was.
    server.switches.disturb({ path: posts, method: "POST", status: 500, delayMs: 1000 });
    await write(page, "회의실이 바뀌었어요");
    await page.getByRole("button", { name: "디자인", exact: true }).click();
    // The notice has to name the conversation, as the person is no longer in it.
    const notice = page.getByRole("alert").filter({ hasText: "전체 · 메시지를 보내지 못했습니다." });
    await notice.getByRole("button", { name: "열기" }).click();
    await message(page, "회의실이 바뀌었어요").getByText("전송 실패").waitFor();
  },
);

journey("a file that the server refuses is named, and the others go", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await message(page, "rc.3 확인").waitFor();
  const [chooser] = await Promise.all([
    page.waitForEvent("filechooser"),
    page.getByRole("button", { name: "파일 첨부" }).click(),
  ]);
  // In NFD a Hangul syllable is split into its letters: 넷 becomes three characters. The name is
  // looked for below in its composed form, so it has to be put together again on the way.
  const files = ["하나", "둘", "셋", "넷"].map((name) => ({
    name: `${name}.txt`.normalize("NFD"),
    mimeType: "text/plain",
    buffer: Buffer.from(name),
  }));
  await chooser.setFiles(files);
  server.switches.disturb({
    path: "/api/v1/channels/general/attachments",
    method: "POST",
    status: 415,
    message: "팀에서 허용하지 않는 파일 형식입니다.",
  });
  await write(page, "네 장 보냅니다");
  await message(page, "네 장 보냅니다").getByText("넷.txt", { exact: true }).waitFor();
  // The pattern leaves open which of the four files was refused, but asks for a name and for the
  // server's own reason.
  await page
    .getByRole("alert")
    .filter({ hasText: /업로드 실패 · .+ \/ 실패 사유: 팀에서 허용하지 않는 파일 형식입니다\./ })
    .waitFor();
  // Four files less the refused one leave three under the message.
  expect(
    await message(page, "네 장 보냅니다")
      .getByText(/\.txt$/)
      .count(),
  ).toBe(3);
});

journey("a reply that was not sent goes back to the thread's composer", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await message(page, "지난주 지표")
    .getByRole("button", { name: /개의 답글/ })
    .click();
  const thread = page.getByRole("complementary", { name: "스레드" });
  const reply = thread.locator("#thread-message-input");
  // Replies go to the same address as other messages, so the same path makes this one fail.
  server.switches.disturb({ path: posts, method: "POST", status: 500 });
  await reply.fill("터널에서 쓴 답글");
  await reply.press("Enter");
  await thread.getByText("전송 실패").waitFor();
  await thread.getByRole("article").getByRole("button", { name: "닫기" }).click();
  // The text must return to the composer of the thread, where it was written.
  await expect.poll(() => reply.inputValue()).toBe("터널에서 쓴 답글");
});

journey("what is written while an edit is being saved is the next message", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await message(page, "rc.3 확인").waitFor();
  await write(page, "회의는 세 시");
  await page.getByRole("article", { name: "전송 중인 메시지" }).waitFor({ state: "detached" });
  await composer(page).press("ArrowUp");
  const editor = page.getByRole("textbox", { name: "메시지 수정" });
  await editor.fill("회의는 네 시");
  // The star stands for the message's id. Saving is held so that there is time to type before it
  // is done.
  const save = server.switches.hold({ path: `${posts}/*`, method: "PATCH" });
  await editor.press("Enter");
  // No field is named here: the text goes wherever the focus is. It must have left the editor for
  // the composer as soon as Enter was pressed.
  await page.keyboard.type("자료도 가져와 주세요");
  save();
  await message(page, "회의는 네 시").waitFor();
  // What was typed meanwhile stays as a draft, neither lost nor added to the edited message.
  await expect.poll(() => composer(page).inputValue()).toBe("자료도 가져와 주세요");
});

journey("what follows the answer to a command is the person's own", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await message(page, "rc.3 확인").waitFor();
  await write(page, "누가 있나요?");
  await page.getByRole("article", { name: "전송 중인 메시지" }).waitFor({ state: "detached" });
  await write(page, "/who ");
  await page.getByText("자신만 볼 수 있습니다").waitFor();
  await write(page, "고마워요");
  // The name must stand in the article of this very message. The person also wrote just before the
  // command, but the answer lies between, and without a name the words could be taken for a part
  // of it.
  await message(page, "고마워요").getByText("김서연", { exact: true }).waitFor();
});

journey("nobody writes into a composer that lies under a panel", async ({ open }) => {
  // At 600 pixels the panel lies over the conversation, whose composer is in the page all the
  // same.
  const page = await open("김서연", "/notifications", { viewport: { width: 600, height: 800 } });
  const panel = page.getByRole("complementary", { name: "알림" });
  await panel.waitFor();
  await page.locator("#message-input").waitFor();
  // Nothing was clicked, so the keys go where opening the page has put the focus. That must be
  // inside the panel, and the composer must stay empty.
  await page.keyboard.type("어디에 쓰는 걸까");
  await page.keyboard.press("Enter");
  expect(await page.locator("#message-input").inputValue()).toBe("");
  expect(await panel.evaluate((element) => element.contains(document.activeElement))).toBe(true);
  await panel.getByRole("button", { name: "닫기" }).click();
  await composer(page).fill("여기에 씁니다");

  await page.getByRole("button", { name: "채널 목록 열기" }).click();
  await page.keyboard.type("여기는 아닙니다");
  await page.keyboard.press("Escape");
  // The list of channels covers the composer as well, so the words typed over it must not be added
  // to the draft.
  await expect.poll(() => composer(page).inputValue()).toBe("여기에 씁니다");
  await page.getByRole("button", { name: "채널 목록 열기", expanded: false }).waitFor();
});

journey("a phone opens a conversation without its keyboard", async ({ open }) => {
  const page = await open("김서연", "/channels/general", phone);
  await message(page, "rc.3 확인").waitFor();
  // The body is the active element when no field has the focus, and without a focused field the
  // phone shows no keyboard.
  expect(await page.evaluate(() => document.activeElement?.tagName)).toBe("BODY");
});

journey("a quick answer from another window takes no half-written words along", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  const other = await page.context().newPage();
  await other.goto("/channels/general");
  await message(page, "rc.3 확인").waitFor();
  await composer(page).fill("길게 쓰던 글");
  // Returns a function for `expect.poll` to call again and again. It searches all stored values of
  // the shared storage, so it does not depend on the key a draft is kept under.
  const isStored = (text: string) => () =>
    other.evaluate((part) => Object.values(localStorage).join().includes(part), text);
  // The long draft must be stored before the second window writes, or the two would not meet
  // there.
  await expect.poll(isStored("길게 쓰던 글")).toBe(true);
  await composer(other).fill("짧은 답");
  await expect.poll(isStored("짧은 답")).toBe(true);
  await composer(other).press("Enter");
  await message(page, "짧은 답").waitFor();
  // Sending clears the short draft, and the long one from the first window must outlive that. The
  // reload then shows that it can still be restored.
  await expect.poll(isStored("길게 쓰던 글")).toBe(true);
  await page.reload();
  await expect.poll(() => composer(page).inputValue()).toBe("길게 쓰던 글");
});
