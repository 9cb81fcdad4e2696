import { reloadPageEvent } from "../../lib/leave-page";

/** Longer than people pause between two words. */
const pauseMs = 3000;

/**
 * A page that reloads by itself, as after a new version was installed, waits until nobody types: half of a word would go with
 * it, and the other half would stand in the message field of the next page. Returns the way to stop.
 */
export function keepTyping(): () => void {
  let typedAt = Number.NEGATIVE_INFINITY;
  const note = () => {
    typedAt = Date.now();
  };
  const hold = (question: Event) => {
    if (Date.now() - typedAt < pauseMs) question.preventDefault();
  };
  addEventListener("input", note);
  addEventListener(reloadPageEvent, hold);
  return () => {
    removeEventListener("input", note);
    removeEventListener(reloadPageEvent, hold);
  };
}
