import { useEffect } from "react";
import { focusPlace } from "./focus";

/**
 * Gives the focus back when a run ends that disabled the focused button: browsers take it away, and whoever works
 * by keyboard would start over. A button that has done its work for good leaves it to what it stands in.
 */
export function useKeptFocus(busy: boolean): void {
  useEffect(() => {
    if (!busy) return;
    const focused = document.activeElement;
    return () => {
      if (document.activeElement !== document.body || !(focused instanceof HTMLElement)) return;
      focused.focus({ preventScroll: true });
      const around = focused.parentElement;
      if (document.activeElement === document.body && around?.isConnected) focusPlace(around);
    };
  }, [busy]);
}
