import { useFeatureState } from "../../core/feature-state";
import { useAiFeature } from "../ai-features";
import { type PanelView, panelState } from "./panel-state";

/** The views besides questions and their history, as far as the site has them. */
export function usePanelViews() {
  const hasBriefing = useAiFeature("briefing.today");
  const hasRecap = useAiFeature("recap.daily");
  const hasSchedules = useAiFeature("schedule.manage");
  const hasMemory = useAiFeature("memory.import");
  const hasConnectors = useAiFeature("connector.connect");
  return { hasBriefing, hasRecap, hasSchedules, hasMemory, hasConnectors };
}

/** The view on screen; one that the site doesn't have gives way to the questions. */
export function usePanelView(): PanelView {
  const view = useFeatureState(panelState, (state) => state.view);
  const { hasBriefing, hasRecap, hasSchedules, hasMemory, hasConnectors } = usePanelViews();
  const isThere = {
    ask: true,
    history: true,
    today: hasBriefing || hasRecap || hasSchedules,
    memory: hasMemory,
    connectors: hasConnectors,
  };
  return isThere[view] ? view : "ask";
}
