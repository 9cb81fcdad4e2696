import type { Poll } from "../../contracts/polls";
import { FeatureState } from "../../core/feature-state";

interface PollState {
  /** Those of the open conversation. */
  list: Poll[];
  /** The poll that is being changed. */
  busyId: string | undefined;
}

export const pollState = new FeatureState<PollState>(() => ({ list: [], busyId: undefined }));
