import { getClientInstanceId, renewClientInstanceId } from "./client-instance-id";

/** A page that is being reloaded lets go of its name by then. */
const lettingGoMs = 2000;

let isClaimed = false;

/**
 * A tab that was duplicated begins with all that the first one has stored, and so with its name. The server keeps one
 * connection for each name: the two would cut each other off without end. So the later one takes a name of its own.
 */
export function claimClientInstanceId(): void {
  // Browsers have locks for secure pages only.
  if (isClaimed || !navigator.locks) return;
  isClaimed = true;
  const holdWhileOpen = () => new Promise<never>(() => {});
  const signal = AbortSignal.timeout(lettingGoMs);
  navigator.locks.request(`pellora:tab:${getClientInstanceId()}`, { signal }, holdWhileOpen).catch(() => {
    // A browser that refuses locks does so each time.
    if (!signal.aborted) return;
    isClaimed = false;
    renewClientInstanceId();
    claimClientInstanceId();
  });
}
