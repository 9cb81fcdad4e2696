import type { Feature } from "../../core/feature";
import { AnnouncementBanner } from "./AnnouncementBanner";
import { refreshAnnouncementsSoon, startAnnouncements } from "./announcements";
import { forgetDismissedAnnouncements } from "./dismissed-announcements";

export const announcements: Feature = {
  start: startAnnouncements,
  places: { banner: AnnouncementBanner },
  events: {
    "platform.announcement.changed": (core, { requestId }) => refreshAnnouncementsSoon(core, requestId),
  },
  on: { signedOut: ({ userId }) => forgetDismissedAnnouncements(userId) },
};
