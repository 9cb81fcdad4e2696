/*
 * Sends changes of announcements so that a lost answer does not leave their outcome unknown. Each
 * function pairs its request with a test that findAnnouncement applies to the listed
 * announcements, to recognise a change that was made after all. The tests therefore have to tell
 * the new state from the one before.
 */
import {
  createAdminAnnouncement,
  deleteAdminAnnouncement,
  deleteAdminAnnouncementAttachment,
  updateAdminAnnouncement,
  uploadAdminAnnouncementAttachment,
} from "../../../api/console/announcements";
import { clockToleranceMs, serverNow } from "../../../api/server-clock";
import { doOnce, type Making } from "../../../api/unanswered";
import type { Announcement } from "../../../contracts/announcements";
import type { AnnouncementFields, AnnouncementResult } from "../../../contracts/console/announcements";
import { toShownName } from "../../../contracts/fields";
import { findAnnouncement } from "./find-announcement";

/** Saves an announcement, or makes it where none is `opened`. `saving` knows of earlier tries whose answers were lost. */
export async function saveAnnouncement(
  saving: Making<AnnouncementResult>,
  fields: AnnouncementFields,
  opened: Announcement | undefined,
): Promise<AnnouncementResult> {
  // If an earlier try did get through, its announcement takes the place of `opened`. A new
  // announcement is then updated instead of made twice, and the update names the revision that try
  // led to.
  const known = (await saving.findEarlier())?.announcement ?? opened;
  // Taken before the request and set back by the tolerance, so a slight difference between the
  // clocks does not hide an announcement made just now.
  const askedAt = serverNow() - clockToleranceMs;
  // An update shows itself by the same id with a higher revision. A new announcement has no known
  // id, so its title, text and time of creation have to do.
  const isSaved = (one: Announcement) =>
    one.title === fields.title.trim() &&
    one.text.trim() === fields.text.trim() &&
    (known ? one.id === known.id && one.revision > known.revision : Date.parse(one.createdAt) >= askedAt);
  return saving.make(
    () =>
      known
        ? updateAdminAnnouncement(known.id, { ...fields, expectedRevision: known.revision })
        : createAdminAnnouncement(fields),
    () => findAnnouncement(isSaved),
  );
}

export function archiveAnnouncement(known: Announcement): Promise<AnnouncementResult> {
  // Archiving goes through the delete request, yet its success is read from the state of an
  // announcement that is still listed.
  const isArchived = (one: Announcement) => one.id === known.id && one.publicationState === "archived";
  return doOnce(
    () => deleteAdminAnnouncement(known),
    () => findAnnouncement(isArchived),
  );
}

/** Attaches a file; `attachments` are those that were there before, of which one may have the same name. */
export function attachFile({ id, attachments }: Announcement, file: File): Promise<AnnouncementResult> {
  const known = new Set(attachments.map((attachment) => attachment.id));
  // Macs take letters and their marks apart.
  const fileName = toShownName(file.name);
  // The name alone would also match an older file of that name; an id outside `known` shows that
  // this upload arrived.
  const isAttached = (one: Announcement) =>
    one.id === id && one.attachments.some((it) => it.fileName === fileName && !known.has(it.id));
  return doOnce<AnnouncementResult>(
    () => uploadAdminAnnouncementAttachment(id, file),
    () => findAnnouncement(isAttached),
  );
}

export function removeFile(announcementId: string, attachmentId: string): Promise<AnnouncementResult> {
  // The announcement itself must be found without the file. One that is not listed at all proves
  // nothing.
  const isRemoved = ({ id, attachments }: Announcement) =>
    id === announcementId && !attachments.some((attachment) => attachment.id === attachmentId);
  return doOnce<AnnouncementResult>(
    () => deleteAdminAnnouncementAttachment(announcementId, attachmentId),
    () => findAnnouncement(isRemoved),
  );
}
