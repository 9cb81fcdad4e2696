import { afterEach, expect, it, vi } from "vitest";
import { aMessage, createTestComposer } from "../test-composer";
import { handleComposerPaste } from "./paste";

async function paste(
  { composer }: ReturnType<typeof createTestComposer>,
  data: { html?: string; text?: string; files?: File[] },
): Promise<boolean> {
  let isTaken = false;
  const getData = (type: string) => (type === "text/html" ? data.html : data.text) ?? "";
  handleComposerPaste(composer, {
    clipboardData: { files: data.files ?? [], getData },
    preventDefault: () => {
      isTaken = true;
    },
  });
  await composer.pasting;
  return isTaken;
}

afterEach(() => vi.unstubAllGlobals());

const bold = { html: "<b>bold</b>", text: "bold" };

it("puts Markdown in place of the selection, or where the person has gone on writing", async () => {
  const opened = createTestComposer();
  const { box, composer, type } = opened;
  type("a x b");
  Object.assign(box, { selectionStart: 2, selectionEnd: 3 });
  expect(await paste(opened, bold)).toBe(true);
  expect([box.text, box.selectionStart]).toEqual(["a **bold** b", 10]);
  box.selectionStart = box.selectionEnd = 0;
  const pasting = paste(opened, bold);
  type("a **bold** b c");
  await pasting;
  expect(composer.state.content.text).toBe("a **bold** b c**bold**");
});

it("leaves plain text, source code and what goes into a code block to the browser", async () => {
  const opened = createTestComposer();
  const editor = `<div style="font-family: Menlo, monospace;font-weight: normal;white-space: pre;"><div>  a_b</div></div>`;
  expect(await paste(opened, { text: "plain" })).toBe(false);
  expect(await paste(opened, { html: editor, text: "  a_b" })).toBe(false);
  opened.type("```\n");
  expect(await paste(opened, bold)).toBe(false);
  opened.type("```\n```\n");
  expect(await paste(opened, bold)).toBe(true);
});

it("refuses a formatted text that is too long, and says when a plain one is cut", async () => {
  for (const data of [bold, { text: "bold" }]) {
    const opened = createTestComposer();
    opened.type("a".repeat(15_997));
    await paste(opened, data);
    expect(opened.box.text).toHaveLength(15_997);
    expect(opened.composer.state.error).toBe("메시지는 최대 16,000자까지 입력할 수 있습니다.");
  }
});

it("takes files along, except into an edit", async () => {
  const opened = createTestComposer();
  const files = [new File(["x"], "image.png")];
  expect(await paste(opened, { files, text: "image.png" })).toBe(true);
  expect(opened.composer.state.content.files).toHaveLength(1);
  opened.edit(aMessage());
  await paste(opened, { files });
  expect(opened.composer.state.error).toBe("메시지를 수정할 때는 첨부파일을 변경할 수 없습니다.");
});
