import "../../ui/forced-colors.css";
import type { FeaturePart } from "../../core/feature";
import { startFollowingFocus } from "../../ui/lost-focus";
import { TooltipLayer } from "../../ui/TooltipLayer";
import { Notices } from "./Notices";

export const later: FeaturePart = {
  start: startFollowingFocus,
  places: {
    overlay: () => (
      <>
        <Notices />
        <TooltipLayer />
      </>
    ),
  },
};
