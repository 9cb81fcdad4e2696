import type { NativeSessionState } from "../../../lib/native-session";
import { getActiveServer, getSession, type MobileCore } from "../mobile-core";
import { readSession } from "./session";

const offlineDelayMs = 15_000;
const shortestDelayMs = 1000;
const longestDelayMs = 60_000;
const reserveMs = 30_000;

/** How long a session may stand until it is read again: the app renews it before it expires. */
export function computeRefreshDelay({ online, accessExpiresAt }: NativeSessionState): number {
  const expiresAt = Date.parse(accessExpiresAt ?? "");
  if (!online || Number.isNaN(expiresAt)) return offlineDelayMs;
  return Math.max(shortestDelayMs, Math.min(longestDelayMs, expiresAt - Date.now() - reserveMs));
}

/** Whether there is a session to renew, or none could be read yet. */
function isWorthReading(app: MobileCore): boolean {
  return (
    getSession(app.state)?.authenticated ?? getActiveServer(app.state)?.features.mobileTokenAuth ?? false
  );
}

/** Reads the session again while somebody sees the app, unless they have signed out; returns the end. */
export function keepSessionFresh(app: MobileCore): () => void {
  const life = new AbortController();
  const { signal } = life;
  let timer: ReturnType<typeof setTimeout> | undefined;

  function arm(): void {
    clearTimeout(timer);
    const session = getSession(app.state);
    if (session?.authenticated && !signal.aborted) timer = setTimeout(refresh, computeRefreshDelay(session));
  }
  async function refresh(): Promise<void> {
    if (document.visibilityState !== "visible" || !isWorthReading(app)) return;
    await readSession(app);
    // A session that could not be read is still the old one.
    arm();
  }

  const stop = app.follow((state) => [getSession(state)], arm);
  addEventListener("online", refresh, { signal });
  document.addEventListener("visibilitychange", refresh, { signal });
  return () => {
    stop();
    life.abort();
    clearTimeout(timer);
  };
}
