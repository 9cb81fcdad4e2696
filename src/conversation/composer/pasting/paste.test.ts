/*
 * Pastes made-up clipboard data into test composers and checks the text, the caret, the error and
 * who handles the paste. The converter is kept in a variable of the paste module once it is
 * loaded, so the test of a paste before its arrival has to run first. Later tests load it
 * themselves where their result depends on it.
 */
import { afterEach, expect, it, vi } from "vitest";
import { aMessage, createTestComposer } from "../test-composer";
import { takePaste } from "./early-paste";
import { handleComposerPaste, prepareConversion } from "./paste";

/**
 * Returns whether the handler kept the browser from pasting. With the converter loaded, a
 * formatted paste runs without waiting, so the box can be checked right after this call.
 */
function paste(
  { composer }: Pick<ReturnType<typeof createTestComposer>, "composer">,
  data: { html?: string; text?: string; files?: File[] },
  take = handleComposerPaste,
): boolean {
  let isTaken = false;
  const getData = (type: string) => (type === "text/html" ? data.html : data.text) ?? "";
  // Nothing here plays the browser's part: when the handler leaves a paste to it, the box stays as
  // it was.
  take(composer, {
    clipboardData: { files: data.files ?? [], getData },
    preventDefault: () => {
      isTaken = true;
    },
  });
  return isTaken;
}

afterEach(() => vi.unstubAllGlobals());

const bold = { html: "<b>bold</b>", text: "bold" };

// Both pastes start before the converter is there. In the first composer the pasted words are gone
// when it comes, so "next" must stay. In the second they still stand at 2 to 6 and are replaced;
// "**bold**" is 4 characters longer, so the caret moves from 11 to 15.
it("puts the plain words in until the converter has come, for whoever goes on", async () => {
  const sent = createTestComposer();
  paste(sent, bold);
  expect(sent.box.text).toBe("bold");
  sent.type("");
  sent.type("next");
  const opened = createTestComposer();
  opened.type("a  b");
  Object.assign(opened.box, { selectionStart: 2, selectionEnd: 2 });
  paste(opened, bold);
  opened.type("a bold b, c");
  await vi.waitFor(() => expect(opened.box.text).toBe("a **bold** b, c"));
  expect(opened.box.selectionStart).toBe("a **bold** b, c".length);
  expect(sent.box.text).toBe("next");
});

// The caret lands behind the inserted piece: 2 + 8 characters = 10.
it("puts Markdown in place of the selection", async () => {
  await prepareConversion();
  const opened = createTestComposer();
  opened.type("a x b");
  Object.assign(opened.box, { selectionStart: 2, selectionEnd: 3 });
  expect(paste(opened, bold)).toBe(true);
  expect([opened.box.text, opened.box.selectionStart]).toEqual(["a **bold** b", 10]);
});

// A table or list needs an empty line before what follows, while bold words run on in the same
// line. Behind "](" only the address of the pasted link is taken, since a whole link would not fit
// there.
it.each([
  ["<table><tr><td>가<td>1<tr><td>나<td>2</table>", "", "| 가 | 1 |\n| --- | --- |\n| 나 | 2 |\n\n맞나요?"],
  ["<ul><li>하나<li>둘</ul>", "할 일", "할 일\n\n- 하나\n- 둘\n\n맞나요?"],
  ["<b>굵게</b>", "이건 ", "이건 **굵게**맞나요?"],
  ['<a href="https://a.test/b">계획</a>', "[자료](", "[자료](https://a.test/b맞나요?"],
])("keeps what is written behind %s out of it", async (html, before, text) => {
  await prepareConversion();
  const opened = createTestComposer();
  opened.type(before);
  paste(opened, { html, text: "plain" });
  opened.type(`${opened.box.text}맞나요?`);
  expect(opened.box.text).toBe(text);
});

it.each([
  [{ text: "로고는 작게\n\n둘째 안으로\n" }, "> 로고는 작게\n> \n> 둘째 안으로\n저는 첫째요"],
  [
    { html: "<p>로고는 <b>작게</b></p><ul><li>여백 24<li>둘째 안</ul>", text: "plain" },
    "> 로고는 **작게**\n> \n> - 여백 24\n> - 둘째 안\n\n저는 첫째요",
  ],
])("keeps all lines of what is pasted into a quotation in it", async (data, text) => {
  await prepareConversion();
  const opened = createTestComposer();
  opened.type("> ");
  paste(opened, data);
  opened.type(`${opened.box.text}저는 첫째요`);
  expect(opened.box.text).toBe(text);
});

// The converter escapes signs such as `*`, but apart from escapes and spaces its result equals the
// plain words, so those are used. Their run of four line breaks shrinks to two.
it("takes a text without any formatting as it stands", async () => {
  await prepareConversion();
  const opened = createTestComposer();
  const html = `<span style="font-weight: 400">30*20*15<br><br>D:\\공유\\_백업</span>`;
  paste(opened, { html, text: "30*20*15\n\n \n\nD:\\공유\\_백업" });
  expect(opened.box.text).toBe("30*20*15\n\nD:\\공유\\_백업");
});

// Fences before the caret are counted: after one the caret is inside a block, after two it is
// outside again.
it("leaves plain text, source code and what goes into a code block to the browser", async () => {
  const opened = createTestComposer();
  const editor = `<div style="font-family: Menlo, monospace;font-weight: normal;white-space: pre;"><div>  a_b</div></div>`;
  expect(paste(opened, { text: "plain" })).toBe(false);
  expect(paste(opened, { html: editor, text: "  a_b" })).toBe(false);
  opened.type("```\n");
  expect(paste(opened, bold)).toBe(false);
  opened.type("```\n```\n");
  expect(paste(opened, bold)).toBe(true);
});

// 15,997 + 4 = 16,001 characters, one too many even for the plain word. The formatted paste is
// refused whole; for the plain one only the error is set here.
it("refuses a formatted text that is too long, and says when a plain one is cut", async () => {
  for (const data of [bold, { text: "bold" }]) {
    const opened = createTestComposer();
    opened.type("a".repeat(15_997));
    paste(opened, data);
    expect(opened.box.text).toHaveLength(15_997);
    expect(opened.composer.state.error).toBe("메시지는 최대 16,000자까지 입력할 수 있습니다.");
  }
});

// `takePaste` runs without `preparePasting`, so files must be added without the paste code. In the
// last case the HTML holds words, so the picture is left out.
it.each([
  ["a copied file", { text: "image.png" }, 1],
  [
    "a copied picture",
    { text: "https://a.test/b.png", html: '<div><img src="https://a.test/b.png"></div>' },
    1,
  ],
  ["words with a picture of them", { text: "금액", html: "<table><tr><td>금액</table>" }, 0],
])("takes along %s before any code has come for it", (_, data, count) => {
  const { composer } = createTestComposer();
  paste({ composer }, { ...data, files: [new File(["x"], "image.png")] }, takePaste);
  expect(composer.state.content.files).toHaveLength(count);
});

it("takes no files into an edit", () => {
  const opened = createTestComposer();
  opened.edit(aMessage());
  paste(opened, { files: [new File(["x"], "image.png")] }, takePaste);
  expect(opened.composer.state.error).toBe("메시지를 수정할 때는 첨부파일을 변경할 수 없습니다.");
});
