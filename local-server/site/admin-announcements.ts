/*
 * Lets administrators list, create, change and archive announcements and manage their files. Every
 * change ends in save, which raises the revision, tells everybody and returns the announcement
 * with the fresh board. Announcements live in the list shared with the public board, while the
 * contents of files are kept apart in filesOf and served by an open route. Edits and archiving
 * must name the revision they started from.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import {
  type Announcement,
  AnnouncementRevisionRequest,
  maxAnnouncementAttachments,
} from "../../src/contracts/announcements";
import {
  AnnouncementAttachmentResult,
  AnnouncementCreate,
  AnnouncementPage,
  AnnouncementResult,
  AnnouncementUpdate,
} from "../../src/contracts/console/announcements";
import { queryInteger } from "../../src/contracts/fields";
import type { Company } from "../core/company";
import { found, Refusal } from "../core/errors";
import type { FileContent } from "../core/files";
import { ownState } from "../core/own-state";
import { adminRoute, type Call, openRoute, type Route } from "../core/route";
import { activeBoard, announcementsIn, tellEverybody } from "./announcements";

/**
 * File contents by attachment id. The announcement itself carries just the description and the
 * address, so both places must be changed together when a file comes or goes.
 */
const filesOf = ownState((_: Company) => new Map<string, FileContent & { fileName: string }>());
const maxFileMegabytes = 100;
const PageQuery = z.object({ limit: queryInteger(1, 100), offset: queryInteger(0) });

function save(call: Call, announcement: Announcement, change: Partial<Announcement>) {
  const { company } = call;
  // The revision and the time are assigned after the change, so nothing in the change can override
  // them. An announcement at revision 3 leaves here at 4.
  const revision = announcement.revision + 1;
  Object.assign(announcement, change, { revision, updatedAt: company.now() });
  // This must follow the assignment, because the board that is sent out is worked out from the
  // list as it stands.
  tellEverybody(company);
  return { announcement, board: activeBoard(company) };
}

function pickAnnouncement(call: Call<"announcementId">): Announcement {
  return call.pick(announcementsIn(call.company), "announcementId");
}

function checkRevision(announcement: Announcement, expected: number): void {
  // Guards against overwriting unseen work: if two administrators both opened revision 3, the
  // first to save makes it 4, and the second, still expecting 3, is refused with a conflict.
  if (announcement.revision === expected) return;
  throw new Refusal(409, "ANNOUNCEMENT_REVISION_CONFLICT", "The announcement has changed");
}

/** What system administrators do with the board. */
export const adminAnnouncementRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/announcements", (call) => {
    const { limit, offset } = call.query(PageQuery);
    const all = announcementsIn(call.company);
    // With an offset of 40 and a limit of 20 this gives the entries at 40 to 59. An offset past
    // the end gives an empty page, and the total still counts the whole list.
    const announcements = all.slice(offset, offset + limit);
    return call.answer(AnnouncementPage, { announcements, total: all.length, limit, offset });
  }),
  adminRoute("POST", "/admin/announcements", async (call) => {
    const { company } = call;
    const fields = await call.body(AnnouncementCreate);
    const createdAt = company.now();
    // The revision starts at 0 because save raises it at once, so the first one that anybody
    // receives is 1.
    const created = {
      ...fields,
      id: randomUUID(),
      revision: 0,
      createdAt,
      updatedAt: createdAt,
      attachments: [],
    };
    // The newest goes to the front. It must be in the list before save runs, or the board sent to
    // everybody would lack it.
    announcementsIn(company).unshift(created);
    return call.answer(AnnouncementResult, save(call, created, {}));
  }),
  adminRoute("PATCH", "/admin/announcements/:announcementId", async (call) => {
    const announcement = pickAnnouncement(call);
    // The expected revision is split off here so that it is checked but not stored as a field of
    // the announcement.
    const { expectedRevision, ...fields } = await call.body(AnnouncementUpdate);
    checkRevision(announcement, expectedRevision);
    return call.answer(AnnouncementResult, save(call, announcement, fields));
  }),
  adminRoute("DELETE", "/admin/announcements/:announcementId", async (call) => {
    const announcement = pickAnnouncement(call);
    checkRevision(announcement, (await call.body(AnnouncementRevisionRequest)).expectedRevision);
    // The entry stays in the list with its files, so administrators can still see it, while the
    // board leaves it out because it is no longer published.
    return call.answer(AnnouncementResult, save(call, announcement, { publicationState: "archived" }));
  }),
  adminRoute("POST", "/admin/announcements/:announcementId/attachments", async (call) => {
    const announcement = pickAnnouncement(call);
    const file = await call.upload(maxFileMegabytes);
    // The count is checked after the upload has arrived. From here to save nothing is awaited, so
    // two uploads at the same time cannot both take the last place.
    if (announcement.attachments.length >= maxAnnouncementAttachments) {
      throw new Refusal(
        409,
        "ANNOUNCEMENT_ATTACHMENT_LIMIT",
        `공지에는 파일을 ${maxAnnouncementAttachments}개까지 첨부할 수 있습니다.`,
        `An announcement can have up to ${maxAnnouncementAttachments} files.`,
      );
    }
    // One id names the stored content, the attachment and its address, which is how the download
    // route finds the file again.
    const id = randomUUID();
    filesOf(call.company).set(id, file);
    // A file that came without a content type is described as plain binary data.
    const attachment = {
      id,
      fileName: file.fileName,
      contentType: file.contentType || "application/octet-stream",
      sizeBytes: file.bytes.byteLength,
      url: `/api/v1/announcement-attachments/${id}`,
      createdAt: call.company.now(),
    };
    // Adding a file asks for no expected revision but still raises it, so an edit begun before the
    // upload is refused as outdated.
    const saved = save(call, announcement, { attachments: [...announcement.attachments, attachment] });
    return call.answer(AnnouncementAttachmentResult, { ...saved, attachment });
  }),
  adminRoute("DELETE", "/admin/announcements/:announcementId/attachments/:attachmentId", (call) => {
    const announcement = pickAnnouncement(call);
    const attachment = call.pick(announcement.attachments, "attachmentId");
    // The stored content goes as well, so the old address stops working. The answer still
    // describes the attachment that was removed.
    filesOf(call.company).delete(attachment.id);
    const attachments = announcement.attachments.filter(({ id }) => id !== attachment.id);
    return call.answer(AnnouncementAttachmentResult, {
      ...save(call, announcement, { attachments }),
      attachment,
    });
  }),
  openRoute("GET", "/announcement-attachments/:attachmentId", (call) =>
    call.file(found(filesOf(call.company).get(call.param("attachmentId")), "Attachment"), "attachment"),
  ),
];
