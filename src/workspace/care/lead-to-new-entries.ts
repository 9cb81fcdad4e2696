import { beginWaiting, isPointerInUse } from "../../lib/waiting";
import { focusable, focusPlace } from "../../ui/focus";

/** What stands in a list by itself, whatever can be pressed in it. */
const entries = "li, tr, article, .person-row, .mail-thread";

/** What comes after an element and all that it holds. */
function findNext(element: Element): Element | null {
  return element.nextElementSibling ?? (element.parentElement && findNext(element.parentElement));
}

/** The last entry before the button, or what can be pressed there. */
function findLastEntry(list: Element, button: Element): HTMLElement | undefined {
  const isBefore = (place: Element) =>
    !place.contains(button) &&
    (button.compareDocumentPosition(place) & Node.DOCUMENT_POSITION_PRECEDING) !== 0;
  // A frame has stops of its own, which Tab would go through again.
  const last = [...list.querySelectorAll<HTMLElement>(`${entries}, ${focusable}`)].findLast(
    (place) => isBefore(place) && !place.matches("iframe") && place.getClientRects().length > 0,
  );
  const entry = last?.closest<HTMLElement>(entries);
  return entry && !entry.contains(button) ? entry : last;
}

/**
 * The entries that "more" brings come before its button. Whoever has pressed it by keyboard goes on from the last one that they
 * know. Returns the way to stop.
 */
export function leadToNewEntries(): () => void {
  let observer: MutationObserver | undefined;
  const follow = ({ target }: MouseEvent) => {
    const button = target instanceof Element ? target.closest(".more-button") : null;
    const list = button?.parentElement;
    if (!button || !list || isPointerInUse()) return;
    const last = findLastEntry(list, button);
    if (!last) return;
    const next = findNext(last);
    const isStillWaiting = beginWaiting();
    observer?.disconnect();
    observer = new MutationObserver((_, changes) => {
      const now = findNext(last);
      if (now === next) return;
      changes.disconnect();
      if (last.isConnected && list.contains(now) && isStillWaiting()) focusPlace(last);
    });
    observer.observe(list, { childList: true, subtree: true });
  };
  addEventListener("click", follow, { capture: true });
  return () => {
    observer?.disconnect();
    removeEventListener("click", follow, { capture: true });
  };
}
