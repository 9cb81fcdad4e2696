import { getFreeHeight } from "../../lib/screen";
import { isWritable } from "../../ui/focus";

/**
 * A phone's keyboard leaves dialogs and panels less room, and so does a phone that is turned: the field that somebody has just
 * pressed stays in sight. Returns the way to stop.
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
  return () => life.abort();
}
