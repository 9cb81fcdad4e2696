import { askShell } from "../../lib/shell";
import type { Core } from "../core";
import { reloadBootstrap } from "../team/load";

/** Where a page out of sight stands still, what it missed is fetched when it is seen again. */
export function startResuming(core: Core): () => void {
  if (!askShell("freezesHiddenPages")) return () => {};
  const life = new AbortController();
  const refresh = () => {
    if (document.visibilityState !== "visible") return;
    void core.once("resume", async () => {
      core.services.refreshTeamsAndInvitations();
      core.tell("changesMissed");
      await reloadBootstrap(core);
    });
  };
  document.addEventListener("visibilitychange", refresh, { signal: life.signal });
  addEventListener("pageshow", refresh, { signal: life.signal });
  return () => life.abort();
}
