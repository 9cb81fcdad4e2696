import { chunkMissingEvent } from "../lib/lazy";
import { readStorageItem, writeStorageItem } from "../lib/storage";

const recoveryKey = "pellora:web-chunk-recovery";
const recoveryPause = 60_000;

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

/** Whether something would end with the page about which the browser would ask the person, such as a call. */
const isPageHeld = () => !dispatchEvent(new Event("beforeunload", { cancelable: true }));

/**
 * Reloads the page when a chunk is gone, as after a new version was installed on the server. A failure soon after
 * such a reload, or in the middle of a call, goes on to the screen that wanted the chunk.
 */
export function recoverFromMissingChunks(): void {
  let isReloading = false;
  addEventListener(chunkMissingEvent, (failure) => {
    if (!isReloading) {
      const now = Date.now();
      if (!isChunkRecoveryAllowed(readLastReload(), now) || isPageHeld()) return;
      isReloading = true;
      rememberReload(now);
      location.reload();
    }
    // Several screens may miss their chunks: a page on its way out must not complain of the second.
    failure.preventDefault();
  });
}
