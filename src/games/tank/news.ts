import { FeatureState } from "../../core/feature-state";

/** How often the battle of the open conversation has changed: all that is heard of it before anybody looks. */
export const tankBattleNews = new FeatureState(() => ({ changes: 0 }));
