import type { Composer } from "../composer";
import { applyComposerFormatting, type FormattingAction } from "./formatting";

/** Formats the selected text, or what will be written at the caret. */
export function applyFormattingAction(composer: Composer, action: FormattingAction): void {
  const { box, state } = composer;
  const { text, selectionStart, selectionEnd } = applyComposerFormatting(
    state.content.text,
    box?.selectionStart ?? state.caret,
    box?.selectionEnd ?? state.caret,
    action,
    composer.t("링크 텍스트"),
  );
  composer.edit(text, selectionStart, selectionEnd);
}
