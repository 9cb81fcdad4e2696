import type { WorkspaceState } from "../core/core";
import type { ActivityPanelKind } from "./view";

export type SidePanelKind = "search" | ActivityPanelKind | "thread";

/** The panel beside the conversation. Opening one closes the others; until they have gone the newest counts. */
export function getSidePanel(
  { view }: Pick<WorkspaceState, "view">,
  _isSearchOpen: boolean,
): SidePanelKind | undefined {
  if (view.activityPanel === "saved-messages") return view.activityPanel;
  return view.threadRootId === undefined ? undefined : "thread";
}
