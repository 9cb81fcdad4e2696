import { loadChunkWithRetry } from "../../lib/lazy";

/** What answers the first press in a composer. Where it cannot be had, the words go back to their writer. */
export const loadActing = () => loadChunkWithRetry(() => import("./acting"), { holdsPage: true });
