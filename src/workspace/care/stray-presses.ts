const controls = "a, button, input, select, textarea, label, [role], [tabindex]";

/** What changes under a hand that is about to press comes too late for it to stop. */
const reactionMs = 400;
/** As long as a busy device takes to show what the browser's Back leads to. */
const longestBackMs = 2000;
/** A hand that rests or presses twice moves no further; a finger is less exact. */
const restPx = { mouse: 8, touch: 24 };

/** A second press takes back what the first has chosen, opened or switched on. */
const switches =
  ':is(button, [role="button"]):is([aria-pressed], [aria-expanded], [aria-checked]), summary, [type="checkbox"], label:has([type="checkbox"])';

/** They move on as soon as somebody else writes. */
const movingButtons = ":is(.message-scroll, .thread-message-list) button";
/** Comes out where a hand has come to its message. */
const handBar = ".message-action-bar";

/** Something under the pointer, from one moment on. */
interface Spot {
  readonly element: Element | null;
  readonly control: Element | null;
  /** What the control acts on: many a list and panel has one button for one entry after the other. */
  readonly subject: string | null | undefined;
  readonly x: number;
  readonly y: number;
  readonly at: number;
}

function findSpot({ target, clientX: x, clientY: y, timeStamp: at }: MouseEvent): Spot {
  const element = target instanceof Element ? target : null;
  const subject = element?.closest("[data-subject]")?.getAttribute("data-subject");
  return { element, control: element?.closest(controls) ?? null, subject, x, y, at };
}

const isSame = (one: Spot, other: Spot) => one.control === other.control && one.subject === other.subject;

const isBroughtOut = ({ element }: Spot, before: Spot) =>
  element?.closest(handBar)?.parentElement?.contains(before.element) === true;

const isNear = (one: Pick<Spot, "x" | "y">, other: Spot) =>
  Math.hypot(one.x - other.x, one.y - other.y) <= restPx.mouse;

const isJustBefore = (one: Spot, other: Spot, distance: number) =>
  other.at - one.at < reactionMs && Math.hypot(one.x - other.x, one.y - other.y) <= distance;

/** Notes when another entry has taken the place of one, unless the person has just brought it there. */
function followSubjects(isBrought: (at: number) => boolean) {
  const changedAt = new WeakMap<Node, number>();
  const observer = new MutationObserver((changes) => {
    const at = performance.now();
    if (isBrought(at)) return;
    // Where nothing stood before, such as in a search that finds somebody only now, no press can have been meant for it.
    for (const { target, oldValue } of changes) if (oldValue !== null) changedAt.set(target, at);
  });
  observer.observe(document.body, {
    subtree: true,
    attributeFilter: ["data-subject"],
    attributeOldValue: true,
  });
  return {
    haveJustChanged({ control, at }: Spot): boolean {
      const subject = control?.closest("[data-subject]");
      return subject ? at - (changedAt.get(subject) ?? Number.NEGATIVE_INFINITY) < reactionMs : false;
    },
    stop: () => observer.disconnect(),
  };
}

/**
 * People press what they see. Where something else has come under the pointer in the very moment before, such as a dialog,
 * the next row of a list or another entry beside it, the press was not meant for it and is left alone; the second press of
 * a double click likewise belongs to what the first one hit, and neither it nor a second touch switches anything back. An
 * element whose controls stay while what they act on changes names that in `data-subject`; a press right after such a change
 * was meant for what stood there before. A button that has moved on with its message is pressed all the same: what is typed next is
 * for what it opens. Returns the way to stop.
 */
