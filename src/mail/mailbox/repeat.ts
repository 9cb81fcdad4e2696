/**
 * Runs a task now and so long after each of its ends again, but not while the page is hidden unless it `runsHidden`.
 * Returns its end, which aborts the run under way.
 */
export function repeat(
  task: (signal: AbortSignal) => Promise<void>,
  pauseMs: number,
  { runsHidden = false } = {},
): () => void {
  const life = new AbortController();
  let timer: ReturnType<typeof setTimeout> | undefined;
  const run = async () => {
    if (runsHidden || !document.hidden) await task(life.signal);
    if (!life.signal.aborted) timer = setTimeout(run, pauseMs);
  };
  void run();
  return () => {
    life.abort();
    clearTimeout(timer);
  };
}
