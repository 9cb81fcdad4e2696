import { readStorageItem, writeStorageItem } from "../lib/storage";

const recoveryKey = "pellora:web-chunk-recovery";
const recoveryPause = 60_000;
const serverPause = 2000;

/** Whether the page may reload once more for a chunk that is gone, given the time of the last such reload. */
export function isChunkRecoveryAllowed(lastReload: string | undefined, now: number): boolean {
  const time = Number(lastReload ?? 0);
  return !Number.isFinite(time) || time <= 0 || time > now || now - time >= recoveryPause;
}

// Where the browser refuses storage, the history entry alone keeps a broken page from reloading for ever.
function readLastReload(): string | undefined {
  const state: unknown = history.state;
  const kept = typeof state === "object" && state !== null && recoveryKey in state ? state[recoveryKey] : "";
  return readStorageItem("tab", recoveryKey) ?? String(kept);
}

function rememberReload(now: number): void {
  writeStorageItem("tab", recoveryKey, String(now));
  const state: unknown = history.state;
  history.replaceState({ ...(typeof state === "object" ? state : {}), [recoveryKey]: now }, "");
}

/** Resolves once the server answers: a page that reloads before that would leave its reader with nothing. */
async function waitForServer(): Promise<void> {
  for (;;) {
    const answer = await fetch("/", { method: "HEAD", cache: "no-store" }).catch(() => undefined);
    if (answer !== undefined && answer.status < 500) return;
    await new Promise((resolve) => setTimeout(resolve, serverPause));
  }
}

/**
 * Reloads the page when a chunk cannot be had, as after a new version was installed on the server. A failure
 * offline, or soon after such a reload, goes on to the screen that wanted the chunk.
 */
export function recoverFromMissingChunks(): void {
  let isReloading = false;
  addEventListener("vite:preloadError", (failure) => {
    if (!isReloading) {
      if (!navigator.onLine || !isChunkRecoveryAllowed(readLastReload(), Date.now())) return;
      isReloading = true;
      void waitForServer().then(() => {
        rememberReload(Date.now());
        location.reload();
      });
    }
    // A screen misses its styles along with its script: the page on its way out must not complain of the second.
    failure.preventDefault();
  });
}
