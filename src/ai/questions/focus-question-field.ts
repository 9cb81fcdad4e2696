import { isTouchScreen } from "../../lib/screen";
import { awaitPanel } from "../../ui/useDialogFocus";

const field = ".ai-composer-field";

/** Call where a press takes its own button away: whoever types on then corrects the question, or asks the next one. */
export function focusQuestionField(): void {
  // On a phone its keyboard would cover the answer.
  if (!isTouchScreen()) document.querySelector<HTMLElement>(field)?.focus();
}

/** Does the same where the press may first have to open the assistant. */
export function awaitQuestionField(): void {
  focusQuestionField();
  if (!document.activeElement?.matches(field)) awaitPanel();
}
