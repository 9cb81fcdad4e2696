/** They put what is new above all else, as it comes. */
const liveLists = ".sidebar-lists, .mail-list-scroll";

/**
 * In a busy company rows come above those that are there every few seconds. What a hand is about to press stays under it
 * meanwhile; a list that stood at its top is there again once the hand has left. Returns the way to stop.
 */
export function holdRows(): () => void {
  const life = new AbortController();
  let list: Element | null = null;
  let held: { row: Element; top: number } | undefined;
  /** How far the list has been moved from its top. */
  let pushedTo = 0;

  const changes = new MutationObserver(() => {
    if (!list || !held?.row.isConnected) return;
    const moved = held.row.getBoundingClientRect().top - held.top;
    if (moved <= 0) return;
    const wasAtTop = list.scrollTop <= pushedTo;
    list.scrollTop += moved;
    if (wasAtTop) pushedTo = list.scrollTop;
  });

  function enter(next: Element | null): void {
    changes.disconnect();
    if (list && pushedTo > 0 && list.scrollTop <= pushedTo) list.scrollTop = 0;
    list = next;
    pushedTo = 0;
    if (next) changes.observe(next, { childList: true, subtree: true });
  }

  const follow = ({ target, pointerType }: PointerEvent) => {
    const row = target instanceof Element && pointerType === "mouse" ? target : undefined;
    const under = row?.closest(liveLists) ?? null;
    if (under !== list) enter(under);
    held = row && under ? { row, top: row.getBoundingClientRect().top } : undefined;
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
  return () => {
    life.abort();
    changes.disconnect();
  };
}
