import { startDrafts } from "../operations/drafts";
import { applyFirstRoute, applyLocation } from "../operations/navigate";
import { startReading } from "../operations/open";
import { startSending } from "../operations/send";
import type { Core } from "./core";

/** Brings a mounted workspace to life; the returned function ends all that it started. */
export function startWorkspace(core: Core): () => void {
  core.guards.start();
  core.sendingSession.renew();
  applyFirstRoute(core);

  const followHistory = () => applyLocation(core);
  addEventListener("popstate", followHistory);
  const stopReading = startReading(core);
  const stopSending = startSending(core);
  const stopDrafts = startDrafts(core);
  return () => {
    stopDrafts();
    stopSending();
    stopReading();
    removeEventListener("popstate", followHistory);
    core.sendingSession.end();
    core.guards.stop();
  };
}
