/*
 * Stores uploaded files and takes them through two timed processes, a scan and a summary. Later
 * changes go through `updateFile`, which alters the stored attachment in place and then announces
 * the message that carries it. The delays run on `company.later`, so closing the company ends
 * whatever is still under way.
 */
import { randomUUID } from "node:crypto";
import type { Attachment, AttachmentAiSummary } from "../../src/contracts/attachments";
import type { Company, Conversation, StoredFile } from "./company";
import { announceUpdate, messageIn } from "./messages";

type NewFile = Pick<Attachment, "fileName" | "contentType"> &
  Partial<Attachment> & { bytes: Uint8Array<ArrayBuffer>; userId: string };

export function addFile(company: Company, conversation: Conversation, file: NewFile): StoredFile {
  const { bytes, userId, ...attachment } = file;
  const id = randomUUID();
  // The caller's attachment fields are spread last, so they can replace defaults such as the scan
  // status.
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
  company.files.set(id, stored);
  return stored;
}

/** Changes what is known of a file, and tells those who see it in a message. */
function updateFile(company: Company, file: StoredFile, changes: Partial<Attachment>): void {
  Object.assign(file.attachment, changes);
  const conversation = company.conversations.get(file.conversationId);
  // A file that is in no message yet is changed without an announcement, since there is no message
  // to announce.
  if (conversation && file.messageId) {
    announceUpdate(company, conversation, messageIn(conversation, file.messageId));
  }
}

/** Scans an uploaded file in steps that take their time; its name can ask for a bad end. */
export function scanFile(company: Company, file: StoredFile): void {
  const { fileName, contentType } = file.attachment;
  // Images other than SVG skip the scan and keep the status that they were stored with.
  if (contentType.startsWith("image/") && contentType !== "image/svg+xml") return;
  // The first match wins, so `infected-scan-failed.pdf` ends as infected. Case matters:
  // `Infected.pdf` ends as clean.
  const outcome = /infected/.test(fileName) ? "infected" : /scan-failed/.test(fileName) ? "failed" : "clean";
  // Set directly, without an announcement. Both delays count from now, so the outcome follows 1.5
  // seconds after `processing`.
  file.attachment.securityScanStatus = "pending";
  company.later(1000, () => updateFile(company, file, { securityScanStatus: "processing" }));
  company.later(2500, () => updateFile(company, file, { securityScanStatus: outcome }));
}

/** Starts a new summary of a file, which is ready after a while unless it is cancelled. */
export function summarizeFile(company: Company, file: StoredFile): AttachmentAiSummary {
  const preparing: AttachmentAiSummary = {
    status: "preparing",
    stage: "extracting",
    progressPercent: 10,
    updatedAt: company.now(),
  };
  updateFile(company, file, { aiSummary: preparing });
  company.later(3000, () => {
    // Compares identity, not content: `updateFile` stored this very object, so a cancellation or a
    // newer summary has put another in its place. The late result is then dropped instead of
    // overwriting it.
    if (file.attachment.aiSummary !== preparing) return;
    const overview = `${file.attachment.fileName}의 핵심 내용을 정리했습니다.`;
    const aiSummary = { overview, insights: [], sourceLocationCount: 1, generatedAt: company.now() };
    updateFile(company, file, { aiSummary: { status: "ready", ...aiSummary } });
  });
  return preparing;
}

export function cancelSummary(company: Company, file: StoredFile): AttachmentAiSummary {
  const cancelled: AttachmentAiSummary = { status: "cancelled", updatedAt: company.now() };
  // Replacing the object is what stops a summary under way; its timer still fires but finds that
  // `preparing` is gone.
  updateFile(company, file, { aiSummary: cancelled });
  return cancelled;
}
