import { useEffect, useEffectEvent, useRef } from "react";

/**
 * Runs an effect once, as its component comes. A panel that has waited behind another one runs all other effects again on
 * its return, when the person may be busy elsewhere.
 */
export function useFirstEffect(effect: () => void): void {
  const hasRun = useRef(false);
  const run = useEffectEvent(effect);
  useEffect(() => {
    if (hasRun.current) return;
    hasRun.current = true;
    run();
  }, []);
}
