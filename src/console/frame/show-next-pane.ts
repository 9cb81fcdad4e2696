import { focusPlace } from "../../ui/focus";

/** Whoever works by keyboard goes on with what they have chosen, beyond all other rows, and by Shift+Tab with the rows. */
function leadOn(heading: HTMLElement, row: HTMLElement): void {
  focusPlace(heading);
  heading.onkeydown = (event) => {
    if (event.key !== "Tab" || !event.shiftKey) return;
    event.preventDefault();
    row.focus();
  };
}

/**
 * Brings the beginning of what was just chosen or begun into sight: on phones it stands below the list, elsewhere above the
 * page's top where somebody has read on in the one before. It takes the focus from a `row` that was pressed by a key.
 */
export function showNextPane(list: Element | null, row?: HTMLElement): void {
  requestAnimationFrame(() => {
    const pane = list?.nextElementSibling;
    if (!list || !pane) return;
    const { top } = pane.getBoundingClientRect();
    const pageTop = pane.closest(".console-page-scroll")?.getBoundingClientRect().top ?? 0;
    if (top < pageTop || top >= list.getBoundingClientRect().bottom) pane.scrollIntoView();
    const heading = pane.querySelector("h2");
    if (row && heading) leadOn(heading, row);
  });
}
