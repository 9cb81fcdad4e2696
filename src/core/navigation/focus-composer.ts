import { keepFocusAway } from "../../ui/useDialogFocus";
import type { Core } from "../core";
import { getThreadRootId } from "./view";

/** Puts the text cursor where the next message is written. */
export function focusComposer({ state }: Core): void {
  const isThreadOpen = getThreadRootId(state.view) !== undefined;
  document.getElementById(isThreadOpen ? "thread-message-input" : "message-input")?.focus();
}

/**
 * Call where the client shows something else than what the person has asked for or was busy with: their next words must not
 * land there. The focus stays away from every composer until they press one.
 */
export function leaveComposers(): void {
  keepFocusAway();
  const focused = document.activeElement;
  if (!(focused instanceof HTMLElement && focused.closest(".message-composer"))) return;
  focused.blur();
  // Dictation and some keyboards write wherever the caret stands.
  getSelection()?.removeAllRanges();
}
