export const focusable =
  'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), summary, iframe, [tabindex="0"]';

function isRendered(element: HTMLElement): boolean {
  return element.getClientRects().length > 0 && getComputedStyle(element).visibility === "visible";
}

/** Where Tab stops within an element. */
export function listStops(around: Element): HTMLElement[] {
  return [...around.querySelectorAll<HTMLElement>(focusable)].filter(
    (stop) => stop.tabIndex >= 0 && isRendered(stop),
  );
}

/** Whether people can write in the element. */
export function isWritable(element: Element | null): element is HTMLInputElement | HTMLTextAreaElement {
  return element?.matches("textarea, input:not([type=checkbox], [type=radio], [type=file])") === true;
}

/** Puts the focus on something that is read and not pressed: whoever works by keyboard goes on from there. */
export function focusPlace(place: HTMLElement): void {
  if (!place.matches(focusable) && !place.hasAttribute("tabindex")) place.tabIndex = -1;
  place.focus({ preventScroll: true });
}

/** Goes where Tab leads from an element within its dialog or the page. */
export function focusNext(element: HTMLElement): void {
  const stops = listStops(element.closest('dialog, [role="dialog"]') ?? document.body);
  stops[stops.indexOf(element) + 1]?.focus();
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
