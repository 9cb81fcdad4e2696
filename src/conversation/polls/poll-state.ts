import type { Poll } from "../../contracts/polls";
import { FeatureState } from "../../core/feature-state";
import { SharedRun } from "../../core/shared-run";

interface PollState {
  /** Those of the open conversation. */
  list: Poll[];
  /** The polls that are being changed. */
  busyIds: readonly string[];
  refresh: SharedRun<void>;
}

/** A result may change this often before everybody's eyes. */
const refreshMs = 1000;

export const pollState = new FeatureState<PollState>(() => ({
  list: [],
  busyIds: [],
  refresh: new SharedRun(refreshMs),
}));
