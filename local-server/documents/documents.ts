/*
 * Keeps the versions and the edit scope of files opened in the document editor, and hands out
 * sessions for it. openDocument settles between viewing and editing by the company's settings, the
 * file's owner and the edit scope, and stores the result under a random token. The document server
 * looks that token up and saves through addVersion. A version describes a save or a restore and
 * holds no file contents.
 */
import { randomBytes, randomUUID } from "node:crypto";
import {
  CollaboraAdminSettings,
  CollaboraSettingsUpdate,
  CollaboraTestResult,
} from "../../src/contracts/console/document-server";
import {
  AttachmentVersion,
  AttachmentVersionList,
  type CollaboraEditScope,
  CollaboraPermission,
  CollaboraPermissionUpdate,
  CollaboraSession,
  CollaboraSessionRequest,
  CollaboraSettings,
} from "../../src/contracts/documents";
import { fileOf, type StoredFile } from "../conversation/attachments";
import type { Company, TeamUser } from "../core/company";
import { forbidden, Refusal } from "../core/errors";
import { ownState } from "../core/own-state";
import { adminRoute, type Route, route } from "../core/route";
import { companySettings } from "../core/settings";
import { nameOf } from "../people/people";

const settings = companySettings({
  path: "/admin/collabora",
  record: CollaboraAdminSettings,
  method: "PATCH",
  change: CollaboraSettingsUpdate,
  initial: {
    mode: "edit",
    // The real server is reached by https only; sessions name the address that this one has.
    serverUrl: "https://documents.haeon.example",
    supportedExtensions: ["docx", "xlsx", "pptx", "odt", "ods", "odp"],
  },
});

/** What is kept of a file once somebody has opened it in the document editor. */
interface EditedDocument {
  editScope: CollaboraEditScope;
  /** The latest first. */
  versions: AttachmentVersion[];
}

/** Somebody's document in the editor. */
interface OpenDocument {
  file: StoredFile;
  userId: string;
  permission: CollaboraSession["permission"];
}

const editedDocumentOf = ownState(
  (_: StoredFile): EditedDocument => ({ editScope: "owner_only", versions: [] }),
);

/**
 * The url stays empty until startDocumentServer has set it.
 */
export const documentServerOf = ownState((_: Company) => ({
  url: "",
  /** By the token that the document server shows. */
  open: new Map<string, OpenDocument>(),
}));

/**
 * The first version is made when a file is first asked for, in the name of its uploader, so a
 * history read through here is never empty.
 */
function documentOf(company: Company, file: StoredFile): EditedDocument {
  const document = editedDocumentOf(file);
  if (document.versions.length === 0) addVersion(company, file, file.userId, null);
  return document;
}

export function addVersion(
  company: Company,
  file: StoredFile,
  userId: string,
  restoredFromVersionId: string | null,
): AttachmentVersion {
  // Taken from editedDocumentOf, because documentOf calls this function while the list is empty
  // and the two would call each other without end.
  const { versions } = editedDocumentOf(file);
  // Revisions count from 1, so after two versions comes revision 3. This holds only as long as no
  // version is ever removed from the list.
  const version: AttachmentVersion = {
    id: randomUUID(),
    revision: versions.length + 1,
    sizeBytes: file.attachment.sizeBytes,
    editedByUserId: userId,
    editedByDisplayName: nameOf(company, userId),
    restoredFromVersionId,
    createdAt: company.now(),
  };
  versions.unshift(version);
  return version;
}

/** Opens a document for a person: for editing only when they wish to and may. */
function openDocument(
  company: Company,
  file: StoredFile,
  user: TeamUser,
  wanted: CollaboraSession["permission"],
): CollaboraSession {
  const { mode } = settings.of(company);
  // Refused before documentOf is called, so a refused request leaves no first version behind.
  if (mode === "disabled")
    throw new Refusal(
      403,
      "COLLABORA_DISABLED",
      "관리자가 문서 편집기를 껐습니다.",
      "An administrator has switched the document editor off.",
    );
  const { editScope } = documentOf(company, file);
  const { url, open } = documentServerOf(company);
  const isOwner = file.userId === user.id;
  // The mode comes first: unless it is "edit", not even the owner may edit.
  const mayEdit = mode === "edit" && (isOwner || editScope === "conversation_members");
  // Somebody who may not edit is let in to view instead of being refused. A member asking for
  // "edit" on an "owner_only" file gets "view", and an owner asking for "view" keeps it.
  const permission = mayEdit ? wanted : "view";
  // 32 random bytes make 43 characters that need no escaping in a form or a URL.
  const accessToken = randomBytes(32).toString("base64url");
  // The permission is settled here and kept with the token, so a later change of scope or mode
  // counts from the next session on.
  open.set(accessToken, { file, userId: user.id, permission });
  // accessTokenTtl is a moment in milliseconds since 1970, eight hours from now, and not a length
  // of time.
  return {
    attachmentId: file.attachment.id,
    actionUrl: `${url}/edit`,
    accessToken,
    accessTokenTtl: Date.now() + 8 * 3_600_000,
    serverOrigin: url,
    permission,
    editScope,
    canManagePermissions: isOwner,
  };
}

export const documentRoutes: readonly Route[] = [
  ...settings.routes,
  adminRoute("POST", "/admin/collabora/test", async (call) => {
    const { serverUrl } = await call.body(CollaboraSettingsUpdate);
    const { serverUrl: known } = settings.of(call.company);
    // No connection is attempted: the address already in the settings counts as reachable, and a
    // different one does not.
    if (serverUrl !== known)
      throw new Refusal(
        502,
        "COLLABORA_UNREACHABLE",
        "문서 서버에 연결할 수 없습니다.",
        "The document server cannot be reached.",
      );
    // Fixed figures, as nothing has been measured.
    return call.answer(CollaboraTestResult, { actionCount: 1240, latencyMs: 38 });
  }),
  route("GET", "/collabora/settings", (call) => call.answer(CollaboraSettings, settings.of(call.company))),
  route("POST", "/attachments/:attachmentId/collabora-session", async (call) => {
    const { permission } = await call.body(CollaboraSessionRequest);
    return call.answer(CollaboraSession, openDocument(call.company, fileOf(call), call.user, permission));
  }),
  route("PUT", "/attachments/:attachmentId/collabora-permission", async (call) => {
    const file = fileOf(call);
    const { editScope } = await call.body(CollaboraPermissionUpdate);
    if (file.userId !== call.user.id)
      throw forbidden(
        "파일을 올린 사람만 권한을 바꿀 수 있습니다.",
        "Only whoever has uploaded the file may change this.",
      );
    // documentOf returns the stored object itself, so assigning to it is all the saving there is.
    documentOf(call.company, file).editScope = editScope;
    const attachmentId = file.attachment.id;
    // Only the owner gets this far, so the last value needs no check.
    return call.answer(CollaboraPermission, { attachmentId, editScope, canManagePermissions: true });
  }),
  route("GET", "/attachments/:attachmentId/versions", (call) =>
    call.answer(AttachmentVersionList, { versions: documentOf(call.company, fileOf(call)).versions }),
  ),
  route("POST", "/attachments/:attachmentId/versions/:versionId/restore", (call) => {
    const file = fileOf(call);
    const { versions } = documentOf(call.company, file);
    const { id } = call.pick(versions, "versionId");
    // Restoring removes nothing: with three versions, going back to revision 1 adds a revision 4
    // that names the first as its source.
    return call.answer(AttachmentVersion, addVersion(call.company, file, call.user.id, id));
  }),
];
