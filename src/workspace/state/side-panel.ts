import type { WorkspaceState } from "../core/core";
import { type ActivityPanelKind, getSelectedConversationId } from "./view";

export type SidePanelKind = "search" | ActivityPanelKind | "thread" | "info";

/**
 * The panel beside the conversation. Opening one closes the others; only the thread of a reply that the search has
 * found lies over the results, which come back after it.
 */
export function getSidePanel(
  { view, overlays }: Pick<WorkspaceState, "view" | "overlays">,
  isSearchOpen: boolean,
): SidePanelKind | undefined {
  if (view.activityPanel !== undefined) return view.activityPanel;
  if (view.threadRootId !== undefined) return "thread";
  if (isSearchOpen) return "search";
  return overlays.info.open && getSelectedConversationId(view) !== undefined ? "info" : undefined;
}
