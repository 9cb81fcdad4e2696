import type { FeaturePart } from "../../core/feature";
import { startFollowingFocus } from "../../ui/lost-focus";
import { TooltipLayer } from "../../ui/TooltipLayer";
import { Notices } from "./Notices";
import { guardStrayPresses } from "./stray-presses";

export const later: FeaturePart = {
  start() {
    const stops = [guardStrayPresses(), startFollowingFocus()];
    return () => {
      for (const stop of stops) stop();
    };
  },
  places: {
    overlay: () => (
      <>
        <Notices />
        <TooltipLayer />
      </>
    ),
  },
};
