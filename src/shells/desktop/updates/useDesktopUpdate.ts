/*
 * Subscribes a component to the stored knowledge and derives its description on each render, with
 * the shell's abilities read anew.
 */
import { useFeatureState } from "../../../core/feature-state";
import { canRestart } from "./follow-updates";
import { describeUpdate, desktopUpdate } from "./update-state";

export type DesktopUpdate = ReturnType<typeof describeUpdate>;

export function useDesktopUpdate(): DesktopUpdate {
  return describeUpdate(
    useFeatureState(desktopUpdate, (state) => state),
    canRestart(),
  );
}
