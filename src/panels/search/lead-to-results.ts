import type { Core } from "../../core/core";
import { focusComposer } from "../../core/navigation/focus-composer";
import { focusPlace } from "../../ui/focus";

/**
 * What a search has found stands at the other end of the page: Tab leads there from the search, and back. Escape, which leaves
 * the search, leads to where people write. Returns the way to stop.
 */
export function leadToResults(core: Core): () => void {
  const lead = (event: KeyboardEvent) => {
    const { target } = event;
    const isLeft = event.key === "Escape" && document.activeElement === document.body;
    if (isLeft && target instanceof Element && target.closest(".search-box")) focusComposer(core);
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
