import { useEffect, useEffectEvent } from "react";

/** Tries again what has failed, as soon as the browser has a connection again. */
export function useRetryOnline(hasFailed: boolean, retry: () => void): void {
  const tryAgain = useEffectEvent(retry);
  useEffect(() => {
    if (!hasFailed) return;
    const listener = () => tryAgain();
    addEventListener("online", listener);
    return () => removeEventListener("online", listener);
  }, [hasFailed]);
}
