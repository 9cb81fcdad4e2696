import { useFeatureState } from "../../core/feature-state";
import { useAiFeature } from "../ai-features";
import { panelParts } from "./panel-parts";
import { type PanelView, panelState } from "./panel-state";

/** The views besides questions and their history, as far as the site has them. */
export function usePanelViews() {
  const { ReportCard, TodayWork, ScheduledTasks, Memory, ConnectedApps } = panelParts;
  const hasBriefing = useAiFeature("briefing.today") && TodayWork !== undefined;
  const hasRecap = useAiFeature("recap.daily") && ReportCard !== undefined;
  const hasSchedules = useAiFeature("schedule.manage") && ScheduledTasks !== undefined;
  const hasMemory = useAiFeature("memory.import") && Memory !== undefined;
  const hasConnectors = useAiFeature("connector.connect") && ConnectedApps !== undefined;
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
