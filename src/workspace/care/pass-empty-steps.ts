import type { Core } from "../../core/core";
import { isOnGround } from "../../core/navigation/ground";
import { getRoutedConversationId, isStandingPanelShown } from "../../core/navigation/view";
import { hasRoomForPanel } from "../../lib/screen";
import { hasLayers } from "../../ui/key-layers";

/** Whether the step back is for something else than the conversation, or for what lies over it. */
function isAnythingOver({ state: { view } }: Core): boolean {
  const isPanelOver = !hasRoomForPanel() && (view.panel !== undefined || isStandingPanelShown(view));
  if (getRoutedConversationId(view.route) === undefined) return true;
  return isPanelOver || view.dialogs.length > 0 || view.menu !== undefined || hasLayers(0);
}

/**
 * Settings, lists and threads that were opened and closed again each leave a step behind that leads to the same place. Back
 * passes over them to where the person was before. Returns the way to stop.
 */
export function passEmptySteps(core: Core): () => void {
  // Older browsers do not tell where a step leads: there these steps remain.
  const entries: Navigation | undefined = globalThis.navigation;
  const life = new AbortController();
  const { signal } = life;
  let left: NavigationHistoryEntry | null = null;
  let wasForOther = false;
  entries?.addEventListener("currententrychange", ({ from }) => (left = from), { signal });
  // By the time that the page hears of the step, what it was for has closed.
  entries?.addEventListener("navigate", () => (wasForOther = isAnythingOver(core)), { signal });

  const pass = () => {
    const entry = entries?.currentEntry;
    const isEmpty = entry && left && entry.index < left.index && entry.url === left.url;
    if (!isEmpty || isOnGround() || wasForOther) return;
    const before = entries.entries().slice(0, entry.index);
    const next = before.findLast(({ url }) => url !== entry.url);
    // Nobody leaves the page by it.
    if (!next?.sameDocument) return;
    const { committed, finished } = entries.traverseTo(next.key);
    // Another step may come first.
    for (const outcome of [committed, finished]) outcome?.catch(() => {});
  };
  addEventListener("popstate", pass, { signal });
  return () => life.abort();
}
