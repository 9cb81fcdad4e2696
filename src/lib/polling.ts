import { computeBackoffDelay } from "./backoff";

interface PollingOptions {
  intervalMs: number;
  /** Spreads the clients of a company: each waits a random part of it on top of the interval. */
  successJitterMs?: number;
  /** Goes on while nobody sees the page, as for what calls people back to it. */
  runsHidden?: boolean;
  /** Hears why a run has failed, unless the end came first. */
  onFailure?: (error: unknown) => void;
}

const longestBackoffMs = 30_000;

export interface Polling {
  /** Runs the task at once, or leaves it to the run that is under way, and forgets earlier failures. */
  runNow(): void;
  stop(): void;
}

/**
 * Runs a task at once and then again and again. It rests while the page is out of sight, unless it `runsHidden`, and
 * while there is no connection; only the first run takes place even then, as somebody may wait for what it says. Coming
 * back runs it at once, and once more where a run under way then fails. Failures lengthen the wait, to half a minute at most or
 * to the interval where that is longer.
 */
export function startPolling(
  task: (signal: AbortSignal) => unknown,
  { intervalMs, successJitterMs = 0, runsHidden = false, onFailure }: PollingOptions,
): Polling {
  const life = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let hasRun = false;
  let running = false;
  /** Somebody has come back, or has asked, since the run under way began: it may have gone with a lost connection. */
  let isWanted = false;
  let failures = 0;

  const isResting = () =>
    (hasRun && !navigator.onLine) || (!runsHidden && document.visibilityState === "hidden");

  function computeDelay(): number {
    return failures === 0
      ? intervalMs + Math.floor(Math.random() * successJitterMs)
      : computeBackoffDelay(intervalMs, failures, Math.max(intervalMs, longestBackoffMs));
  }

  function runIn(delayMs: number): void {
    clearTimeout(timer);
    timer = setTimeout(run, delayMs);
  }

  async function run(): Promise<void> {
    if (running || isResting()) return;
    running = true;
    hasRun = true;
    isWanted = false;
    try {
      await task(life.signal);
      failures = 0;
    } catch (error) {
      failures += 1;
      if (!life.signal.aborted) onFailure?.(error);
    }
    running = false;
    if (!life.signal.aborted && !isResting()) runIn(isWanted && failures > 0 ? 0 : computeDelay());
  }

  function runNow(): void {
    if (life.signal.aborted) return;
    if (isResting()) {
      clearTimeout(timer);
      return;
    }
    failures = 0;
    isWanted = true;
    if (!running) runIn(0);
  }

  for (const event of ["focus", "online", "offline"]) {
    addEventListener(event, runNow, { signal: life.signal });
  }
  document.addEventListener("visibilitychange", runNow, { signal: life.signal });
  runNow();

  return {
    runNow,
    stop() {
      life.abort();
      clearTimeout(timer);
    },
  };
}
