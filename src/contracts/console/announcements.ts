/*
 * Defines what administrators send to write board announcements and the banner, and what they get
 * back. The field sets and their cross-field checks come from the shared announcements module; the
 * write schemas here attach those checks and add the rules that hold for creating and updating.
 */
import * as z from "zod/mini";
import {
  Announcement,
  AnnouncementAttachment,
  AnnouncementBanner,
  AnnouncementBoard,
  announcementFields,
  bannerFields,
  checkAnnouncement,
  checkBanner,
} from "../announcements";
import { Count, checked, integer, list } from "../fields";

export const AnnouncementBannerUpdate = checked(bannerFields, z.superRefine(checkBanner));
export type AnnouncementBannerUpdate = z.infer<typeof AnnouncementBannerUpdate>;

export const BannerAttachmentResult = z.object({
  banner: AnnouncementBanner,
  attachment: AnnouncementAttachment,
});
export type BannerAttachmentResult = z.infer<typeof BannerAttachmentResult>;

/** What an administrator writes of a board announcement. */
export const AnnouncementFields = checked(announcementFields, z.superRefine(checkAnnouncement));
export type AnnouncementFields = z.infer<typeof AnnouncementFields>;

/**
 * Adds its rule on top of AnnouncementFields, so checkAnnouncement still applies. The archived
 * state is refused only here; this rule does not bind an update.
 */
export const AnnouncementCreate = checked(
  AnnouncementFields,
  z.refine((announcement) => announcement.publicationState !== "archived", {
    path: ["publicationState"],
    message: "A new announcement cannot start archived",
  }),
);
export type AnnouncementCreate = z.infer<typeof AnnouncementCreate>;

/**
 * Extends the plain announcementFields and attaches checkAnnouncement afterwards, so that the
 * check covers the extended object. expectedRevision is required, which lets the receiver compare
 * it with the stored revision.
 */
export const AnnouncementUpdate = checked(
  z.extend(announcementFields, { expectedRevision: Count }),
  z.superRefine(checkAnnouncement),
);
export type AnnouncementUpdate = z.infer<typeof AnnouncementUpdate>;

export const AnnouncementPage = z.object({
  announcements: list(Announcement, 0, 100),
  total: Count,
  limit: integer(1, 100),
  offset: Count,
});
export type AnnouncementPage = z.infer<typeof AnnouncementPage>;

export const AnnouncementResult = z.object({ announcement: Announcement, board: AnnouncementBoard });
export type AnnouncementResult = z.infer<typeof AnnouncementResult>;

export const AnnouncementAttachmentResult = z.extend(AnnouncementResult, {
  attachment: AnnouncementAttachment,
});
export type AnnouncementAttachmentResult = z.infer<typeof AnnouncementAttachmentResult>;
