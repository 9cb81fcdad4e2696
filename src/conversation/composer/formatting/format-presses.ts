import type { Composer } from "../composer";
import { editLate } from "../edit-late";
import { applyComposerFormatting, type FormattingAction, type FormattingResult } from "./formatting";

/** A format, with the text and the selection for which it was pressed. */
export interface FormatPress {
  action: FormattingAction;
  text: string;
  start: number;
  end: number;
}

/**
 * The text as it would be, had each format been there at once: what was written behind a press stands within it. Undefined
 * where the person has gone on somewhere else in the text.
 */
export function replayFormats(
  presses: readonly FormatPress[],
  text: string,
  caret: number,
  linkPlaceholder?: string,
): FormattingResult | undefined {
  let result: FormattingResult | undefined;
  for (const [index, { action, text: before, start, end }] of presses.entries()) {
    const next = presses[index + 1];
    const after = next?.text ?? text;
    const isWrittenOn = after !== before;
    const written = isWrittenOn ? after.slice(start, after.length - before.length + end) : "";
    const from: FormattingResult = result ?? { text: before, selectionStart: start, selectionEnd: end };
    if (isWrittenOn) {
      const isHere = after === before.slice(0, start) + written + before.slice(end);
      if (!isHere || (next && (next.start !== next.end || next.start !== start + written.length)))
        return undefined;
      write(from, "");
    } else if (next && (next.start !== start || next.end !== end)) return undefined;
    result = applyComposerFormatting(
      from.text,
      from.selectionStart,
      from.selectionEnd,
      action,
      linkPlaceholder,
    );
    if (isWrittenOn) write(result, written, next ? undefined : caret - start);
  }
  return result;
}

function write(result: FormattingResult, words: string, caret = words.length): void {
  const { text, selectionStart, selectionEnd } = result;
  result.text = text.slice(0, selectionStart) + words + text.slice(selectionEnd);
  result.selectionStart += Math.min(Math.max(caret, 0), words.length);
  result.selectionEnd = result.selectionStart;
}

/** Does what was pressed, as soon as it cuts no syllable in two that the person has gone on to. */
export function format(composer: Composer, presses: readonly FormatPress[]): void {
  const last = presses.at(-1);
  if (last === undefined) return;
  const apply = () => {
    const { content, caret } = composer.state;
    const result = replayFormats(presses, content.text, caret, composer.t("링크 텍스트"));
    if (result) editLate(composer, result.text, result.selectionStart, result.selectionEnd);
  };
  if (composer.box && composer.state.content.text !== last.text) composer.box.afterComposition(apply);
  else apply();
}
