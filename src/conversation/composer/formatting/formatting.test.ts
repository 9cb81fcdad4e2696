/*
 * Runs applyComposerFormatting over a table in which one marked string holds both a text and its
 * selection. The helper turns the marks into offsets for the input and for the expected result
 * alike, so each row checks the new text and the place of the selection together.
 */
import { expect, it } from "vitest";
import { applyComposerFormatting, type FormattingAction } from "./formatting";

// Guillemets mark the selection, a bar the caret.
function read(marked: string): [text: string, start: number, end: number] {
  // Only the first bar is taken out, and any bar counts as the caret, so a row cannot hold the
  // bars of a spoiler.
  const caret = marked.indexOf("|");
  if (caret !== -1) return [marked.replace("|", ""), caret, caret];
  // The closing mark's index also counts the opening one, hence one less: in "a «word »b" they
  // stand at 2 and 8, which gives 2 and 7 in "a word b".
  const start = marked.indexOf("«");
  return [marked.replace(/[«»]/g, ""), start, marked.indexOf("»") - 1];
}

it.each([
  ["bold", "a|", "a**|**"],
  ["bold", "a**|**", "a|"],
  ["bold", "a **b|** c", "a **b**| c"],
  ["bold", "**b |**", "**b** |"],
  ["italic", "***b**|*", "***b***|"],
  ["bold", "**a** |**b**", "**a** **|****b**"],
  ["bold", "«word»", "**«word»**"],
  ["bold", "**«word»**", "«word»"],
  ["bold", "«**word**»", "«word»"],
  ["italic", "«**word**»", "«*word*»"],
  ["bold", "a «word »b", "a **«word»** b"],
  ["bold", "«a\nb»", "**«a\nb»**"],
  ["bold", "«a \n\n- b\n1. **c**»", "«**a**\n\n- **b**\n1. **c**»"],
  ["bold", "«**a**\n\n- **b**»", "«a\n\n- b»"],
  ["link", "see |", "see [«링크 텍스트»](https://)"],
  ["link", "«word»", "[word](«https://»)"],
  ["link", "«HTTPS://a.test»", "[«링크 텍스트»](HTTPS://a.test)"],
  ["link", "«[word](https://a.test)»", "«word»"],
  ["code", "«word»", "`«word»`"],
  ["code", "«a\nb»", "```\n«a\nb»\n```"],
  ["code", "«```ts\na\nb\n```»", "«a\nb»"],
  ["heading", "ti|tle", "### ti|tle"],
  ["heading", "  # ti|tle", "  ti|tle"],
  ["quote", "«a\n> b»", "«> a\n> > b»"],
  ["quote", "«> a\n\n> b»", "«a\n\nb»"],
  ["quote", "|\nrest", "> |\nrest"],
  ["unordered-list", "«a\n»b", "«- a»\nb"],
  ["ordered-list", "«a\n\nb\n  c»", "«1. a\n\n2. b\n  3. c»"],
  ["ordered-list", "«1. a\n2) b»", "«a\nb»"],
] satisfies [FormattingAction, string, string][])("%s turns %j into %j", (action, before, after) => {
  const [text, selectionStart, selectionEnd] = read(after);
  expect(applyComposerFormatting(...read(before), action)).toEqual({ text, selectionStart, selectionEnd });
});

// Both offsets are clamped to 1, the length of "a", so an empty pair of markers goes in behind it.
it("takes a selection beyond the text as one at its end", () => {
  expect(applyComposerFormatting("a", 9, 99, "spoiler").text).toBe("a||||");
});
