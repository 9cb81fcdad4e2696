import type { Feature } from "../../core/feature";
import { refreshAnnouncementsSoon, startAnnouncements } from "./announcements";
import { forgetDismissedAnnouncements } from "./dismissed-announcements";

export const announcements: Feature = {
  start: startAnnouncements,
  events: {
    "platform.announcement.changed": (core, { requestId }) => refreshAnnouncementsSoon(core, requestId),
  },
  on: { signedOut: ({ userId }) => forgetDismissedAnnouncements(userId) },
};
