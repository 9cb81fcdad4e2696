/*
 * Takes in uploaded files, scans them in pretence and hands them out again. A file is kept with
 * its bytes in the per-company map from filesIn and belongs to a conversation from the start, but
 * to a message only once messageId is set. An upload is checked against the team's file policy,
 * stored by addFile, and then given to scanFile, which moves its status on in the background
 * through updateFile. Downloads read that same status and are refused until it allows them.
 */
import { randomUUID } from "node:crypto";
import * as z from "zod/mini";
import { Attachment } from "../../src/contracts/attachments";
import { antivirus } from "../console/operations/file-policies";
import { filePolicy } from "../console/policies";
import type { Company } from "../core/company";
import { forbidden, found, Refusal } from "../core/errors";
import type { FileContent } from "../core/files";
import { ownState } from "../core/own-state";
import { type Call, type Route, route } from "../core/route";
import { type Conversation, conversationFor, conversationsIn, placeOf } from "./conversation";
import { announceUpdate, messageIn } from "./message";

/**
 * What the server holds of a file. Access goes by conversationId, deletion by userId, and
 * messageId stays null until a message takes the file in.
 */
export interface StoredFile extends Pick<FileContent, "bytes"> {
  attachment: Attachment;
  conversationId: string;
  userId: string;
  messageId: string | null;
}

/**
 * Any attachment field may be given and then wins over the default in addFile.
 */
type NewFile = Pick<Attachment, "fileName"> & Partial<Attachment> & FileContent & { userId: string };

/** By attachment id. */
export const filesIn = ownState((_: Company) => new Map<string, StoredFile>());

/**
 * Stores a file under a new id. The spread of the given fields comes last and overrides the
 * defaults, so a caller can set another scan status, for example. An id must not be among them,
 * because the map key and the url use the one made here.
 */
export function addFile(company: Company, conversation: Conversation, file: NewFile): StoredFile {
  const { bytes, userId, ...attachment } = file;
  const id = randomUUID();
  const stored: StoredFile = {
    attachment: {
      id,
      sizeBytes: bytes.byteLength,
      url: `/api/v1/attachments/${id}`,
      securityScanStatus: "not_required",
      ...attachment,
    },
    bytes,
    conversationId: conversation.id,
    userId,
    messageId: null,
  };
  filesIn(company).set(id, stored);
  return stored;
}

/** The file that a request names: an own one, or one of a conversation that the person is in. */
export function fileOf(call: Call<"attachmentId">): StoredFile {
  // The call to conversationFor is made for its check alone; its result is not needed.
  const file = found(filesIn(call.company).get(call.param("attachmentId")), "Attachment");
  conversationFor(call.company, file.conversationId, call.user);
  return file;
}

/** What a text file says; other files cannot be read here. */
export function linesOf(company: Company, { id, contentType }: Attachment): string[] {
  // The empty object lets an unknown id end in an empty list instead of an error. A text of `a`,
  // line break, `b` gives two lines, and an empty text file gives one empty line.
  const { bytes } = filesIn(company).get(id) ?? {};
  return bytes && contentType.startsWith("text/") ? new TextDecoder().decode(bytes).split("\n") : [];
}

/** Changes what is known of a file, and tells those who see it in a message. */
export function updateFile(company: Company, file: StoredFile, changes: Partial<Attachment>): void {
  // Changes the attachment in place, so whoever holds the same object sees the new values without
  // fetching it again.
  Object.assign(file.attachment, changes);
  const conversation = conversationsIn(company).get(file.conversationId);
  // A file that is in no message yet is seen by nobody else, so there is nobody to tell.
  if (conversation && file.messageId) {
    announceUpdate(company, conversation, messageIn(conversation, file.messageId));
  }
}

