/*
 * Carries the console's changes to announcements, to the banner and to the files attached to
 * either. There is one banner, addressed without an id, whereas an announcement is named by its id
 * in the path. Uploads and removals of files answer with attachment contracts of their own, not
 * with the contract that an update of the banner or the announcement uses.
 */
import { type Announcement, AnnouncementBanner } from "../../contracts/announcements";
import {
  AnnouncementAttachmentResult,
  type AnnouncementBannerUpdate,
  type AnnouncementCreate,
  AnnouncementPage,
  AnnouncementResult,
  type AnnouncementUpdate,
  BannerAttachmentResult,
} from "../../contracts/console/announcements";
import { postFile } from "../files";
import { del, get, patch, post, put, url } from "../request";

export const updateAdminAnnouncementBanner = (banner: AnnouncementBannerUpdate) =>
  put(AnnouncementBanner, "/api/v1/admin/announcement-banner", banner);

export const uploadAdminAnnouncementBannerAttachment = (file: File) =>
  postFile(BannerAttachmentResult, "/api/v1/admin/announcement-banner/attachments", file);

/**
 * One id is enough here, since the banner itself has none; a file of an announcement needs the
 * announcement's id as well.
 */
export const deleteAdminAnnouncementBannerAttachment = (attachmentId: string) =>
  del(BannerAttachmentResult, url`/api/v1/admin/announcement-banner/attachments/${attachmentId}`);

/**
 * Pages by position and not by cursor: with the default `limit` of 50, the second page starts at
 * `offset` 50. A call without arguments still sends both, as `?limit=50&offset=0`.
 */
export const listAdminAnnouncements = (limit = 50, offset = 0) =>
  get(AnnouncementPage, "/api/v1/admin/announcements", { query: { limit, offset } });

export const createAdminAnnouncement = (announcement: AnnouncementCreate) =>
  post(AnnouncementResult, "/api/v1/admin/announcements", announcement);

/**
 * Sends `announcement` just as the caller built it, while the deletion below takes its
 * `expectedRevision` from the record.
 */
export const updateAdminAnnouncement = (announcementId: string, announcement: AnnouncementUpdate) =>
  patch(AnnouncementResult, url`/api/v1/admin/announcements/${announcementId}`, announcement);

/** Archives the announcement, if nobody has changed it since it was read. */
export const deleteAdminAnnouncement = ({ id, revision }: Announcement) =>
  del(AnnouncementResult, url`/api/v1/admin/announcements/${id}`, { expectedRevision: revision });

/**
 * The id is part of the path, so a new announcement has to be created before files can be added to
 * it.
 */
export const uploadAdminAnnouncementAttachment = (announcementId: string, file: File) =>
  postFile(
    AnnouncementAttachmentResult,
    url`/api/v1/admin/announcements/${announcementId}/attachments`,
    file,
  );

export const deleteAdminAnnouncementAttachment = (announcementId: string, attachmentId: string) =>
  del(
    AnnouncementAttachmentResult,
    url`/api/v1/admin/announcements/${announcementId}/attachments/${attachmentId}`,
  );
