/*
 * Starts the rotation and refetch timers, and answers the server's change event with a delayed
 * refetch.
 */
import type { FeaturePart } from "../../core/feature";
import { refreshAnnouncementsSoon, startAnnouncements } from "./turns";

export const later: FeaturePart = {
  start: startAnnouncements,
  events: {
    "platform.announcement.changed": (core, { requestId }) => refreshAnnouncementsSoon(core, requestId),
  },
};
