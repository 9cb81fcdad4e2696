/** Lines that come to say what an action has achieved. */
const resultClasses = ["callout-success", "attachment-export-outcome"];

/**
 * Screen readers pass over a line that comes with its text: they tell only what changes within an element that they know
 * already. `tell` has one. Returns the way to stop.
 */
export function tellResults(tell: (text: string) => void): () => void {
  // They are kept up to date by the browser.
  const lists = resultClasses.map((name) => document.getElementsByClassName(name));
  let told = new Map<Element, string>();
  const changes = new MutationObserver(() => {
    const before = told;
    told = new Map();
    for (const line of lists.flatMap((list) => [...list])) {
      const text = (line.querySelector(".callout-text") ?? line).textContent;
      told.set(line, text);
      if (before.get(line) === text) continue;
      // Some would tell it a second time.
      line.ariaLive = "off";
      tell(text);
    }
  });
  changes.observe(document.body, { subtree: true, childList: true, characterData: true });
  return () => changes.disconnect();
}
