import { isAssistantShown } from "../../ai/panel-state";
import type { WorkspaceState } from "../core";
import { type ActivityPanelKind, getSelectedConversationId } from "./view";

export type SidePanelKind = "search" | ActivityPanelKind | "thread" | "info" | "assistant";

/**
 * The panel beside the conversation. Opening one closes the others; only the thread of a reply that the search has
 * found lies over the results, which come back after it.
 */
export function getSidePanel(
  state: Pick<WorkspaceState, "assistant" | "team" | "view" | "overlays">,
  isSearchOpen: boolean,
): SidePanelKind | undefined {
  const { view, overlays } = state;
  if (view.activityPanel !== undefined) return view.activityPanel;
  if (view.threadRootId !== undefined) return "thread";
  if (isSearchOpen) return "search";
  if (overlays.info.open && getSelectedConversationId(view) !== undefined) return "info";
  // Mail has a place of its own for the assistant.
  return view.mail === undefined && isAssistantShown(state, isSearchOpen) ? "assistant" : undefined;
}
