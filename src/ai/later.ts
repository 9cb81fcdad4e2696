import type { Core } from "../core/core";
import type { FeaturePart } from "../core/feature";
import { watch } from "../core/watch";
import { isNarrowScreen } from "../lib/screen";
import { isAiFeatureEnabled } from "./ai-features";
import { assistantPanel } from "./assistant";
import { isBackFromConsent } from "./panel/panel-state";
import { chosenScope, readStoredPanel, storePanel } from "./scope";

/** Opens the assistant as the person left it in this browser, and remembers how they leave it. */
function startAssistant(core: Core): () => void {
  // A phone begins with the conversation, not with what had covered it.
  const wasOpen = readStoredPanel(core).open && !isNarrowScreen();
  const restore = () => {
    if (!isAiFeatureEnabled(core.state.team.aiSettings, "assistant.ask")) return;
    if (wasOpen || isBackFromConsent(core)) core.patch("view", { standingPanel: assistantPanel });
  };
  const store = () => {
    const open = core.state.view.standingPanel === assistantPanel;
    storePanel(core, { open, scope: chosenScope.get(core).scope });
  };
  restore();
  // The header's button may have been pressed before this code was there.
  if (core.state.view.standingPanel === assistantPanel) store();
  const stops = [
    watch(core, ({ team }) => team.aiSettings, restore),
    watch(core, ({ view }) => view.standingPanel, store),
    chosenScope.watch(core, ({ scope }) => scope, store),
  ];
  return () => {
    for (const stop of stops) stop();
  };
}

export const later: FeaturePart = { start: startAssistant };
