/*
 * Keeps the version history of files opened in the document editor and issues the sessions for
 * editing them. A file's record is made when first asked for, with the uploaded state as its first
 * version. `openDocument` then stores file, user and granted permission under a new token, which
 * the document server shows later.
 */
import { randomBytes, randomUUID } from "node:crypto";
import type { AttachmentVersion, CollaboraSession } from "../../src/contracts/documents";
import type { Company, EditedDocument, StoredFile, TeamUser } from "./company";
import { nameOf } from "./people";

export const documentExtensions = ["docx", "xlsx", "pptx", "odt", "ods", "odp"];

export function documentOf(company: Company, file: StoredFile): EditedDocument {
  const known = company.documents.get(file.attachment.id);
  if (known) return known;
  const document: EditedDocument = { editScope: "owner_only", versions: [] };
  company.documents.set(file.attachment.id, document);
  addVersion(company, document, file, file.userId, null);
  return document;
}

export function addVersion(
  company: Company,
  document: EditedDocument,
  file: StoredFile,
  userId: string,
  restoredFromVersionId: string | null,
): AttachmentVersion {
  // The revision follows from the number of versions kept: after three, the next is 4. Removing a
  // version would make a number appear twice.
  const version: AttachmentVersion = {
    id: randomUUID(),
    revision: document.versions.length + 1,
    sizeBytes: file.attachment.sizeBytes,
    editedByUserId: userId,
    editedByDisplayName: nameOf(company, userId),
    restoredFromVersionId,
    createdAt: company.now(),
  };
  // Newest goes to the front, so index 0 is the current version.
  document.versions.unshift(version);
  return version;
}

/** Opens a document for a person: for editing only when they wish to and may. */
export function openDocument(
  company: Company,
  file: StoredFile,
  user: TeamUser,
  wanted: CollaboraSession["permission"],
): CollaboraSession {
  const { editScope } = documentOf(company, file);
  const isOwner = file.userId === user.id;
  // Under `owner_only`, somebody else who wants to edit gets `view`; under `conversation_members`
  // they get what they asked for. The owner's wish holds in both.
  const permission = isOwner || editScope === "conversation_members" ? wanted : "view";
  const accessToken = randomBytes(32).toString("base64url");
  company.openDocuments.set(accessToken, { file, userId: user.id, permission });
  // `accessTokenTtl` is a moment in epoch milliseconds, eight hours from now, not a duration.
  return {
    attachmentId: file.attachment.id,
    actionUrl: `${company.documentServerUrl}/edit`,
    accessToken,
    accessTokenTtl: Date.now() + 8 * 3_600_000,
    serverOrigin: company.documentServerUrl,
    permission,
    editScope,
    canManagePermissions: isOwner,
  };
}
