import { parseRoute } from "../../lib/routes";
import { hasRoomForPanel, isTouchScreen } from "../../lib/screen";
import { closeLatestLayer, followLayers, hasLayers } from "../../ui/key-layers";
import type { Core } from "../core";
import { seekInOtherTeams } from "../team/links";
import { findKnownConversation } from "../team/team";
import { watch } from "../watch";
import { closeOverlay, closeSidePanel } from "./close";
import { isOnGround, layGround } from "./ground";
import { followHistory } from "./navigate";
import { findRouteScreen } from "./route-screen";
import { getRoutedConversationId, isPanelAddressed, isStandingPanelShown } from "./view";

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
  let isClosing = false;

  const stay = () => {
    if (entries === undefined || left === null) {
      const { pathname, query } = core.state.view;
      history.pushState(history.state, "", pathname + query);
      return;
    }
    const entry = kept ?? left;
    kept = entry;
    const { committed, finished } = entries.traverseTo(entry.key);
    // It fails where another step comes first. Otherwise the page hears of its return, later than these do.
    committed?.catch(() => {
      if (kept === entry) kept = undefined;
    });
    finished?.catch(() => {});
  };
  const closeBeforeReturn = () => {
    isClosing = true;
    const hasClosed = closeUnaddressed(core);
    isClosing = false;
    return hasClosed;
  };
  const follow = () => {
    if (kept !== undefined && entries?.currentEntry?.key === kept.key) kept = undefined;
    else if (isOnGround() && isAtShownAddress(core)) {
      // Without anything to close the step was meant to lead away from here.
      if (!closeUnaddressed(core)) history.back();
      // What lies below that, or what the person keeps, waits for the next step.
      else setTimeout(() => isAnythingUnaddressed(core) && stay());
    } else if (closeBeforeReturn() || !followHistory(core)) stay();
    else {
      kept = undefined;
      if (isFromOtherTeam(core)) {
        const { error } = core.state.feedback;
        core.clearError();
        const steps = (left?.index ?? 1) - (entries?.currentEntry?.index ?? 0);
        seekInOtherTeams(
          core,
          () => core.patch("feedback", { error }),
          () => history.go(steps),
        );
      }
    }
  };
  entries?.addEventListener("currententrychange", ({ from }) => (left = from), { signal });
  addEventListener("popstate", follow, { signal });

  const prepare = () => {
    // A ground below the entry that the page only passes would cut off the way back to its own.
    if (isClosing || kept !== undefined) return;
    // The list of conversations that the app begins with has nothing below it.
    const isAtList = core.state.view.pathname === "/";
    if ((!hasRoomForPanel() || isTouchScreen()) && !isAtList && isAnythingUnaddressed(core)) layGround();
  };
  prepare();
  const stops = [watch(core, ({ view }) => view, prepare), followLayers(prepare)];
  return () => {
    life.abort();
    for (const stop of stops) stop();
  };
}

function isAtShownAddress({ state }: Core): boolean {
  return location.pathname + location.search === state.view.pathname + state.view.query;
}

/** The steps before another team was opened lead back to the one that they were taken in. */
function isFromOtherTeam({ state }: Core): boolean {
  const id = getRoutedConversationId(parseRoute(location.pathname));
  return id !== undefined && findKnownConversation(state.team, id) === undefined;
}

/** The layers that have an address: a dialog with one lies below the others. */
function countAddressedLayers(core: Core): number {
  return findRouteScreen(core, core.state.view.route.kind)?.place === "dialog" ? 1 : 0;
}

/** On small screens a panel covers the conversation. */
function isPanelCovering(core: Core): boolean {
  const { view } = core.state;
  const place = findRouteScreen(core, view.route.kind)?.place;
  return !hasRoomForPanel() && place !== "dialog" && place !== "page" && !isPanelAddressed(view);
}

function isAnythingUnaddressed(core: Core): boolean {
  const { view } = core.state;
  if (hasLayers(countAddressedLayers(core)) || view.dialogs.length > 0 || view.menu !== undefined)
    return true;
  return isPanelCovering(core) && (view.panel !== undefined || isStandingPanelShown(view));
}

function closeUnaddressed(core: Core): boolean {
  if (closeLatestLayer(countAddressedLayers(core)) || closeOverlay(core)) return true;
  return isPanelCovering(core) && closeSidePanel(core);
}
