/**
 * Lets a press with Ctrl, Shift or ⌘ on a picture open it in a tab or window of its own, as on any link, where a plain one
 * shows it large on the page.
 */
export function openPictureTabs(): () => void {
  const life = new AbortController();
  const leaveToBrowser = (event: MouseEvent) => {
    if (!event.ctrlKey && !event.metaKey && !event.shiftKey) return;
    const isPicture =
      event.target instanceof Element && event.target.closest('a[target="_blank"]')?.querySelector("img");
    if (isPicture) event.stopPropagation();
  };
  addEventListener("click", leaveToBrowser, { capture: true, signal: life.signal });
  return () => life.abort();
}
