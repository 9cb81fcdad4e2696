import { beginWaiting, isPointerInUse } from "../../lib/waiting";
import { focusPlace } from "../../ui/focus";
import { lastFocus } from "../../ui/last-focus";
import { returnTargets } from "../../ui/useDialogFocus";

const returning = '[role="dialog"], dialog, .side-panel, .typing-ahead, [popover]';

/** Whether the button has gone that has opened a menu, as with its message: then the menu gives the focus back to nobody. */
const isOpenerGone = (changes: readonly MutationRecord[]): boolean =>
  changes
    .flatMap(({ removedNodes }) => [...removedNodes])
    .some((node) => node instanceof Element && node.querySelector('[aria-haspopup][aria-expanded="true"]'));

/** Whether something has gone with what gives the focus back by itself, if only a moment later. */
function isReturned(gone: Element, changes: readonly MutationRecord[]): boolean {
  if (gone.closest("[popover]") && isOpenerGone(changes)) return false;
  return (
    gone.closest(returning) !== null || [...returnTargets.keys()].some((opened) => opened.contains(gone))
  );
}

/** The key that has just been pressed would press these, too. */
const controls = "a, button, input, select, textarea, summary";

function isPlace(node: Node | null): node is HTMLElement {
  if (!(node instanceof HTMLElement) || node.matches(controls)) return false;
  // The page itself is no place to go on from.
  return node.getClientRects().length > 0 && node.querySelector("main") === null;
}

/** What has come where something has gone, the entry after it, the one before it, or what they stand in. */
function findNextPlace(gone: MutationRecord, changes: readonly MutationRecord[]): Node {
  const { target, nextSibling, previousSibling } = gone;
  const isThere = (change: MutationRecord) =>
    change.target === target &&
    change.nextSibling === nextSibling &&
    change.previousSibling === previousSibling;
  const successor = changes
    .filter(isThere)
    .flatMap(({ addedNodes }) => [...addedNodes])
    .find(isPlace);
  if (successor) return successor;
  let [next, previous] = [nextSibling, previousSibling];
  while (next !== null && !isPlace(next)) next = next.nextSibling;
  while (previous !== null && !isPlace(previous)) previous = previous.previousSibling;
  return next ?? previous ?? target;
}

/**
 * Browsers take the focus from what is disabled while it does its work. Whoever has pressed it by keyboard, and waits, has it
 * there again afterwards.
 */
function returnFocusAfterWork(): MutationObserver {
  let resting: { element: HTMLElement; isStillWaiting: () => boolean } | undefined;
  const observer = new MutationObserver(() => {
    const { element } = lastFocus;
    const { activeElement: focused, body } = document;
    const isLost = focused === body || focused === element;
    if (element instanceof HTMLElement && element.matches(":disabled") && isLost) {
      if (resting?.element !== element && !isPointerInUse())
        resting = { element, isStillWaiting: beginWaiting() };
    } else if (resting && !resting.element.matches(":disabled")) {
      if (focused === body && resting.isStillWaiting()) resting.element.focus({ preventScroll: true });
      resting = undefined;
    }
  });
  observer.observe(document.body, { subtree: true, attributeFilter: ["disabled"] });
  return observer;
}

/**
 * A button often goes with what it has done, alone or with its row. Whoever has pressed it by keyboard goes on with what
 * has taken its place, such as a question, or comes next. What has only moved, such as a conversation in which somebody
 * has just written, keeps the focus. Returns the way to stop.
 */
export function startFollowingFocus(): () => void {
  const remember = ({ target }: FocusEvent) => {
    lastFocus.element = target instanceof Element ? target : null;
  };
  // What shows only with the focus goes as it is left, before the next element has it.
  const goOn = ({ relatedTarget }: FocusEvent) => {
    if (relatedTarget instanceof Element) lastFocus.element = relatedTarget;
  };
  const follow = (changes: MutationRecord[]) => {
    const lost = lastFocus.element;
    if (lost === null || lost.isConnected || document.activeElement !== document.body) return;
    lastFocus.element = null;
    const moved = lost.id && document.getElementById(lost.id);
    // A hand that goes through the list has no use for its leap.
    if (moved) return moved.focus({ preventScroll: isPointerInUse() });
    const change = changes.find(
      ({ target, removedNodes }) =>
        target.isConnected && [...removedNodes].some((node) => node.contains(lost)),
    );
    if (change === undefined || isReturned(lost, changes)) return;
    const menu = lost.closest("[popover]");
    const isInEntry = menu !== null && [...change.removedNodes].includes(menu);
    const place = isInEntry ? change.target : findNextPlace(change, changes);
    if (isPlace(place)) focusPlace(place);
  };
  const observer = new MutationObserver(follow);
  observer.observe(document.body, { childList: true, subtree: true });
  document.addEventListener("focusin", remember);
  document.addEventListener("focusout", goOn, true);
  const work = returnFocusAfterWork();
  return () => {
    observer.disconnect();
    work.disconnect();
    document.removeEventListener("focusin", remember);
    document.removeEventListener("focusout", goOn, true);
  };
}
