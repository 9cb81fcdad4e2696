import {
  createCollaboraSession,
  listAttachmentVersions,
  restoreAttachmentVersion,
  updateCollaboraPermission,
} from "../../api/documents";
import type { Attachment } from "../../contracts/attachments";
import type { CollaboraEditScope, CollaboraSessionPermission } from "../../contracts/documents";
import { toViewerItem } from "../../conversation/images/image-items";
import type { Core } from "../../core/core";
import type { Guard } from "../../core/guard";
import { describeRefusal } from "../../lib/describe-refusal";
import type { CollaboraDocumentState } from "./CollaboraDocumentDialog";

/** Shows a picture large, among the others of its message. */
export function openImagePreview(
  core: Core,
  source: string,
  description: string,
  attachments: readonly Attachment[] = [],
): void {
  const items = attachments.length === 0 ? [{ source, description }] : attachments.map(toViewerItem);
  const initialIndex = Math.max(
    0,
    items.findIndex((item) => item.source === source),
  );
  core.patch("overlays", { imagePreview: { items, initialIndex } });
}

export function openAttachmentPreview(core: Core, attachment: Attachment): void {
  core.patch("overlays", { attachmentPreview: attachment });
}

/** Whatever is still being fetched for the document on screen is out of date from now on. */
function beginDocument(core: Core): Guard {
  core.guards.bump("document versions");
  core.guards.bump("document edit scope");
  return core.guards.latest("online document");
}

function changeDocument(core: Core, change: Partial<CollaboraDocumentState>): void {
  core.patch("overlays", ({ onlineDocument }) =>
    onlineDocument === undefined ? {} : { onlineDocument: { ...onlineDocument, ...change } },
  );
}

/** A session in the online editor, with the versions that the document has by then. */
async function openSession(attachmentId: string, asked: CollaboraSessionPermission) {
  const [session, versions] = await Promise.all([
    createCollaboraSession(attachmentId, asked),
    listAttachmentVersions(attachmentId),
  ]);
  return { session, versions, permission: session.permission, loading: false, error: undefined };
}

/** Opens a document in the online editor, to be read or changed. */
export async function openOnlineDocument(
  core: Core,
  attachment: Attachment,
  permission: CollaboraSessionPermission,
): Promise<void> {
  const guard = beginDocument(core);
  core.patch("overlays", {
    onlineDocument: {
      attachment,
      permission,
      session: undefined,
      versions: [],
      loading: true,
      error: undefined,
    },
  });
  try {
    const opened = await openSession(attachment.id, permission);
    guard.apply(() => changeDocument(core, opened));
  } catch (error) {
    const reason = describeRefusal(error, core.t("온라인 문서 편집기를 열지 못했습니다."));
    guard.apply(() => changeDocument(core, { loading: false, error: reason }));
  }
}

export function closeOnlineDocument(core: Core): void {
  beginDocument(core);
  core.patch("overlays", { onlineDocument: undefined });
}

/** Loads again which versions the open document has. */
export async function refreshDocumentVersions(core: Core): Promise<void> {
  const { onlineDocument } = core.state.overlays;
  if (onlineDocument === undefined) return;
  const guard = core.guards.latest("document versions");
  try {
    const versions = await listAttachmentVersions(onlineDocument.attachment.id);
    // Why a document has not opened is still true then.
    guard.apply(() =>
      changeDocument(core, { versions, ...(onlineDocument.session && { error: undefined }) }),
    );
  } catch {
    guard.apply(() => changeDocument(core, { error: core.t("버전 기록을 새로 고치지 못했습니다.") }));
  }
}

/** Takes the open document back to one of its versions, and the editor along. */
export async function restoreDocumentVersion(core: Core, versionId: string): Promise<void> {
  const { onlineDocument } = core.state.overlays;
  if (onlineDocument?.permission !== "edit") return;
  const { id } = onlineDocument.attachment;
  const guard = beginDocument(core);
  try {
    await restoreAttachmentVersion(id, versionId);
    const opened = await openSession(id, "edit");
    guard.apply(() => changeDocument(core, opened));
  } catch (error) {
    const reason = describeRefusal(error, core.t("선택한 문서 버전을 복구하지 못했습니다."));
    guard.apply(() => changeDocument(core, { error: reason }));
  }
}

/** Changes who may edit the open document; a failure is for its dialog to show. */
export async function updateDocumentEditScope(core: Core, scope: CollaboraEditScope): Promise<void> {
  const { onlineDocument } = core.state.overlays;
  if (!onlineDocument?.session?.canManagePermissions) return;
  const guard = core.guards.latest("document edit scope");
  const { editScope, canManagePermissions } = await updateCollaboraPermission(
    onlineDocument.attachment.id,
    scope,
  );
  guard.apply(() =>
    core.patch("overlays", ({ onlineDocument: now }) =>
      now?.session === undefined
        ? {}
        : { onlineDocument: { ...now, session: { ...now.session, editScope, canManagePermissions } } },
    ),
  );
}
