import { focusable, listStops } from "./focus";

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
