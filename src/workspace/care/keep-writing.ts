import { isTouchScreen } from "../../lib/screen";
import { isWritable } from "../../ui/focus";

/** Among the messages, what leads through them, and the star above. */
const messageButtons =
  ":is(article, .message-list, .thread-message-list, .jump-to-latest) button, .channel-favorite";
const messageLinks = "article a";
/** In what comes by itself, over whatever is open. */
const newsButtons = ":is(.notices, .banner-stack) button";
/** They say how something is to be looked for, asked or shown, and what a field begins with. */
const choices = [
  ".toggle-buttons button",
  ":is(.search-box, .search-filters) button",
  ".search-results-panel [role=tab]",
  ".message-emoji-picker-tab",
  ":is(.status-suggestions, .status-section-quick) button",
  ".mail-ai-form button",
  ".ai-settings summary",
  ".ai-turn button",
].join();
const ticks = ":is(.ai-settings, .ai-writing) :is([type=checkbox], [type=radio])";

/**
 * Whoever presses a reaction, a vote or a link in the middle of a sentence, narrows their search, or takes away what has just
 * come, goes on with their words: the focus stays where people write. What they have opened takes it, and gives it back there.
 * Returns the way to stop.
 */
export function keepWriting(): () => void {
  const life = new AbortController();
  let left: HTMLElement | undefined;
  const hold = (event: MouseEvent) => {
    const { target } = event;
    const field = document.activeElement;
    left = undefined;
    if (!(target instanceof Element) || !isWritable(field)) return;
    const isMessage = field.matches(".message-composer-field");
    if ((isMessage && target.closest(messageLinks)) || target.closest("label")?.querySelector(ticks))
      left = field;
    else if (target.closest(newsButtons) || (isMessage && target.closest(messageButtons)))
      event.preventDefault();
    // On a phone the keyboard goes: it would cover what they show.
    else if (target.closest(choices) && !isTouchScreen()) event.preventDefault();
  };
  // A link can be dragged as well, and only a press that ends on it has pressed it.
  const goOn = ({ target }: MouseEvent) => {
    if (!(target instanceof Element)) return;
    const isTick = target.matches(ticks);
    // A label gives the focus to what it ticks, and presses that only then.
    if (!isTick && target.closest("label")) return;
    if ((isTick || target.closest(messageLinks)) && !isTouchScreen()) left?.focus({ preventScroll: true });
    left = undefined;
  };
  addEventListener("mousedown", hold, { signal: life.signal });
  addEventListener("click", goOn, { capture: true, signal: life.signal });
  return () => life.abort();
}
