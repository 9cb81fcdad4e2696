import * as z from "zod";
import {
  Announcement,
  AnnouncementAttachment,
  AnnouncementBanner,
  AnnouncementBoard,
  AnnouncementRevisionRequest,
  announcementFields,
  bannerFields,
  checkAnnouncement,
  checkBanner,
} from "../announcements";

export const AnnouncementBannerUpdate = bannerFields.superRefine(checkBanner);
export type AnnouncementBannerUpdate = z.infer<typeof AnnouncementBannerUpdate>;

export const BannerAttachmentResult = z.object({
  banner: AnnouncementBanner,
  attachment: AnnouncementAttachment,
});
export type BannerAttachmentResult = z.infer<typeof BannerAttachmentResult>;

/** What an administrator writes of a board announcement. */
export const AnnouncementFields = announcementFields.superRefine(checkAnnouncement);
export type AnnouncementFields = z.infer<typeof AnnouncementFields>;

export const AnnouncementCreate = AnnouncementFields.refine(
  (announcement) => announcement.publicationState !== "archived",
  { path: ["publicationState"], message: "A new announcement cannot start archived" },
);
export type AnnouncementCreate = z.infer<typeof AnnouncementCreate>;

export const AnnouncementUpdate = announcementFields
  .extend(AnnouncementRevisionRequest.shape)
  .superRefine(checkAnnouncement);
export type AnnouncementUpdate = z.infer<typeof AnnouncementUpdate>;

export const AnnouncementPage = z.object({
  announcements: z.array(Announcement).max(100),
  total: z.int().min(0),
  limit: z.int().min(1).max(100),
  offset: z.int().min(0),
});
export type AnnouncementPage = z.infer<typeof AnnouncementPage>;

export const AnnouncementResult = z.object({ announcement: Announcement, board: AnnouncementBoard });
export type AnnouncementResult = z.infer<typeof AnnouncementResult>;

export const AnnouncementAttachmentResult = AnnouncementResult.extend({ attachment: AnnouncementAttachment });
export type AnnouncementAttachmentResult = z.infer<typeof AnnouncementAttachmentResult>;
