import { applyFirstRoute, applyLocation } from "../operations/navigate";
import type { Core } from "./core";

/** Brings a mounted workspace to life; the returned function ends all that it started. */
export function startWorkspace(core: Core): () => void {
  core.guards.start();
  core.sendingSession.renew();
  applyFirstRoute(core);

  const followHistory = () => applyLocation(core);
  addEventListener("popstate", followHistory);
  return () => {
    removeEventListener("popstate", followHistory);
    core.sendingSession.end();
    core.guards.stop();
  };
}
