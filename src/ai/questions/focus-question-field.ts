import { isTouchScreen } from "../../lib/screen";

/** Call where a press takes its own button away: whoever types on then corrects the question, or asks the next one. */
export function focusQuestionField(): void {
  // On a phone its keyboard would cover the answer.
  if (!isTouchScreen()) document.querySelector<HTMLElement>(".ai-composer-field")?.focus();
}
