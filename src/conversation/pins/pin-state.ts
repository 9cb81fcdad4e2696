import type { PinnedMessage } from "../../contracts/resources";
import { FeatureState } from "../../core/feature-state";

interface PinState {
  /** The pinned messages of the open conversation, the latest first. */
  list: readonly PinnedMessage[];
  status: "loading" | "loaded" | "failed";
}

export const pinState = new FeatureState<PinState>(() => ({ list: [], status: "loading" }));
