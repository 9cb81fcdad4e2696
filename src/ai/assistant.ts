import { getLocalAiSettings } from "../api/ai/settings";
import type { Core, WorkspaceState } from "../core/core";
import { leaveComposers } from "../core/navigation/focus-composer";
import { toggleStandingPanel } from "../core/navigation/navigate";
import { openOnceThere } from "../core/navigation/open-once-there";
import { getOpenConversation, isStandingPanelShown } from "../core/navigation/view";
import { waitOn } from "../lib/waiting";
import { typeFurtherAhead } from "../ui/typing-ahead";
import { isAiFeatureEnabled } from "./ai-features";

export const assistantPanel = "assistant";

function hasSubject({ view }: Pick<WorkspaceState, "view">): boolean {
  const { kind } = view.route;
  return kind === "mail" || (kind !== "drafts" && getOpenConversation(view) !== undefined);
}

/** Whether there is something on screen that the assistant can be asked about. */
export function isAssistantAvailable(state: Pick<WorkspaceState, "team" | "view">): boolean {
  return hasSubject(state) && isAiFeatureEnabled(state.team.aiSettings, "assistant.ask");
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
  else if (typeFurtherAhead("")) return true;
  toggleStandingPanel(core, assistantPanel);
  return true;
}

/** Teams in which somebody waits to hear whether there is an assistant. */
const awaited = new WeakSet<Core>();

export const isAssistantAwaited = (core: Core): boolean => awaited.has(core);

/** Does the same for the keyboard, which knows no disabled button: right after the start nobody can say yet what there is. */
export function toggleAssistantByKey(core: Core): boolean {
  // Whoever presses once more before it has come waits on: the words are for nobody else.
  if ((awaited.has(core) || isAssistantShown(core.state)) && typeFurtherAhead("")) waitOn();
  else if (core.state.team.aiSettings !== undefined) return toggleAssistant(core);
  else if (hasSubject(core.state)) void openOnceKnown(core);
  return hasSubject(core.state);
}

/** Keeps what is typed meanwhile for the assistant. Where there is none it stands in the composer, and is not sent. */
async function openOnceKnown(core: Core): Promise<void> {
  const fetch = async () => {
    const aiSettings = await getLocalAiSettings().catch(() => undefined);
    if (aiSettings) core.patch("team", { aiSettings });
    return isAssistantAvailable(core.state);
  };
  awaited.add(core);
  await openOnceThere(core, fetch, () => {
    // It may have been left open, and be back by now.
    if (isAssistantShown(core.state)) document.querySelector<HTMLElement>(".ai-composer-field")?.focus();
    else toggleAssistant(core);
  });
  awaited.delete(core);
}
