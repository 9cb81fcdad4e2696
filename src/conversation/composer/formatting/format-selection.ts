import type { Composer } from "../composer";
import { editLate } from "../edit-late";
import { loadActing } from "../load-acting";
import type { FormattingAction } from "./formatting";

/**
 * Formats the selected text, or what will be written at the caret. While the code for it has yet to come, whoever writes on
 * keeps the text as it is.
 */
export async function applyFormattingAction(composer: Composer, action: FormattingAction): Promise<void> {
  const { text: before } = composer.state.content;
  const acting = await loadActing().catch(() => undefined);
  if (acting === undefined || composer.state.content.text !== before) return;
  const { box, state } = composer;
  const { text, selectionStart, selectionEnd } = acting.applyComposerFormatting(
    state.content.text,
    box?.selectionStart ?? state.caret,
    box?.selectionEnd ?? state.caret,
    action,
    composer.t("링크 텍스트"),
  );
  editLate(composer, text, selectionStart, selectionEnd);
}
