import { useEffect, useEffectEvent } from "react";
import { startPolling } from "../lib/polling";

interface Options {
  everyMs?: number;
  isActive?: boolean;
}

/** Keeps what the component shows fresh, every half minute unless said otherwise; rests as `startPolling` does. */
export function usePolling(
  task: (signal: AbortSignal) => unknown,
  { everyMs = 30_000, isActive = true }: Options = {},
): void {
  const run = useEffectEvent(task);
  useEffect(() => {
    if (isActive) return startPolling((signal) => run(signal), { intervalMs: everyMs }).stop;
  }, [everyMs, isActive]);
}
