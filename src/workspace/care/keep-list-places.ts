const panelBody = ".side-panel-body";
/** Longer than a list takes that is loaded anew. */
const longestWaitMs = 5000;

/** Where a panel stood when something in it was opened. */
interface Left {
  readonly panel: string | null;
  readonly top: number;
}

/**
 * Whoever goes through a long list in a panel, such as their notifications, opens one entry after the other: Back leads to
 * where they were in it, not to its beginning. Returns the way to stop.
 */
export function keepListPlaces(): () => void {
  const life = new AbortController();
  const places = new Map<string, Left>();
  let search = new AbortController();
  // Older browsers do not tell one visit of an address from another: there only the latest place is known.
  const getVisit = () => globalThis.navigation?.currentEntry?.key ?? "";
  const findName = (list: Element) => list.closest("aside")?.getAttribute("aria-label") ?? null;

  const leave = ({ target }: MouseEvent) => {
    const list = target instanceof Element ? target.closest(panelBody) : null;
    if (list) places.set(getVisit(), { panel: findName(list), top: list.scrollTop });
  };
  const comeBack = () => {
    search.abort();
    const left = places.get(getVisit());
    if (!left || left.top === 0) return;
    search = new AbortController();
    const { signal } = search;
    const seek = () => {
      const list = [...document.querySelectorAll(panelBody)].find((one) => findName(one) === left.panel);
      if (signal.aborted || !list) return;
      list.scrollTop = left.top;
      if (list.scrollTop >= left.top - 1) search.abort();
    };
    const changes = new MutationObserver(seek);
    changes.observe(document.body, { childList: true, subtree: true });
    const timer = setTimeout(() => search.abort(), longestWaitMs);
    signal.addEventListener("abort", () => {
      clearTimeout(timer);
      changes.disconnect();
    });
    for (const type of ["pointerdown", "wheel", "keydown"] as const)
      addEventListener(type, () => search.abort(), { capture: true, passive: true, signal });
    seek();
  };

  addEventListener("click", leave, { capture: true, signal: life.signal });
  addEventListener("popstate", comeBack, { signal: life.signal });
  return () => {
    life.abort();
    search.abort();
  };
}
