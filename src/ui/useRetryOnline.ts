import { useEffect, useEffectEvent } from "react";
import { sessionBackEvent } from "../lib/browser-session";

/** Tries again what has failed, as soon as the browser has a connection again, or its session is back in this team. */
export function useRetryOnline(hasFailed: boolean, retry: () => void): void {
  const tryAgain = useEffectEvent(retry);
  useEffect(() => {
    if (!hasFailed) return;
    const listener = () => tryAgain();
    const events = ["online", sessionBackEvent];
    for (const event of events) addEventListener(event, listener);
    return () => {
      for (const event of events) removeEventListener(event, listener);
    };
  }, [hasFailed]);
}
