import { useEffect } from "react";
import { focusPlace } from "./focus";

/**
 * Gives the focus back when a run ends that disabled the focused button: browsers take it away, and whoever works
 * by keyboard would start over. A button that has done its work for good leaves it to what it stands in.
 */
export function useKeptFocus(busy: boolean): void {
  useEffect(() => {
    const focused = document.activeElement;
    // Where nothing has it, as after a press in Safari, there is nothing to give back: the page itself takes no focus.
    if (!busy || !(focused instanceof HTMLElement) || focused === document.body) return;
    return () => {
      if (document.activeElement !== document.body) return;
      focused.focus({ preventScroll: true });
      const around = focused.parentElement;
      if (document.activeElement === document.body && around?.isConnected) focusPlace(around);
    };
  }, [busy]);
}
