import { isWritable } from "./focus";

/** Gives the focus to what may have come late: whoever is writing by then goes on where they are. */
export function focusUnlessWriting(element: HTMLElement | null): void {
  if (!isWritable(document.activeElement)) element?.focus({ preventScroll: true });
}
