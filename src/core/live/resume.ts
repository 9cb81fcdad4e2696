import { isPageInFocus } from "../../lib/page-focus";
import { askShell } from "../../lib/shell";
import type { Core } from "../core";
import { loadMe, reloadBootstrap } from "../team/load";

/** Whoever goes back and forth between windows does not ask each time. */
const restMs = 30_000;

/**
 * What nobody tells of, such as a conversation muted or a category made on another device, is fetched when the person comes
 * back to the page; where a page out of sight stands still, all that it has missed.
 */
export function startResuming(core: Core): () => void {
  const life = new AbortController();
  const { signal } = life;
  const isFrozen = askShell("freezesHiddenPages");
  let refreshedAt = performance.now();
  const refresh = () => {
    if (!isPageInFocus() || (!isFrozen && performance.now() - refreshedAt < restMs)) return;
    refreshedAt = performance.now();
    void core.once("resume", async () => {
      if (isFrozen) {
        core.services.refreshTeamsAndInvitations();
        core.tell("changesMissed");
      }
      await Promise.all([reloadBootstrap(core), loadMe(core)]);
    });
  };
  document.addEventListener("visibilitychange", refresh, { signal });
  for (const event of ["pageshow", "focus"]) addEventListener(event, refresh, { signal });
  return () => life.abort();
}
