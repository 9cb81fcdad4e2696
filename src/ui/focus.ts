const focusable =
  'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), summary, iframe, [tabindex="0"]';

function isRendered(element: HTMLElement): boolean {
  return element.getClientRects().length > 0 && getComputedStyle(element).visibility === "visible";
}

/** Where Tab stops within an element. */
function listStops(around: Element): HTMLElement[] {
  return [...around.querySelectorAll<HTMLElement>(focusable)].filter(
    (stop) => stop.tabIndex >= 0 && isRendered(stop),
  );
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

/** Lets Tab stop at a text that scrolls and holds nothing to press: by keyboard nobody could read it to its end. */
function openLongTexts(around: Element): void {
  for (const element of around.querySelectorAll<HTMLElement>("div, section, ul, ol, pre")) {
    const isCut = element.scrollHeight > element.clientHeight || element.scrollWidth > element.clientWidth;
    if (!isCut || element.querySelector(`${focusable}, [tabindex]`) !== null) continue;
    if (/auto|scroll/.test(getComputedStyle(element).overflow)) element.tabIndex = 0;
  }
}

/**
 * Keeps Tab going round inside a dialog that the browser does not hold modal itself, and in what stays within reach beside
 * it: an element with `data-in-reach`, such as the window of a call.
 */
export function keepTabInside(event: KeyboardEvent, container: HTMLElement): void {
  const { activeElement: focused } = document;
  if (event.key !== "Tab" || event.defaultPrevented || focused === null) return;
  openLongTexts(container);
  const places = [container, ...document.querySelectorAll<HTMLElement>("[data-in-reach]")];
  const here = places.findIndex((place) => place.contains(focused));
  const [step, ahead] = event.shiftKey
    ? [-1, Node.DOCUMENT_POSITION_PRECEDING]
    : [1, Node.DOCUMENT_POSITION_FOLLOWING];
  const isAhead = (stop: HTMLElement) => (focused.compareDocumentPosition(stop) & ahead) !== 0;
  // Within one of them the browser goes its own way: it may know of more stops than these.
  if (places[here] && listStops(places[here]).some(isAhead)) return;
  event.preventDefault();
  const others = places.map((_, turn) => places.at((here + step * (turn + 1)) % places.length));
  const stops = others.flatMap(
    (place) => (place ? listStops(place).at(event.shiftKey ? -1 : 0) : undefined) ?? [],
  );
  stops[0]?.focus();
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
