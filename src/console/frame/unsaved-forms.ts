import { useEffect } from "react";
import { noteSaved } from "../../ui/unsaved-text";

/** Where the forms stand that hold what has not been saved. */
const places = new Map<symbol, Element>();

/** What would go with the form: beside a list all forms stand in the last pane, which the next choice replaces. */
function findPlace(): Element | null {
  return document.querySelector(".console-pane:last-child") ?? document.querySelector(".console");
}

/** Notes that a form on the page holds what has not been saved: the person is asked before it goes. */
export function useUnsavedForm(isChanged: boolean): void {
  useEffect(() => {
    const place = findPlace();
    if (!isChanged || !place) return;
    const form = Symbol();
    places.set(form, place);
    place.toggleAttribute("data-unsaved", true);
    return () => {
      places.delete(form);
      noteSaved(place);
      place.toggleAttribute("data-unsaved", [...places.values()].includes(place));
    };
  }, [isChanged]);
}
