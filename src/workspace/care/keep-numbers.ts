/**
 * Whoever scrolls on with the mouse over the number that they have just typed does not mean to change it, as browsers would
 * with each turn of the wheel. Returns the way to stop.
 */
export function keepNumbers(): () => void {
  const hold = ({ target }: Event) => {
    if (!(target instanceof HTMLInputElement) || target.type !== "number" || target.readOnly) return;
    target.readOnly = true;
    // The browser acts as soon as everybody has heard of the turn.
    setTimeout(() => {
      target.readOnly = false;
    });
  };
  const options = { capture: true, passive: true };
  addEventListener("wheel", hold, options);
  return () => removeEventListener("wheel", hold, options);
}
