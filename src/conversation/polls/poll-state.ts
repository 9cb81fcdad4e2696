import type { Poll } from "../../contracts/polls";
import { FeatureState } from "../../core/feature-state";
import { SharedRun } from "../../core/shared-run";

interface PollState {
  /** Those of the open conversation. */
  list: Poll[];
  /** The poll that is being changed. */
  busyId: string | undefined;
  refresh: SharedRun<void>;
}

/** A result may change this often before everybody's eyes. */
const refreshMs = 1000;

export const pollState = new FeatureState<PollState>(() => ({
  list: [],
  busyId: undefined,
  refresh: new SharedRun(refreshMs),
}));
