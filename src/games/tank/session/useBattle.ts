import { useFeatureState } from "../../../core/feature-state";
import { battleState, type TankBattle } from "./tank-battle";

/** Draws again when the selected value changes. */
export function useBattle<Value>(select: (battle: TankBattle) => Value): Value {
  return useFeatureState(battleState, select);
}
