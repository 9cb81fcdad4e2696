import { type RefObject, useEffect } from "react";

/**
 * Gives the focus back when a run ends that disabled the focused button: browsers take it away, and whoever works
 * by keyboard would start over. Where the run took the button away for good, the focus goes to `fallback`.
 */
export function useKeptFocus(busy: boolean, fallback?: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    if (!busy) return;
    const focused = document.activeElement;
    return () => {
      if (document.activeElement !== document.body) return;
      const target = focused?.isConnected ? focused : fallback?.current;
      if (target instanceof HTMLElement) target.focus({ preventScroll: true });
    };
  }, [busy, fallback]);
}
