const focusable =
  'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), iframe, [tabindex="0"]';

function isRendered(element: HTMLElement): boolean {
  return element.getClientRects().length > 0;
}

/** Puts the focus on something that is read and not pressed: whoever works by keyboard goes on from there. */
export function focusPlace(place: HTMLElement): void {
  if (!place.matches(focusable) && !place.hasAttribute("tabindex")) place.tabIndex = -1;
  place.focus({ preventScroll: true });
}

/** Goes where Tab leads from an element within its dialog or the page. */
export function focusNext(element: HTMLElement): void {
  const around = element.closest('dialog, [role="dialog"]') ?? document.body;
  const stops = [...around.querySelectorAll<HTMLElement>(focusable)].filter(
    (stop) => stop.tabIndex >= 0 && isRendered(stop),
  );
  stops[stops.indexOf(element) + 1]?.focus();
}

/**
 * Keeps Tab going round inside a dialog that the browser does not hold modal itself, and in what stays within reach beside
 * it: an element with `data-in-reach`, such as the window of a call.
 */
export function keepTabInside(event: KeyboardEvent, container: HTMLElement): void {
  if (event.key !== "Tab" || event.defaultPrevented) return;
  const places = [container, ...document.querySelectorAll<HTMLElement>("[data-in-reach]")];
  const stops = places.flatMap((place) =>
    [...place.querySelectorAll<HTMLElement>(focusable)].filter(isRendered).map((stop) => ({ stop, place })),
  );
  const index = stops.findIndex(({ stop }) => stop === document.activeElement);
  const nextIndex = index + (event.shiftKey ? -1 : 1);
  const next = stops[nextIndex] ?? stops.at(event.shiftKey ? -1 : 0);
  // Within one of them the browser goes its own way.
  if (stops[index] && stops[nextIndex]?.place === stops[index].place) return;
  event.preventDefault();
  next?.stop.focus();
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
