import { emptyStorage } from "../../lib/storage";

/** Removes everything that this browser keeps for the client, drafts too, and starts the page anew. */
export async function resetLocalCache(): Promise<void> {
  const allowWriting = emptyStorage();
  try {
    if ("caches" in window) await Promise.all((await caches.keys()).map((name) => caches.delete(name)));
    const workers = await navigator.serviceWorker?.getRegistrations();
    await Promise.all((workers ?? []).map((worker) => worker.unregister()));
    location.reload();
  } catch {
    // The page goes on, so it must be able to keep what is written from now on.
    allowWriting();
  }
}
