/** Gives the focus to the battlefield, where every key plays. */
export function focusField(): void {
  document.querySelector<HTMLElement>(".tank-field")?.focus({ preventScroll: true });
}

/** Whoever has fired from further down sees the shot, also on a phone. */
export function showField(): void {
  document.querySelector(".tank-field")?.scrollIntoView({ block: "nearest" });
}
