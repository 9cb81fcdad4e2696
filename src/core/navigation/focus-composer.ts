import type { Core } from "../core";
import { getThreadRootId } from "./view";

/** Puts the text cursor where the next message is written. */
export function focusComposer({ state }: Core): void {
  const isThreadOpen = getThreadRootId(state.view) !== undefined;
  document.getElementById(isThreadOpen ? "thread-message-input" : "message-input")?.focus();
}
