/** One press comes twice within this time. */
const reportMs = 50;

/**
 * In the middle of a syllable an input method may report a shortcut or Tab twice, as its own and as the key; whoever holds a
 * shortcut a moment too long has pressed it once, too. What it has opened must not close again. Returns the way to stop.
 */
export function guardDoubledKeys(): () => void {
  let last: KeyboardEvent | undefined;
  const isDoubled = ({ code, keyCode, repeat, timeStamp }: KeyboardEvent) => {
    if (!last?.defaultPrevented || last.code !== code) return false;
    // Steps through a list are as many as the key tells.
    if (repeat) return !/^(Arrow|Tab)/.test(code);
    return last.keyCode === 229 && keyCode !== 229 && timeStamp - last.timeStamp < reportMs;
  };
  const guard = (event: KeyboardEvent) => {
    if (!event.isTrusted) return;
    if (isDoubled(event)) {
      event.preventDefault();
      event.stopImmediatePropagation();
      return;
    }
    const { code, ctrlKey, metaKey, altKey } = event;
    last = ctrlKey || metaKey || altKey || code === "Tab" ? event : undefined;
  };
  addEventListener("keydown", guard, { capture: true });
  return () => removeEventListener("keydown", guard, { capture: true });
}
