import type { Core, WorkspaceState } from "../core/core";
import { leaveComposers } from "../core/navigation/focus-composer";
import { toggleStandingPanel } from "../core/navigation/navigate";
import { getOpenConversation, isStandingPanelShown } from "../core/navigation/view";
import { isAiFeatureEnabled } from "./ai-features";

export const assistantPanel = "assistant";

/** Whether there is something on screen that the assistant can be asked about. */
export function isAssistantAvailable({ team, view }: Pick<WorkspaceState, "team" | "view">): boolean {
  const hasSubject = getOpenConversation(view) !== undefined || view.route.kind === "mail";
  return hasSubject && view.route.kind !== "drafts" && isAiFeatureEnabled(team.aiSettings, "assistant.ask");
}

/** Whether the panel is open, be it behind another one: until it is closed, it stays as it was left. */
export function isAssistantOpen({ view }: Pick<WorkspaceState, "view">): boolean {
  return (view.standingPanel ?? view.asidePanel) === assistantPanel;
}

export function isAssistantShown({ view }: Pick<WorkspaceState, "view">): boolean {
  return isStandingPanelShown(view) && view.standingPanel === assistantPanel;
}

/** Opens the assistant in front of every other panel, or closes it; false where there is none. */
export function toggleAssistant(core: Core): boolean {
  if (!isAssistantAvailable(core.state)) return false;
  // From now on the person writes to the assistant, also while its code is on its way.
  if (!isAssistantShown(core.state)) leaveComposers();
  toggleStandingPanel(core, assistantPanel);
  return true;
}
