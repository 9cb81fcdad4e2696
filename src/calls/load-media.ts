import { loadChunkWithRetry } from "../lib/lazy";

/** The part of a call that has to do with sound and picture: it comes with the first call. */
export const loadMedia = () => loadChunkWithRetry(() => import("./media"), { holdsPage: true });
