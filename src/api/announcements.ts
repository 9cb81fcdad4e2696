import { AnnouncementBoard } from "../contracts/announcements";
import { get, post, url } from "./request";

export const getActiveAnnouncements = () => get(AnnouncementBoard, "/api/v1/announcements/active");

/** Hides an announcement in the revision that the person saw and answers with the board that remains. */
export const dismissAnnouncement = (announcementId: string, expectedRevision: number) =>
  post(AnnouncementBoard, url`/api/v1/announcements/${announcementId}/dismiss`, { expectedRevision });
