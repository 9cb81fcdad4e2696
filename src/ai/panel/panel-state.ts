import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import { isAiFeatureEnabled } from "../ai-features";

export type PanelView = "ask" | "history" | "today" | "memory" | "connectors";

interface PanelState {
  view: PanelView;
  /** Once opened, the day's view goes on behind the others. */
  hasOpenedToday: boolean;
  /** The clock that tells which day it is, for all that the panel shows. */
  now: number;
}

/** Whether the page was left to connect an account and has just been come back to. */
export function isBackFromConsent({ state: { team, view } }: Core): boolean {
  const isOn = isAiFeatureEnabled(team.aiSettings, "connector.connect");
  return isOn && new URLSearchParams(view.query).has("connector");
}

/** Begins anew each time the panel opens. */
export const panelState = new FeatureState<PanelState>((core) => ({
  view: isBackFromConsent(core) ? "connectors" : "ask",
  hasOpenedToday: false,
  now: Date.now(),
}));

export function openPanelView(core: Core, view: PanelView): void {
  panelState.patch(core, ({ hasOpenedToday }) => ({
    view,
    hasOpenedToday: hasOpenedToday || view === "today",
  }));
}
