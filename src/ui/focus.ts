const focusable =
  'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), iframe, [tabindex="0"]';

function isRendered(element: HTMLElement): boolean {
  return element.getClientRects().length > 0;
}

/** Keeps Tab going round inside a dialog that the browser does not hold modal itself. */
export function keepTabInside(event: KeyboardEvent, container: HTMLElement): void {
  if (event.key !== "Tab" || event.defaultPrevented) return;
  const stops = [...container.querySelectorAll<HTMLElement>(focusable)].filter(isRendered);
  const edge = event.shiftKey ? stops[0] : stops.at(-1);
  const active = document.activeElement;
  if (edge && active !== edge && active !== container && container.contains(active)) return;
  event.preventDefault();
  (event.shiftKey ? stops.at(-1) : stops[0])?.focus();
}

/** Where the focus goes in a menu of `count` entries; undefined for keys that do not move it. */
export function nextMenuIndex(key: string, current: number, count: number): number | undefined {
  if (count === 0) return undefined;
  if (key === "Home") return 0;
  if (key === "End") return count - 1;
  if (key === "ArrowDown") return (current + 1) % count;
  if (key === "ArrowUp") return (Math.max(current, 0) + count - 1) % count;
  return undefined;
}

/** Which tab an arrow key selects; undefined for other keys. */
export function nextTabIndex(key: string, current: number, count: number): number | undefined {
  if (key === "ArrowRight") return nextMenuIndex("ArrowDown", current, count);
  if (key === "ArrowLeft") return nextMenuIndex("ArrowUp", current, count);
  return key === "Home" || key === "End" ? nextMenuIndex(key, current, count) : undefined;
}
