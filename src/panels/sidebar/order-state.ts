import { FeatureState } from "../../core/feature-state";

/** Whether a new order of the direct messages is on its way. */
export const directMessageOrder = new FeatureState(() => ({ isSaving: false }));
