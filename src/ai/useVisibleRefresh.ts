import { useEffect, useEffectEvent } from "react";

const intervalMs = 30_000;

/** Runs the callback at once, whenever the person comes back to the page, and every half minute while they see it. */
export function useVisibleRefresh(refresh: () => void, enabled = true): void {
  const refreshVisible = useEffectEvent(() => {
    if (document.visibilityState === "visible") refresh();
  });
  useEffect(() => {
    if (!enabled) return;
    const check = () => refreshVisible();
    check();
    const timer = setInterval(check, intervalMs);
    const life = new AbortController();
    for (const event of ["focus", "online"]) addEventListener(event, check, { signal: life.signal });
    document.addEventListener("visibilitychange", check, { signal: life.signal });
    return () => {
      life.abort();
      clearInterval(timer);
    };
  }, [enabled]);
}
