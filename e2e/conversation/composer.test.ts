/*
 * Tests how the composer takes text and files: syllables from an input method, words typed while a
 * request is pending, pasted and formatted text, and dropped files. What is written is read back
 * as the field's whole value, so a syllable lost, doubled or left over shows at once. Held
 * requests give the typing time to overtake the server. In the journey about undoing, one text is
 * the base to which Control+z has to return after each change.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { startInputMethod } from "../support/input-method";
import { journey } from "../support/journey";

const composer = (page: Page) => page.getByRole("textbox", { name: "메시지 보내기" });
const message = (page: Page, text: string) => page.getByRole("article").filter({ hasText: text });

journey("Korean goes out whole and once, by the key and by the button", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await message(page, "rc.3 확인").waitFor();
  const { compose, finish, pressEnter } = await startInputMethod(page);

  await composer(page).focus();
  // Three stages of one syllable, each taking the place of the one before. The field must end with
  // "퇴" and not with "ㅌ토퇴".
  for (const syllable of ["ㅌ", "토", "퇴"]) await compose(syllable);
  // Pressed in the middle of a syllable, Enter belongs to the input method, so the text must stay
  // in the field and not be sent.
  await pressEnter();
  await expect.poll(() => composer(page).inputValue()).toBe("퇴");
  await finish("퇴");
  for (const syllable of ["ㄱ", "그", "근"]) await compose(syllable);
  await finish("근");
  await page.keyboard.press("Enter");
  await page.getByText("퇴근", { exact: true }).waitFor();

  await finish("산");
  await compose("책");
  // The button is pressed with "책" unfinished. The message must have both syllables, and the field
  // must not get the last one back.
  await page.getByRole("button", { name: "보내기", exact: true }).click();
  await page.getByText("산책", { exact: true }).waitFor();
  expect(await composer(page).inputValue()).toBe("");
  await compose("밥");
  await finish("밥");
  await expect.poll(() => composer(page).inputValue()).toBe("밥");

  await page.keyboard.type(" @");
  await compose("박");
  await page.getByRole("option", { name: "박민준" }).click();
  // The option replaces what was typed after the sign, including the syllable still being
  // composed, and adds a space.
  await expect.poll(() => composer(page).inputValue()).toBe("밥 @박민준 ");

  // Whoever writes on while the mention is looked up keeps that, and only that, in the middle of a syllable.
  const validate = server.switches.hold({ path: "/api/v1/conversations/general/mentions/validate" });
  await page.keyboard.press("Enter");
  for (const syllable of ["ㄱ", "그"]) await compose(syllable);
  validate();
  await message(page, "밥 @박민준").waitFor();
  // Sending empties the field while "그" is being composed. The syllable has to survive that and
  // grow into "금", with nothing of the sent text beside it.
  await compose("금");
  await finish("금");
  await expect.poll(() => composer(page).inputValue()).toBe("금");
});

journey(
  "a thread that is slow to come takes no word from the conversation's composer",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    const sendThread = server.switches.hold({ path: "/api/v1/conversations/general/threads/*" });
    await message(page, "지난주 지표")
      .getByRole("button", { name: /개의 답글/ })
      .click();
    // The cursor is put here before the thread arrives. When its field appears it must leave the
    // focus alone.
    await page.locator("#message-input").focus();
    sendThread();
    await page.locator("#thread-message-input").waitFor();
    await page.keyboard.type("이 말은 모두에게 합니다");
    await expect.poll(() => page.locator("#message-input").inputValue()).toBe("이 말은 모두에게 합니다");

    // Nor does the composer of a channel that opens again while somebody searches.
    await page.request.post("/api/v1/channels/general/archive");
    // Archiving removes the field altogether, so the one that returns is new and could claim the
    // focus.
    await page.locator("#message-input").waitFor({ state: "detached" });
    const search = page.getByRole("searchbox", { name: "채널과 메시지 검색" });
    await search.focus();
    await page.request.post("/api/v1/channels/general/restore");
    // Typing earlier would prove nothing, as the composer would not yet be there to take the
    // words.
    await page.locator("#message-input").waitFor();
    await page.keyboard.type("지표");
    await expect.poll(() => search.inputValue()).toBe("지표");
  },
);

journey("each change that the composer makes to a text is one step back", async ({ open }) => {
  const page = await open("김서연", "/channels/general", {
    permissions: ["clipboard-read", "clipboard-write"],
  });
  const text = () => composer(page).inputValue();
  await message(page, "rc.3 확인").waitFor();
  await composer(page).pressSequentially("배포 일정");

  // Selects the last word, so only "일정" is put between the asterisks.
  await page.keyboard.press("Control+Shift+ArrowLeft");
  await page.getByRole("button", { name: "굵게" }).click();
  await expect.poll(text).toBe("배포 **일정**");
  await page.keyboard.press("Control+z");
  expect(await text()).toBe("배포 일정");

  await page.evaluate(() => {
    const copy = (event: ClipboardEvent) => {
      // Without this the browser would copy its own selection in place of the two forms set here.
      event.preventDefault();
      event.clipboardData?.setData("text/html", "<table><tr><td>수</td><td><b>10시</b></td></tr></table>");
      event.clipboardData?.setData("text/plain", "수\t10시");
    };
    document.addEventListener("copy", copy, { once: true });
    document.execCommand("copy");
  });
  await page.keyboard.press("Control+a");
  await page.keyboard.press("Control+v");
  // The formatted form wins over the plain one. Its first row becomes the head of a table, and the
  // bold cell keeps its asterisks.
  await expect.poll(text).toBe("| 수 | **10시** |\n| --- | --- |\n\n");
  await page.keyboard.press("Control+z");
  expect(await text()).toBe("배포 일정");

  // A Mac gives the names of files in parts of letters.
  const name = "보고서";
  // Taken apart, the three syllables are six characters. They look alike but are not equal, so the
  // comparison below passes only if the paste has joined them.
  await page.evaluate((parts) => navigator.clipboard.writeText(parts), name.normalize("NFD"));
  await page.keyboard.press("Control+a");
  await page.keyboard.press("Control+v");
  await expect.poll(text).toBe(name);
  await page.keyboard.press("Control+z");
  expect(await text()).toBe("배포 일정");

  const lines = Array<string>(1500).fill("a <b");
  await composer(page).evaluate((field: HTMLTextAreaElement, value) => {
    // Set in one go rather than typed. A value set by script raises no event, so the page is told
    // by the one dispatched next.
    field.value = value;
    field.dispatchEvent(new Event("input", { bubbles: true }));
  }, lines.join("\n"));
  await page.keyboard.press("Control+a");
  const start = Date.now();
  await page.getByRole("button", { name: "번호 목록" }).click();
  await expect.poll(text).toBe(lines.map((line, index) => `${index + 1}. ${line}`).join("\n"));
  // Covers the click and the wait for the whole result, from "1. a <b" to "1500. a <b". The text
  // was put in before the clock started.
  expect(Date.now() - start, "time for 1,500 lines").toBeLessThan(4000);
  await page.keyboard.press("Control+z");
  expect(await text()).toBe(lines.join("\n"));
});

journey("files dropped on the conversation go with one message", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await message(page, "rc.3 확인").waitFor();
  // The files are made inside the page, as only their names can be passed to it. Ten of them run
  // from "자료 0.txt" to "자료 9.txt", and the events rise from the message to whatever listens around
  // it.
  const drop = (count: number) =>
    message(page, "rc.3 확인").evaluate(
      (target, names) => {
        const dataTransfer = new DataTransfer();
        for (const name of names) dataTransfer.items.add(new File([name], name, { type: "text/plain" }));
        for (const type of ["dragenter", "dragover", "drop"]) {
          target.dispatchEvent(new DragEvent(type, { bubbles: true, cancelable: true, dataTransfer }));
        }
      },
      Array.from({ length: count }, (_, index) => `자료 ${index}.txt`),
    );

  await drop(10);
  const picked = page.getByRole("list", { name: "선택한 파일" }).getByRole("listitem");
  await expect.poll(() => picked.count()).toBe(10);
  const channels = page.getByRole("complementary", { name: "채널 목록" });
  await channels.getByRole("button", { name: "디자인" }).click();
  // The picked files belong to the channel. Another one shows none, and all ten are back after the
  // way through `global-general`.
  await expect.poll(() => picked.count()).toBe(0);
  await page.getByRole("button", { name: /^Haeon Global/ }).click();
  await page.waitForURL("**/channels/global-general");
  await page.getByRole("button", { name: /^해온 · / }).click();
  await channels.getByRole("button", { name: "전체" }).click();
  await expect.poll(() => picked.count()).toBe(10);
  // The page must ask before it closes with files unsent. The wait begins before the closing, and
  // dismissing the question keeps the page open.
  const question = page.waitForEvent("dialog");
  await page.close({ runBeforeUnload: true });
  await (await question).dismiss();
  await message(page, "rc.3 확인").waitFor();
  await drop(1);
  await page.getByText("메시지당 파일은 최대 10개까지 보낼 수 있습니다.").waitFor();
  // The eleventh file was refused and the ten stayed, so taking one away leaves nine.
  await page.getByRole("button", { name: "자료 3.txt · 제거" }).click();
  await page.keyboard.type("회의 자료");
  await page.keyboard.press("Enter");
  await message(page, "회의 자료").getByText("자료 9.txt").waitFor();
  expect(
    await message(page, "회의 자료")
      .getByText(/자료 \d\.txt/)
      .count(),
  ).toBe(9);
  expect(await picked.count()).toBe(0);

  // Where nobody takes it, a file must not take the place of the page.
  const reader = await open("박민준", "/channels/notice");
  const note = reader.getByText("읽기 전용 안내 채널");
  const isRefused = () =>
    note.evaluate((target) => {
      const dataTransfer = new DataTransfer();
      dataTransfer.items.add(new File(["자료"], "자료.txt"));
      // `dispatchEvent` gives false when a listener has prevented the default, which for a dropped
      // file would be to open it. It is asked repeatedly, since the text may be there before the
      // listener.
      return !target.dispatchEvent(new DragEvent("drop", { bubbles: true, cancelable: true, dataTransfer }));
    });
  await expect.poll(isRefused).toBe(true);
});
