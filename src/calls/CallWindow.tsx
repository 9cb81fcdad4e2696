import { useFeatureState } from "../core/feature-state";
import { lazyScreen } from "../lib/lazy";
import { callState, hasCallWindow } from "./call-state";

const DirectCallPanel = lazyScreen(
  () => import("./DirectCallPanel"),
  (module) => module.DirectCallPanel,
);

/** The window of the call that the person is in, places or gets. */
export function CallWindow() {
  return useFeatureState(callState, hasCallWindow) && <DirectCallPanel />;
}
