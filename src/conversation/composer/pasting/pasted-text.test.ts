/*
 * Checks when pasted HTML is worth turning into Markdown, and how much of an insertion fits under
 * a limit. The first tables each hold one argument of shouldConvertPastedHtml fixed and vary the
 * other, so a failing row points either at the HTML patterns or at the Markdown ones.
 */
import { describe, expect, it } from "vitest";
import { measureWork } from "../../../lib/test-duration";
import { insertWithinLimit, shouldConvertPastedHtml } from "./pasted-text";

describe("pasted markup", () => {
  it.each([
    ["<b>bold</b>", true],
    ['<SPAN style="color: red; FONT-WEIGHT: 700">bold</SPAN>', true],
    ["<span style='text-decoration:underline'>x</span>", true],
    ["<input type=checkbox>", true],
    ["<div><span>plain</span></div>", false],
    ["<button>press</button><br><body>", false],
    ['<p style="color: red">font-weight</p>', false],
    ["", false],
  ])("%s is worth converting: %s", (html, converts) => {
    // "plain" is no Markdown, so the HTML alone decides: a button or body tag must not pass for a
    // b tag.
    expect(shouldConvertPastedHtml(html, "plain")).toBe(converts);
  });

  it.each([
    "- item",
    "text\n   ## title",
    "12) item",
    "text\r\n***\r\n",
    "~~~\ncode",
    "see [this](https://a.test)",
    "![](a.png)",
    "a **word** here",
    "__x__",
    "a `b` c",
    "| a | b |\n| --- | :---: |",
    "a|b\n---|---",
  ])("stays plain text when that is Markdown already: %j", (plainText) => {
    expect(shouldConvertPastedHtml("<b>x</b>", plainText)).toBe(false);
  });

  it.each([
    "#hash",
    "1.5 apples",
    "2 ** 3 ** 4",
    "list[0] (first)",
    "(a) [b]\n(c)",
    "a | b\n-- | --",
    "----- x",
    "one ` tick",
  ])("is converted when the plain text only looks like Markdown: %j", (plainText) => {
    expect(shouldConvertPastedHtml("<b>x</b>", plainText)).toBe(true);
  });

  it("lets nothing that was struck out hold again", () => {
    const list = "<ol><li>badges</li><li><del>lunch</del></li></ol>";
    // The numbers alone would read as Markdown, but a del tag without ~~ in the plain text
    // overrides that.
    expect(shouldConvertPastedHtml(list, "1. badges\n2. lunch")).toBe(true);
    expect(shouldConvertPastedHtml(list, "1. badges\n2. ~~lunch~~")).toBe(false);
  });

  it.each(["[", "](", "[a](", "** ", "**a ", "`\n", " style=", ' style="', "a|", "-", " ", "1", "|---"])(
    "takes no long time over a megabyte of %j",
    (piece) => {
      const text = piece.repeat(1_000_000 / piece.length);
      const duration = measureWork(() => {
        // The b tag counts as formatting, without which the plain text would not be examined at
        // all.
        shouldConvertPastedHtml(`<b>${text}`, `x${text}x`);
        // With no tag to match early, the style pattern has to search the whole text.
        shouldConvertPastedHtml(text, "");
      });
      expect(duration).toBeLessThan(2000);
    },
  );
});

it.each([
  ["fills the room that is left", "a".repeat(10), "b".repeat(20), 10, 10, { caret: 20, truncated: true }],
  ["takes the room of the selection", "a".repeat(20), "b".repeat(10), 5, 15, { caret: 15, truncated: false }],
  ["adds nothing to a text over the limit", "a".repeat(30), "b", 0, 0, { caret: 0, truncated: true }],
  ["clamps the selection", "a", "b", 9, 3, { caret: 2, truncated: false }],
])("%s", (_rule, text, inserted, start, end, result) => {
  // With 20 characters and 5 to 15 selected, 10 stay, so there is room for 10 and the caret lands
  // at 15. A selection of 9 to 3 in "a" becomes 1 to 1.
  expect(insertWithinLimit(text, inserted, start, end, 20)).toMatchObject(result);
});
