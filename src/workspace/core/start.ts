import { startDrafts } from "../operations/drafts";
import { applyFirstRoute, applyLocation } from "../operations/navigate";
import { startReading } from "../operations/open";
import type { Core } from "./core";

/** Brings a mounted workspace to life; the returned function ends all that it started. */
export function startWorkspace(core: Core): () => void {
  core.guards.start();
  core.sendingSession.renew();
  applyFirstRoute(core);

  const followHistory = () => applyLocation(core);
  addEventListener("popstate", followHistory);
  const stopReading = startReading(core);
  const stopDrafts = startDrafts(core);
  return () => {
    stopDrafts();
    stopReading();
    removeEventListener("popstate", followHistory);
    core.sendingSession.end();
    core.guards.stop();
  };
}
