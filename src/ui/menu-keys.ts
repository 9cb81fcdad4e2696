/*
 * Turns a key press in a menu into a focus move; nextMenuIndex picks the target.
 */
import type { KeyboardEvent } from "react";
import { nextMenuIndex } from "./focus";

/** Moves the focus through the enabled entries of a menu. */
export function handleMenuKeys(event: KeyboardEvent<HTMLElement>): void {
  const entries = [...event.currentTarget.querySelectorAll<HTMLElement>('[role^="menuitem"]:not(:disabled)')];
  // This is -1 while no entry has the focus.
  const current = entries.findIndex((entry) => entry.matches(":focus"));
  const next = nextMenuIndex(event.key, current, entries.length);
  if (next === undefined) return;
  // Only handled keys lose their default action.
  event.preventDefault();
  entries[next]?.focus();
}
