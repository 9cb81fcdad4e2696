/** Browsers take no name for these from what stands in them. */
const entries = "article:not([aria-label], [aria-labelledby])";

/**
 * A search, a link or a button that goes leads the focus to a message, of which screen readers then tell the name alone: while
 * it has the focus, that is what it says. Returns the way to stop.
 */
export function readEntries(): () => void {
  const life = new AbortController();
  const name = ({ target }: FocusEvent) => {
    if (!(target instanceof Element) || !target.matches(entries)) return;
    target.ariaLabelledByElements = [target.querySelector(".message-content") ?? target];
    target.addEventListener("blur", () => target.removeAttribute("aria-labelledby"), { once: true });
  };
  document.addEventListener("focusin", name, { signal: life.signal });
  return () => life.abort();
}
