import { getFreeHeight } from "../../lib/screen";
import { isWritable } from "../../ui/focus";

/** Less than the first entry of a list needs. */
const entryPx = 80;

/** What a search has found stands below its field. */
function showFound(changes: readonly MutationRecord[]): void {
  const field = document.activeElement;
  const search = changes.some(({ target }) => target === field) && field?.closest(".search-field");
  if (search && getFreeHeight() - search.getBoundingClientRect().bottom < entryPx) search.scrollIntoView();
}

/**
 * A phone's keyboard leaves dialogs and panels less room, and so does a phone that is turned: the field that somebody has just
 * pressed stays in sight, and what they search for with it comes into it. Returns the way to stop.
 */
export function keepFieldInSight(): () => void {
  const life = new AbortController();
  let height = getFreeHeight();
  const follow = () => {
    const before = height;
    height = getFreeHeight();
    if (height >= before) return;
    // What scrolls has taken its new size by then.
    requestAnimationFrame(() => {
      const field = document.activeElement;
      if (isWritable(field)) field.scrollIntoView({ block: "nearest" });
    });
  };
  addEventListener("resize", follow, { signal: life.signal });
  visualViewport?.addEventListener("resize", follow, { signal: life.signal });
  const found = new MutationObserver(showFound);
  found.observe(document.body, { subtree: true, attributeFilter: ["data-found"] });
  return () => {
    life.abort();
    found.disconnect();
  };
}
