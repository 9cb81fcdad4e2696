const longestTurnMs = 10_000;

/**
 * Waits for a lock that all pages of the browser share and runs the task under it. A `shared` one holds only against those
 * who want it `exclusive`.
 */
export async function holdLock<Answer>(
  lock: string,
  mode: LockMode,
  task: () => Promise<Answer>,
): Promise<Answer> {
  // Browsers have locks for secure pages only.
  if (!navigator.locks) return inOrder(lock, mode, task);
  let hasBegun = false;
  const begin = () => {
    hasBegun = true;
    return task();
  };
  const signal = AbortSignal.timeout(longestTurnMs);
  try {
    return await navigator.locks.request(lock, { mode, signal }, begin);
  } catch (error) {
    // A page that the system has put to sleep never lets go.
    if (hasBegun) throw error;
    return task();
  }
}

const latestTurns = new Map<string, Promise<unknown>>();

/** Keeps the order at least within this page. */
function inOrder<Answer>(lock: string, mode: LockMode, task: () => Promise<Answer>): Promise<Answer> {
  const run = (latestTurns.get(lock) ?? Promise.resolve()).then(task, task);
  if (mode === "exclusive") latestTurns.set(lock, run);
  return run;
}
