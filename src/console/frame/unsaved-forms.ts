import { useEffect } from "react";

const unsaved = new Set<symbol>();

/** Whatever would take the forms away looks for this mark; beside a list they all stand in the last pane. */
function markForms(): void {
  const place = document.querySelector(".console-pane:last-child") ?? document.querySelector(".console");
  place?.toggleAttribute("data-unsaved", unsaved.size > 0);
}

function keepPage(event: BeforeUnloadEvent): void {
  event.preventDefault();
}

/** Notes that a form on the page holds what has not been saved: the person is asked before the page goes. */
export function useUnsavedForm(isChanged: boolean): void {
  useEffect(() => {
    if (!isChanged) return;
    const form = Symbol();
    unsaved.add(form);
    markForms();
    addEventListener("beforeunload", keepPage);
    return () => {
      unsaved.delete(form);
      markForms();
      if (unsaved.size === 0) removeEventListener("beforeunload", keepPage);
    };
  }, [isChanged]);
}
