import { parseRoute } from "../../lib/routes";
import { hasRoomForPanel, isTouchScreen } from "../../lib/screen";
import { closeLatestLayer, followLayers, hasLayers } from "../../ui/key-layers";
import type { Core } from "../core";
import { seekInOtherTeams } from "../team/links";
import { findKnownConversation } from "../team/team";
import { watch } from "../watch";
import { closeOverlay, closeSidePanel } from "./close";
import { isOnGround, layGround } from "./ground";
import { followEntries } from "./kept-entry";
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
  const entries = followEntries(signal);
  let isClosing = false;

  const stay = () => {
    const { pathname, query } = core.state.view;
    entries.stay(pathname + query);
  };
  const closeBeforeReturn = () => {
    isClosing = true;
    const hasClosed = closeUnaddressed(core);
    isClosing = false;
    return hasClosed;
  };
  const follow = () => {
    if (entries.hasReturned()) return;
    if (isOnGround() && isAtShownAddress(core)) {
      // Without anything to close the step was meant to lead away from here.
      if (!closeUnaddressed(core)) history.back();
      // What lies below that, or what the person keeps, waits for the next step.
      else setTimeout(() => isAnythingUnaddressed(core) && stay());
    } else if (closeBeforeReturn() || !followHistory(core)) stay();
    else {
      const takeBack = entries.leave();
      if (isFromOtherTeam(core)) {
        const { error } = core.state.feedback;
        core.clearError();
        seekInOtherTeams(core, () => core.patch("feedback", { error }), takeBack);
      }
    }
  };
  addEventListener("popstate", follow, { signal });

  const prepare = () => {
    // A ground below the entry that the page only passes would cut off the way back to its own.
    if (isClosing || entries.isReturning()) return;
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
