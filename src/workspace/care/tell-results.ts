/** Lines that come to say what an action has achieved. */
const results = ".callout-success, .attachment-export-outcome";

/** Those that a change of the page has brought, or in which it stands. */
function findResults({ target, addedNodes }: MutationRecord): Element[] {
  const element = target instanceof Element ? target : target.parentElement;
  const added = [...addedNodes].filter((node) => node instanceof Element);
  const lines = added.flatMap((one) => (one.matches(results) ? one : [...one.querySelectorAll(results)]));
  return lines.concat(element?.closest(results) ?? []);
}

/**
 * Screen readers pass over a line that comes with its text: they tell only what changes within an element that they know
 * already. `tell` has one. Returns the way to stop.
 */
export function tellResults(tell: (text: string) => void): () => void {
  const told = new WeakMap<Element, string>();
  // A new message must not have the whole page searched.
  const changes = new MutationObserver((records) => {
    for (const line of new Set(records.flatMap(findResults))) {
      const text = (line.querySelector(".callout-text") ?? line).textContent;
      if (!line.isConnected || told.get(line) === text) continue;
      told.set(line, text);
      // Some would tell it a second time.
      line.ariaLive = "off";
      tell(text);
    }
  });
  changes.observe(document.body, { subtree: true, childList: true, characterData: true });
  return () => changes.disconnect();
}
