import { serverNow } from "../../api/server-clock";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";

export type PanelView = "ask" | "history" | "today" | "memory" | "connectors";

interface PanelState {
  view: PanelView;
  /** Those that have been opened since the panel was. */
  opened: ReadonlySet<PanelView>;
  /** The clock that tells which day it is, for all that the panel shows. */
  now: number;
}

/** Begins anew each time the panel opens. */
export const panelState = new FeatureState<PanelState>(() => ({
  view: "ask",
  opened: new Set(),
  now: serverNow(),
}));

export function openPanelView(core: Core, view: PanelView): void {
  panelState.patch(core, ({ opened }) => ({ view, opened: new Set([...opened, view]) }));
}
