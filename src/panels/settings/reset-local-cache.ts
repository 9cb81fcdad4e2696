import { goUnasked } from "../../lib/leave-page";
import { emptyStorage } from "../../lib/storage";

/**
 * Removes everything that this browser keeps for the client, drafts too, and starts the page anew. Ask before whether that
 * may go which would end with the page.
 */
export async function resetLocalCache(): Promise<void> {
  const allowWriting = emptyStorage();
  try {
    if ("caches" in window) await Promise.all((await caches.keys()).map((name) => caches.delete(name)));
    const workers = await navigator.serviceWorker?.getRegistrations();
    await Promise.all((workers ?? []).map((worker) => worker.unregister()));
    // Whoever stayed would have a page that keeps nothing any more.
    goUnasked();
    location.reload();
  } catch {
    // The page goes on, so it must be able to keep what is written from now on.
    allowWriting();
  }
}
