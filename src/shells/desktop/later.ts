/*
 * Gives the core the desktop part's start function and its two components, both of which read the
 * state that start fills.
 */
import type { FeaturePart } from "../../core/feature";
import { DesktopUpdateNotice } from "./updates/DesktopUpdateNotice";
import { DesktopUpdates } from "./updates/DesktopUpdates";
import { followUpdates } from "./updates/follow-updates";

export const later: FeaturePart = {
  start: followUpdates,
  places: { overlay: DesktopUpdateNotice, productMenu: DesktopUpdates },
};
