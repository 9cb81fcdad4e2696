import { keepFocusAway, lendFocus } from "../../ui/useDialogFocus";
import type { Core } from "../core";
import { getThreadRootId } from "./view";

/** Puts the text cursor where the next message is written. */
export function focusComposer({ state }: Core): void {
  const isThreadOpen = getThreadRootId(state.view) !== undefined;
  document.getElementById(isThreadOpen ? "thread-message-input" : "message-input")?.focus();
}

/** Takes the text cursor out of the composers until what opens now has gone: the next words are meant for that. */
export function leaveComposers(): void {
  const focused = document.activeElement;
  if (!(focused instanceof HTMLElement && focused.closest(".message-composer"))) return;
  lendFocus(focused);
  // Dictation and some keyboards write wherever the caret stands.
  getSelection()?.removeAllRanges();
}

/**
 * Call where the client shows something else than what the person has asked for or was busy with: the focus stays away from
 * every composer until they press one.
 */
export function keepFromComposers(): void {
  leaveComposers();
  keepFocusAway();
}
