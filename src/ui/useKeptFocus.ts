import { useEffect } from "react";

/**
 * Gives the focus back when a run ends that disabled the focused button: browsers take it away, and whoever works
 * by keyboard would start over.
 */
export function useKeptFocus(busy: boolean): void {
  useEffect(() => {
    if (!busy) return;
    const focused = document.activeElement;
    return () => {
      if (document.activeElement !== document.body) return;
      if (focused instanceof HTMLElement) focused.focus({ preventScroll: true });
    };
  }, [busy]);
}
