import { useEffect, useEffectEvent, useRef } from "react";
import { serverBackEvent } from "../lib/browser-session";

/** A request that the lost connection has broken may be heard of only when the connection is back. */
const latestNewsMs = 5000;

/** Tries again what has failed, as soon as the browser has a connection again, or the server is back. */
export function useRetryOnline(hasFailed: boolean, retry: () => void): void {
  const backAt = useRef(Number.NEGATIVE_INFINITY);
  const comeBack = useEffectEvent(() => {
    if (hasFailed) retry();
    else backAt.current = performance.now();
  });
  useEffect(() => {
    const listener = () => comeBack();
    const events = ["online", serverBackEvent];
    for (const event of events) addEventListener(event, listener);
    return () => {
      for (const event of events) removeEventListener(event, listener);
    };
  }, []);

  const tryOnceMore = useEffectEvent(() => {
    const isJustBack = performance.now() - backAt.current < latestNewsMs;
    backAt.current = Number.NEGATIVE_INFINITY;
    if (isJustBack) retry();
  });
  useEffect(() => {
    if (hasFailed) tryOnceMore();
  }, [hasFailed]);
}
