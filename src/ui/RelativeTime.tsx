import { useSyncExternalStore } from "react";
import { formatRelativeTime } from "../language/relative-time";
import { useLanguage } from "../language/useTranslate";

const stepMs = 30_000;
const listeners = new Set<() => void>();
let timer: ReturnType<typeof setInterval> | undefined;

// One clock for all of them: a list may show hundreds.
function followClock(listener: () => void): () => void {
  listeners.add(listener);
  timer ??= setInterval(() => {
    for (const tick of listeners) tick();
  }, stepMs);
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

/** What a text says of the present, such as the day; drawn anew only when that changes. */
export function useClock<Reading extends string>(read: () => Reading): Reading {
  return useSyncExternalStore(followClock, read);
}

/** Says how long ago a time was, and keeps saying it right without drawing anything around it again. */
export function RelativeTime({ time }: { time: string }) {
  const language = useLanguage();
  const text = useClock(() => formatRelativeTime(time, language));
  return <time dateTime={time}>{text}</time>;
}
