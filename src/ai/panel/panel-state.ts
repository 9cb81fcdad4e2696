import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";

export type PanelView = "ask" | "history" | "today" | "memory" | "connectors";

interface PanelState {
  view: PanelView;
  /** Once opened, the day's view goes on behind the others. */
  hasOpenedToday: boolean;
  /** The clock that tells which day it is, for all that the panel shows. */
  now: number;
}

/** Begins anew each time the panel opens. */
export const panelState = new FeatureState<PanelState>(() => ({
  view: "ask",
  hasOpenedToday: false,
  now: Date.now(),
}));

export function openPanelView(core: Core, view: PanelView): void {
  panelState.patch(core, ({ hasOpenedToday }) => ({
    view,
    hasOpenedToday: hasOpenedToday || view === "today",
  }));
}
