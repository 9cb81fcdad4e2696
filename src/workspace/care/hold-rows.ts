/** They put what is new above all else, as it comes. */
const liveLists = ".sidebar-lists, .mail-list-scroll";

/** A hand that has not moved for so long is about to press nothing. */
const restMs = 3000;

/**
 * In a busy company rows come above those that are there every few seconds. What a hand is about to press stays under it
 * meanwhile; a list that stood at its top is there again once the hand has left or come to rest. Returns the way to stop.
 */
export function holdRows(): () => void {
  const life = new AbortController();
  let list: HTMLElement | null = null;
  let held: { row: Element; top: number } | undefined;
  /** How far the list has been moved from its top. */
  let pushedTo = 0;
  let hand = { x: Number.NaN, y: Number.NaN };
  let isResting = false;
  let restTimer: ReturnType<typeof setTimeout> | undefined;

  const changes = new MutationObserver(() => {
    if (!list || !held?.row.isConnected) return;
    const moved = held.row.getBoundingClientRect().top - held.top;
    if (moved <= 0) return;
    const wasAtTop = list.scrollTop <= pushedTo;
    list.scrollTop += moved;
    if (!wasAtTop) return;
    pushedTo = list.scrollTop;
    // The browser would push it on when nothing is held, and nobody could tell that from a turn of the wheel.
    list.style.overflowAnchor = "none";
  });

  function returnToTop(): void {
    if (!list || pushedTo === 0) return;
    if (list.scrollTop <= pushedTo) list.scrollTop = 0;
    list.style.overflowAnchor = "";
    pushedTo = 0;
  }

  function enter(next: HTMLElement | null): void {
    changes.disconnect();
    returnToTop();
    list = next;
    if (next) changes.observe(next, { childList: true, subtree: true });
  }

  const comeToRest = () => {
    isResting = true;
    held = undefined;
  };
  const follow = ({ target, pointerType, clientX: x, clientY: y }: PointerEvent) => {
    // What comes under a hand tells of itself, too.
    if (x !== hand.x || y !== hand.y) {
      hand = { x, y };
      isResting = false;
      clearTimeout(restTimer);
      restTimer = setTimeout(() => {
        comeToRest();
        returnToTop();
      }, restMs);
    }
    const row = target instanceof Element && pointerType === "mouse" ? target : undefined;
    const under = row?.closest<HTMLElement>(liveLists) ?? null;
    if (under !== list) enter(under);
    held = row && under && !isResting ? { row, top: row.getBoundingClientRect().top } : undefined;
  };
  const noteScroll = () => {
    if (held) held.top = held.row.getBoundingClientRect().top;
  };
  // What follows from a press or a key may move the list as it likes.
  const letGo = () => {
    held = undefined;
  };

  const options = { capture: true, passive: true, signal: life.signal };
  for (const type of ["pointerover", "pointermove"] as const) addEventListener(type, follow, options);
  for (const type of ["click", "keydown", "input"] as const) addEventListener(type, letGo, options);
  addEventListener("scroll", noteScroll, options);
  // What was dropped takes its new place only now.
  const noteDrop = ({ clientX: x, clientY: y }: DragEvent) => {
    hand = { x, y };
    comeToRest();
  };
  addEventListener("drop", noteDrop, options);
  return () => {
    life.abort();
    clearTimeout(restTimer);
    enter(null);
  };
}
