import { parseRoute } from "../../lib/routes";
import { isNarrowScreen } from "../../lib/screen";
import { closeLatestLayer } from "../../ui/key-layers";
import type { Core } from "../core";
import { seekInOtherTeams } from "../team/links";
import { findKnownConversation } from "../team/team";
import { closeOverlay, closeSidePanel } from "./close";
import { followHistory } from "./navigate";
import { findRouteScreen } from "./route-screen";
import { getRoutedConversationId, isPanelAddressed } from "./view";

/**
 * Leads the browser's back and forward through what is open, for as long as the workspace stands. What was opened last
 * and has no address of its own closes first, as at Escape, while the page stays where it is.
 */
export function startHistory(core: Core): () => void {
  const life = new AbortController();
  const { signal } = life;
  // Older browsers have none: there the way forward is lost with such a step.
  const entries: Navigation | undefined = globalThis.navigation;
  let left: NavigationHistoryEntry | null = null;
  /** The entry to which the page is on its way back. */
  let kept: NavigationHistoryEntry | undefined;

  const stay = () => {
    if (entries === undefined || left === null) {
      const { pathname, query } = core.state.view;
      history.pushState(history.state, "", pathname + query);
      return;
    }
    const entry = kept ?? left;
    kept = entry;
    const { committed, finished } = entries.traverseTo(entry.key);
    // It fails where another step comes first.
    void Promise.allSettled([committed, finished]).then(() => {
      if (kept === entry) kept = undefined;
    });
  };
  const follow = () => {
    if (kept !== undefined && entries?.currentEntry?.key === kept.key) kept = undefined;
    else if (closeUnaddressed(core) || !followHistory(core)) stay();
    else {
      kept = undefined;
      if (isFromOtherTeam(core)) {
        const { error } = core.state.feedback;
        core.clearError();
        seekInOtherTeams(core, () => core.patch("feedback", { error }));
      }
    }
  };
  entries?.addEventListener("currententrychange", ({ from }) => (left = from), { signal });
  addEventListener("popstate", follow, { signal });
  return () => life.abort();
}

/** The steps before another team was opened lead back to the one that they were taken in. */
function isFromOtherTeam({ state }: Core): boolean {
  const id = getRoutedConversationId(parseRoute(location.pathname));
  return id !== undefined && findKnownConversation(state.team, id) === undefined;
}

function closeUnaddressed(core: Core): boolean {
  const { route } = core.state.view;
  const place = findRouteScreen(core, route.kind)?.place;
  // A dialog with an address is a layer, too, and lies below the others.
  if (closeLatestLayer(place === "dialog" ? 1 : 0) || closeOverlay(core)) return true;
  // On phones a panel covers the conversation.
  const isCovering = isNarrowScreen() && place !== "dialog" && place !== "page";
  return isCovering && !isPanelAddressed(core.state.view) && closeSidePanel(core);
}
