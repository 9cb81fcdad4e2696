/** Lets a tap that closes what floats do nothing else: nobody means what happens to lie beside it. */
export function spendTap({ pointerType }: PointerEvent): void {
  if (pointerType === "mouse") return;
  const life = new AbortController();
  const options = { capture: true, signal: life.signal };
  const swallow = (event: Event) => {
    event.preventDefault();
    event.stopImmediatePropagation();
    life.abort();
  };
  // A finger that scrolls away presses nothing, and the next one starts anew.
  addEventListener("click", swallow, options);
  setTimeout(() => addEventListener("pointerdown", () => life.abort(), options));
}
