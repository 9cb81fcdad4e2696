import type { WorkspaceState } from "../core/core";
import type { ActivityPanelKind } from "./view";

export type SidePanelKind = ActivityPanelKind | "thread";

/** The one panel that stands beside the conversation. */
export function getSidePanel({ view }: Pick<WorkspaceState, "view">): SidePanelKind | undefined {
  if (view.activityPanel === "saved-messages") return view.activityPanel;
  return view.threadRootId === undefined ? undefined : "thread";
}
