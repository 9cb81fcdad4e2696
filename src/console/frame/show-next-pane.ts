/**
 * Brings the beginning of what was just chosen or begun into sight: on phones it stands below the list, elsewhere above the
 * page's top where somebody has read on in the one before.
 */
export function showNextPane(list: Element | null): void {
  requestAnimationFrame(() => {
    const pane = list?.nextElementSibling;
    if (!list || !pane) return;
    const { top } = pane.getBoundingClientRect();
    const pageTop = pane.closest(".console-page-scroll")?.getBoundingClientRect().top ?? 0;
    if (top < pageTop || top >= list.getBoundingClientRect().bottom) pane.scrollIntoView();
  });
}