/** Scans an uploaded file, if administrators want it, in steps that take their time; its name can ask for a bad end. */
function scanFile(company: Company, file: StoredFile): void {
  const { fileName, contentType } = file.attachment;
  const scanner = antivirus.of(company);
  // Images are not scanned, apart from SVG, which is XML and can contain scripts. Such files keep
  // the status that addFile gave them and can be fetched at once.
  if (!scanner.enabled || (contentType.startsWith("image/") && contentType !== "image/svg+xml")) return;
  // A name that contains both words counts as infected, since that is tested first.
  const outcome = /infected/.test(fileName) ? "infected" : /scan-failed/.test(fileName) ? "failed" : "clean";
  // Set before the background work begins, so the answer to the upload already says pending and no
  // download slips through in between.
  file.attachment.securityScanStatus = "pending";
  company.inBackground(async () => {
    // Each step waits first and then shows its status: processing after 1 second, the outcome 1.5
    // seconds later, 2.5 seconds after the upload.
    const steps = [
      [1000, "processing"],
      [1500, outcome],
    ] as const;
    for (const [takesMs, securityScanStatus] of steps) {
      await company.pause(takesMs);
      // Files that wait when the scanner is switched off are released unscanned.
      if (!scanner.enabled) return updateFile(company, file, { securityScanStatus: "not_required" });
      updateFile(company, file, { securityScanStatus });
    }
    // Reached when both steps are through. A scan cut short by switching the scanner off returns
    // earlier and is not counted.
    scanner.lastCompletedAt = company.now();
    if (outcome === "infected") scanner.infectedFiles += 1;
    if (outcome === "failed") scanner.failedFiles += 1;
  });
}

async function upload(call: Call<"conversationId">): Promise<Response> {
  const { conversation } = placeOf(call);
  const { maxFileSizeMb, allowedExtensions } = filePolicy.of(call.company.team(conversation.teamId));
  const content = await call.upload(maxFileSizeMb);
  // The name is put in lower case, so `Report.PDF` passes for `pdf`. The entries are compared as
  // they stand and need to be in lower case themselves. The dot is part of the comparison: `mypdf`
  // does not pass.
  const name = content.fileName.toLowerCase();
  if (!allowedExtensions.some((extension) => extension === "*" || name.endsWith(`.${extension}`))) {
    throw new Refusal(
      415,
      "FILE_TYPE_NOT_ALLOWED",
      "팀에서 허용하지 않는 파일 형식입니다.",
      "The team does not allow files of this type.",
    );
  }
  const file = addFile(call.company, conversation, { ...content, userId: call.user.id });
  // Comes before the answer, which therefore shows the pending status if a scan is due.
  scanFile(call.company, file);
  return call.answer(Attachment, file.attachment);
}

export const attachmentRoutes: readonly Route[] = [
  route("POST", "/channels/:conversationId/attachments", upload),
  route("POST", "/direct-messages/:conversationId/attachments", upload),
  route("GET", "/attachments/:attachmentId", (call) => {
    const { attachment, bytes } = fileOf(call);
    const { securityScanStatus, contentType, fileName } = attachment;
    // Names the two statuses that let a file out. The rest, whether still waiting, infected or
    // failed, hold it back, and so would a status added later.
    if (securityScanStatus !== "clean" && securityScanStatus !== "not_required") {
      throw new Refusal(
        409,
        "ATTACHMENT_NOT_SAFE",
        "검사를 통과하지 않은 파일입니다.",
        "The file has not passed its scan.",
      );
    }
    const { preview } = call.query(z.object({ preview: z.optional(z.literal("1")) }));
    const showsItself = /^(image|video|audio)\/|pdf|html/.test(contentType);
    // With `preview=1`, a type that is not shown by itself goes out as plain text:
    // `application/json` becomes `text/plain`, while `image/png` and `application/pdf` stay what
    // they are. Without it, the stored type is kept.
    const shownType = preview && !showsItself ? "text/plain" : contentType;
    return call.file({ bytes, fileName, contentType: shownType });
  }),
  route("DELETE", "/attachments/:attachmentId", (call) => {
    const file = fileOf(call);
    if (file.userId !== call.user.id) throw forbidden("The file belongs to somebody else");
    // A message refers to its files, so one that is in use cannot be deleted, not even by its
    // owner.
    if (file.messageId) throw new Refusal(409, "ATTACHMENT_IN_USE", "The file belongs to a message");
    filesIn(call.company).delete(file.attachment.id);
    return call.done();
  }),
];
