import { focusPlace } from "../../ui/focus";

/**
 * What a search has found stands at the other end of the page: Tab leads there from the search, and back. Returns the way to
 * stop.
 */
export function leadToResults(): () => void {
  const lead = (event: KeyboardEvent) => {
    const { target } = event;
    const panel = document.getElementById("search-results-panel");
    if (event.key !== "Tab" || event.defaultPrevented || !panel || !(target instanceof Element)) return;
    const controls = document.querySelectorAll<HTMLElement>(".search-box :is(input, button)");
    const last = controls[controls.length - 1];
    const next = event.shiftKey ? target === panel && last : target === last && panel;
    if (!next) return;
    event.preventDefault();
    focusPlace(next);
  };
  addEventListener("keydown", lead);
  return () => removeEventListener("keydown", lead);
}
