import { useEffect, useEffectEvent, useRef } from "react";

/**
 * For a list that belongs to one entry of the page: whoever has left the entry and is back while changes from before are still
 * under way gets the list anew once they are done. `isBusy` tells whether any of the page's changes are.
 */
export function useEarlierChanges(isBusy: boolean, renew: () => void): void {
  const isAwaited = useRef(isBusy);
  const renewNow = useEffectEvent(renew);
  useEffect(() => {
    if (isBusy || !isAwaited.current) return;
    isAwaited.current = false;
    renewNow();
  }, [isBusy]);
}
