/*
 * Serves what can be done with an attached file beyond downloading it: its AI summary, editing
 * sessions, edit permission and versions. The attachment routes resolve the file with fileOf and
 * pass it to the state functions. documentOf leads from a file to the record that holds its edit
 * scope and versions, which the permission and version routes share.
 */
import { AttachmentAiSummaryResult } from "../../src/contracts/attachments";
import {
  AttachmentVersion,
  AttachmentVersionList,
  CollaboraPermission,
  CollaboraPermissionUpdate,
  CollaboraSession,
  CollaboraSessionRequest,
  CollaboraSettings,
} from "../../src/contracts/documents";
import { forbidden, found } from "../errors";
import { type Route, route } from "../http/route";
import { addVersion, documentExtensions, documentOf, openDocument } from "../state/documents";
import { cancelSummary, summarizeFile } from "../state/files";
import { fileOf } from "./resources";

export const documentRoutes: Route[] = [
  route("POST", "/attachments/:attachmentId/ai-summary/retry", (call) =>
    call.answer(AttachmentAiSummaryResult, { summary: summarizeFile(call.company, fileOf(call)) }),
  ),
  route("POST", "/attachments/:attachmentId/ai-summary/cancel", (call) =>
    call.answer(AttachmentAiSummaryResult, { summary: cancelSummary(call.company, fileOf(call)) }),
  ),
  route("GET", "/collabora/settings", (call) =>
    call.answer(CollaboraSettings, {
      mode: "edit",
      // The real server is reached by https only; sessions name the address that this one has.
      serverUrl: "https://documents.haeon.example",
      supportedExtensions: documentExtensions,
    }),
  ),
  route("POST", "/attachments/:attachmentId/collabora-session", async (call) => {
    const { permission } = await call.body(CollaboraSessionRequest);
    return call.answer(CollaboraSession, openDocument(call.company, fileOf(call), call.user, permission));
  }),
  route("PUT", "/attachments/:attachmentId/collabora-permission", async (call) => {
    const file = fileOf(call);
    const { editScope } = await call.body(CollaboraPermissionUpdate);
    // Refused before the scope is written, so a failed call changes nothing. It is also why the
    // answer can state canManagePermissions as plain true: nobody but the uploader gets that far.
    if (file.userId !== call.user.id) throw forbidden("파일을 올린 사람만 권한을 바꿀 수 있습니다.");
    // The scope is set directly on the object that documentOf returns, with no separate save.
    documentOf(call.company, file).editScope = editScope;
    const attachmentId = file.attachment.id;
    return call.answer(CollaboraPermission, { attachmentId, editScope, canManagePermissions: true });
  }),
  route("GET", "/attachments/:attachmentId/versions", (call) =>
    call.answer(AttachmentVersionList, { versions: documentOf(call.company, fileOf(call)).versions }),
  ),
  route("POST", "/attachments/:attachmentId/versions/:versionId/restore", (call) => {
    const file = fileOf(call);
    const document = documentOf(call.company, file);
    // The search covers this document's versions alone, so the id of another file's version is not
    // found. Only the id goes on to addVersion, and the answer is the version which that call
    // returns, not the one found here.
    const { id } = found(
      document.versions.find((version) => version.id === call.param("versionId")),
      "Version",
    );
    return call.answer(AttachmentVersion, addVersion(call.company, document, file, call.user.id, id));
  }),
];
