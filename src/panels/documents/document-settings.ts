import type { CollaboraSettings } from "../../contracts/documents";
import { FeatureState } from "../../core/feature-state";

/** What the online editor opens in this team; it stays closed where that cannot be had. */
export const documentSettings = new FeatureState<{ settings: CollaboraSettings | undefined }>(() => ({
  settings: undefined,
}));
