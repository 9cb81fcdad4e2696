import { isTouchScreen } from "../../lib/screen";
import { isPointerInUse } from "../../lib/waiting";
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

/**
 * Leads from an answer to what it rests on. Whoever types on asks the next question, which is for nobody in the conversation
 * that opens; a message that was being written goes on.
 */
export function lookUp(open: () => void): void {
  const isWritingMessage = document.activeElement?.matches(".message-composer-field") === true;
  open();
  // The conversation takes the focus first.
  if (!isWritingMessage && isPointerInUse()) queueMicrotask(focusQuestionField);
}
