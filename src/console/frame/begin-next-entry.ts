import { flushSync } from "react-dom";
import { isTouchScreen } from "../../lib/screen";
import { isWritable } from "../../ui/focus";

/** Whoever has sent a form in which one entry follows the other begins the next one in its first field. */
export function beginNextEntry(form: Element | null | undefined): void {
  // On a phone a keyboard that is not there yet would cover what becomes of the last one.
  if (isTouchScreen() && !isWritable(document.activeElement)) return;
  form?.querySelector<HTMLElement>(":is(input, select, textarea):enabled")?.focus();
}

/** Brings back what could not be made. Whoever writes by then writes the next one, which takes its place. */
export function bringBack(change: () => void): void {
  const field = document.activeElement;
  const isEmpty = field instanceof HTMLInputElement && field.value === "";
  flushSync(change);
  if (isEmpty) field.select();
}
