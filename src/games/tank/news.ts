import { FeatureState } from "../../core/feature-state";

/** The latest state of a battle in the open conversation that was heard of, whether or not anybody looks. */
export const tankBattleNews = new FeatureState(() => ({ gameId: "", revision: 0 }));
