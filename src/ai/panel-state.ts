import type { AssistantScope } from "../contracts/ai/assistant";
import type { WorkspaceState } from "../core/core";
import { getOpenConversation } from "../core/navigation/view";
import { neighbours } from "../core/neighbours";
import { isAiFeatureEnabled } from "../lib/ai-features";

type AssistantBasis = Pick<WorkspaceState, "assistant" | "team" | "view" | "overlays">;

/** Whether there is something on screen that the assistant can be asked about. */
export function isAssistantAvailable({ team, view }: Pick<AssistantBasis, "team" | "view">): boolean {
  return (
    neighbours.AiAssistantPanel !== undefined &&
    (getOpenConversation(view) !== undefined || view.mail !== undefined) &&
    isAiFeatureEnabled(team.aiSettings, "assistant.ask")
  );
}

/** How far its questions reach here: the scope chosen last, where the open conversation has it. */
export function getAssistantScope({
  assistant,
  view,
}: Pick<AssistantBasis, "assistant" | "view">): AssistantScope {
  const isDirect = view.selectedDirectMessageId !== undefined;
  return isDirect === (assistant.scope === "direct_all") ? assistant.scope : "channel";
}

/** Its panel gives way to every other one beside the conversation, and comes back after it. */
export function isAssistantShown(state: AssistantBasis, isSearchOpen: boolean): boolean {
  const { assistant, view, overlays } = state;
  const isCovered =
    view.drafts ||
    view.threadRootId !== undefined ||
    view.activityPanel !== undefined ||
    overlays.info.open ||
    isSearchOpen;
  return assistant.open && !isCovered && isAssistantAvailable(state);
}
