import { useFeatureState } from "../core/feature-state";
import { withEnglish } from "../language/english-tables";
import { lazyScreen } from "../lib/lazy";
import { callState, hasCallWindow } from "./call-state";

const DirectCallPanel = lazyScreen(
  () => withEnglish(import("./DirectCallPanel"), () => import("./english")),
  (module) => module.DirectCallPanel,
);

/** The window of the call that the person is in, places or gets. */
export function CallWindow() {
  return useFeatureState(callState, hasCallWindow) && <DirectCallPanel />;
}
