/**
 * Who holds Enter a moment too long has pressed it once: the key repeats for what it was pressed in, and for nothing that has
 * taken the focus since, such as the field from which it would send a message, or the button of a question. Returns the way
 * to stop.
 */
export function guardHeldEnter(): () => void {
  let pressedIn: EventTarget | null = null;
  const guard = (event: KeyboardEvent) => {
    if (event.key !== "Enter" || !event.isTrusted) return;
    if (!event.repeat) pressedIn = event.target;
    if (event.target === pressedIn) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  addEventListener("keydown", guard, { capture: true });
  return () => removeEventListener("keydown", guard, { capture: true });
}
