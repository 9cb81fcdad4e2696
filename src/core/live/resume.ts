import { startPolling } from "../../lib/polling";
import { askShell } from "../../lib/shell";
import type { Core } from "../core";
import { tellMissedReadings } from "../messages/read";
import { getOpenConversation } from "../navigation/view";
import { loadAiSettings, loadMe, reloadBootstrapSoon } from "../team/load";
import { refreshSite } from "./refresh-site";

const intervalMs = 300_000;

/**
 * What nobody tells of, such as a conversation muted on another device or an assistant switched off, is fetched when the
 * person comes back to the page, and now and then while they stay; where a page out of sight stands still, all that it has
 * missed.
 */
export function startResuming(core: Core): () => void {
  const isFrozen = askShell("freezesHiddenPages");
  // Whoever goes back and forth between windows does not ask each time, but once after the last.
  const restMs = isFrozen ? 1000 : 10_000;
  let refreshedAt = performance.now();
  let isOpening = true;
  let afterRest: ReturnType<typeof setTimeout> | undefined;
  const refresh = async () => {
    const hasJustOpened = isOpening;
    isOpening = false;
    clearTimeout(afterRest);
    const restsForMs = refreshedAt + restMs - performance.now();
    if (restsForMs > 0) {
      if (!hasJustOpened) afterRest = setTimeout(polling.runNow, restsForMs);
      return;
    }
    refreshedAt = performance.now();
    if (isFrozen) {
      core.services.refreshTeamsAndInvitations();
      core.tell("changesMissed");
    }
    // One request may have failed while the connection held.
    tellMissedReadings(core);
    // Such as the messages that a colleague has pinned.
    const open = getOpenConversation(core.state.view);
    if (open !== undefined) core.tell("conversationOpened", open);
    // Whoever reads on their return asks for the same record.
    await Promise.all([reloadBootstrapSoon(core), loadMe(core), loadAiSettings(core), refreshSite(core)]);
  };
  const polling = startPolling(refresh, { intervalMs, successJitterMs: intervalMs });
  addEventListener("pageshow", polling.runNow);
  return () => {
    removeEventListener("pageshow", polling.runNow);
    clearTimeout(afterRest);
    polling.stop();
  };
}
