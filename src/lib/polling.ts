export interface PollingOptions {
  intervalMs: number;
  /** Spreads the clients of a company: each waits a random part of it on top of the interval. */
  successJitterMs?: number;
  maxBackoffMs?: number;
}

export interface Polling {
  /** Runs the task at once, or leaves it to the run that is under way, and forgets earlier failures. */
  runNow(): void;
  stop(): void;
}

/** How long to wait after so many failures in a row: ever longer, and not all clients equally long. */
export function computeBackoffDelay(intervalMs: number, failures: number, longestMs: number): number {
  const longest = Math.min(intervalMs * 2 ** failures, longestMs);
  return Math.floor(longest / 2 + (Math.random() * longest) / 2);
}

/** Whether anybody would see what a repeated request brings. */
function isPageAtWork(): boolean {
  return navigator.onLine && document.visibilityState === "visible";
}

/**
 * Runs a task at once and then again and again, but only while the page is online and visible. Failures
 * lengthen the wait; coming back to the page runs it at once.
 */
export function startPolling(
  task: (signal: AbortSignal) => Promise<unknown>,
  { intervalMs, successJitterMs = 0, maxBackoffMs = 300_000 }: PollingOptions,
): Polling {
  const life = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  let running = false;
  let failures = 0;

  function computeDelay(): number {
    return failures === 0
      ? intervalMs + Math.floor(Math.random() * successJitterMs)
      : computeBackoffDelay(intervalMs, failures, maxBackoffMs);
  }

  function runIn(delayMs: number): void {
    clearTimeout(timer);
    timer = setTimeout(run, delayMs);
  }

  async function run(): Promise<void> {
    if (running || !isPageAtWork()) return;
    running = true;
    try {
      await task(life.signal);
      failures = 0;
    } catch {
      failures += 1;
    }
    running = false;
    if (!life.signal.aborted && isPageAtWork()) runIn(computeDelay());
  }

  function runNow(): void {
    if (life.signal.aborted) return;
    if (!isPageAtWork()) {
      clearTimeout(timer);
      return;
    }
    failures = 0;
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
