import { type RefObject, useEffect, useRef } from "react";
import { focusUnlessWriting } from "./focus-unless-writing";

/** Whoever opens another view of a panel from elsewhere goes on in it, as when it has just come. */
export function useNextViewFocus(panel: RefObject<HTMLElement | null>, view: string | undefined): void {
  const shown = useRef(view);
  useEffect(() => {
    const { activeElement: focused, body } = document;
    const isElsewhere = focused !== body && !panel.current?.contains(focused);
    if (view !== shown.current && isElsewhere) focusUnlessWriting(panel.current);
    shown.current = view;
  }, [panel, view]);
}
