import type { Composer } from "../composer";
import { loadActing } from "../load-acting";
import type { FormattingAction } from "./formatting";

/** Formats the selected text, or what is written at the caret from then on, also before the code for it has come. */
export async function applyFormattingAction(composer: Composer, action: FormattingAction): Promise<void> {
  const { box, state } = composer;
  const { content, caret } = state;
  composer.formatPresses.push({
    action,
    text: content.text,
    start: box?.selectionStart ?? caret,
    end: box?.selectionEnd ?? caret,
  });
  const acting = await loadActing().catch(() => undefined);
  const presses = composer.formatPresses.splice(0);
  acting?.format(composer, presses);
}
