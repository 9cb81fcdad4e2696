/** Gives the focus to the battlefield, where every key plays. */
export function focusField(): void {
  document.querySelector<HTMLElement>(".tank-field")?.focus({ preventScroll: true });
}
