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

/** Says how long ago a time was, and keeps saying it right without drawing anything around it again. */
export function RelativeTime({ time }: { time: string }) {
  const language = useLanguage();
  const text = useSyncExternalStore(followClock, () => formatRelativeTime(time, language));
  return <time dateTime={time}>{text}</time>;
}
