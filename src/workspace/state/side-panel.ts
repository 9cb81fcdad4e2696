import type { WorkspaceState } from "../core/core";
import type { ActivityPanelKind } from "./view";

export type SidePanelKind = "search" | ActivityPanelKind | "thread";

/**
 * The panel beside the conversation. Opening one closes the others; only the thread of a reply that the search has
 * found lies over the results, which come back after it.
 */
export function getSidePanel(
  { view }: Pick<WorkspaceState, "view">,
  isSearchOpen: boolean,
): SidePanelKind | undefined {
  if (view.activityPanel === "saved-messages") return view.activityPanel;
  if (view.threadRootId !== undefined) return "thread";
  return isSearchOpen ? "search" : undefined;
}
