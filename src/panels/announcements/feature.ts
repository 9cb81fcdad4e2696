/*
 * Registers the banner at once, leaves timers and server events to a part that is imported
 * separately, and clears a person's stored dismissals when they sign out.
 */
import type { Feature } from "../../core/feature";
import { AnnouncementBanner } from "./AnnouncementBanner";
import { forgetDismissedAnnouncements } from "./dismissed-announcements";

export const announcements: Feature = {
  places: { banner: AnnouncementBanner },
  later: () => import("./later"),
  on: { signedOut: ({ userId }) => forgetDismissedAnnouncements(userId) },
};