export function guardStrayPresses(): () => void {
  const life = new AbortController();
  let isTouch = false;
  let pressed: Spot | undefined;
  let under: Spot | undefined;
  /** What has come under a mouse that had not moved. */
  let arrived: Spot | undefined;
  /** What was there before. */
  let left: Spot | undefined;
  let isStray = false;
  /** A press that may not take the focus, as something is on its way there, shows in its click alone. */
  let isUnjudged = false;
  let meant: HTMLElement | undefined;
  let movedAt = Number.NEGATIVE_INFINITY;
  /** Where, if it was a press that moved things. */
  let clicked: { x: number; y: number } | undefined;
  let backAt = Number.NEGATIVE_INFINITY;
  const subjects = followSubjects((at) => at - movedAt < reactionMs);

  const followPointer = (event: PointerEvent) => {
    const spot = findSpot(event);
    isTouch = event.pointerType !== "mouse";
    const isResting = under !== undefined && under.x === spot.x && under.y === spot.y;
    // Whoever scrolls, types into the filter of a list, opens a menu or goes back brings it there themselves. A menu comes
    // where it was asked for: whoever has gone on from there is about to press something else.
    const hasGoneOn = clicked !== undefined && !isNear(clicked, spot);
    const isBrought = (spot.at - movedAt < reactionMs && !hasGoneOn) || spot.at - backAt < longestBackMs;
    if (event.type === "pointerover" && isResting && !isBrought && under && !isSame(under, spot)) {
      const isStillMoving = arrived !== undefined && isJustBefore(arrived, spot, restPx.mouse);
      if (isStillMoving || !isBroughtOut(spot, under)) {
        if (!isStillMoving) left = under;
        arrived = spot;
      }
    }
    // Whoever has left and comes back has seen it.
    if (arrived && !isNear(arrived, spot)) arrived = undefined;
    under = spot;
  };

  const hasJustCome = (press: Spot) =>
    !isTouch && arrived !== undefined && isJustBefore(arrived, press, restPx.mouse) && isSame(arrived, press);

  function isMeantForOther(press: Spot, isAgain: boolean): boolean {
    if (subjects.haveJustChanged(press) || hasJustCome(press)) return true;
    if (pressed === undefined) return false;
    // A trembling finger touches twice, and many people press twice whatever they press.
    const isSoon = isJustBefore(pressed, press, isTouch ? restPx.touch : restPx.mouse);
    const isTakingBack = isSoon && press.control?.matches(switches) === true;
    return (isTouch ? isSoon : isAgain) && (isTakingBack || !isSame(pressed, press));
  }

  function findMovedOn(press: Spot): HTMLElement | undefined {
    const control = hasJustCome(press) ? left?.control : undefined;
    const isCovered = press.element?.closest('[aria-modal="true"], dialog') != null;
    return control instanceof HTMLElement && control.matches(movingButtons) && !isCovered
      ? control
      : undefined;
  }

  const guard = (event: MouseEvent) => {
    if (event.type === "mousedown" || (event.type === "click" && isUnjudged)) {
      isUnjudged = false;
      const press = findSpot(event);
      const isAgain = event.detail > 1;
      isStray = isMeantForOther(press, isAgain);
      meant = isAgain ? undefined : findMovedOn(press);
      if (meant) pressed = left;
      else if (!isStray && (isTouch || !isAgain)) pressed = press;
    }
    // Keys and scripts click without a press.
    if (!isStray || event.detail === 0) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    if (event.type === "click") meant?.click();
  };

  const options = { capture: true, signal: life.signal };
  const noteMove = (event: Event) => {
    movedAt = event.timeStamp;
    // Keys click without a place.
    clicked =
      event instanceof PointerEvent && event.detail > 0 ? { x: event.clientX, y: event.clientY } : undefined;
  };
  for (const type of ["wheel", "input", "click"] as const)
    addEventListener(type, noteMove, { ...options, passive: true });
  for (const type of ["pointerover", "pointermove"] as const) addEventListener(type, followPointer, options);
  const notePress = () => {
    isUnjudged = true;
  };
  addEventListener("pointerdown", notePress, options);
  for (const type of ["mousedown", "mouseup", "click", "dblclick"] as const)
    addEventListener(type, guard, options);
  // A press in the page may lead back, too, and be made once more where nothing has happened yet.
  const entries: Navigation | undefined = globalThis.navigation;
  const noteBack = ({ navigationType, userInitiated, timeStamp }: NavigateEvent) => {
    if (navigationType === "traverse" && userInitiated) backAt = timeStamp;
  };
  entries?.addEventListener("navigate", noteBack, { signal: life.signal });
  return () => {
    life.abort();
    subjects.stop();
  };
}
