import {
  createCollaboraSession,
  listAttachmentVersions,
  restoreAttachmentVersion,
  updateCollaboraPermission,
} from "../../api/documents";
import type { Attachment } from "../../contracts/attachments";
import type {
  AttachmentVersion,
  CollaboraEditScope,
  CollaboraSession,
  CollaboraSessionPermission,
} from "../../contracts/documents";
import type { Core } from "../../core/core";
import { FeatureState } from "../../core/feature-state";
import type { Guard } from "../../core/guard";
import { openDialog } from "../../core/navigation/dialogs";
import { describeRefusal } from "../../lib/describe-refusal";
import { lazyScreen } from "../../lib/lazy";

const CollaboraDocumentDialog = lazyScreen(
  () => import("./CollaboraDocumentDialog"),
  (module) => module.CollaboraDocumentDialog,
);

/** The document that is open in the online editor. */
interface OnlineDocument {
  attachment: Attachment;
  /** What was asked for, then what the session allows. */
  permission: CollaboraSessionPermission;
  session: CollaboraSession | undefined;
  /** The latest first. */
  versions: AttachmentVersion[];
  /** The session is on its way. */
  loading: boolean;
  error: string | undefined;
}

export const onlineDocument = new FeatureState<{ open: OnlineDocument | undefined }>(() => ({
  open: undefined,
}));

/** Whatever is still being fetched for the document on screen is out of date from now on. */
function beginDocument(core: Core): Guard {
  core.guards.bump("document versions");
  core.guards.bump("document edit scope");
  return core.guards.latest("online document");
}

function changeDocument(core: Core, change: Partial<OnlineDocument>): void {
  onlineDocument.patch(core, ({ open }) => (open === undefined ? {} : { open: { ...open, ...change } }));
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
  onlineDocument.patch(core, {
    open: { attachment, permission, session: undefined, versions: [], loading: true, error: undefined },
  });
  openDialog(core, CollaboraDocumentDialog, {});
  try {
    // Without a connection both wait, and the document opens once there is one.
    await CollaboraDocumentDialog.prepare();
    const opened = await openSession(attachment.id, permission);
    guard.apply(() => changeDocument(core, opened));
  } catch (error) {
    const reason = describeRefusal(error, core.t("온라인 문서 편집기를 열지 못했습니다."));
    guard.apply(() => changeDocument(core, { loading: false, error: reason }));
  }
}

/** The dialog of the open document has closed: answers that are still under way are for nobody. */
export function forgetOnlineDocument(core: Core): void {
  beginDocument(core);
  onlineDocument.patch(core, { open: undefined });
}

/** Loads again which versions the open document has. */
export async function refreshDocumentVersions(core: Core): Promise<void> {
  const { open } = onlineDocument.get(core);
  if (open === undefined) return;
  const guard = core.guards.latest("document versions");
  try {
    const versions = await listAttachmentVersions(open.attachment.id);
    // An error without a session says why the document has not opened, which the versions do not change.
    guard.apply(() => changeDocument(core, { versions, ...(open.session && { error: undefined }) }));
  } catch {
    guard.apply(() => changeDocument(core, { error: core.t("버전 기록을 새로 고치지 못했습니다.") }));
  }
}

/** Takes the open document back to one of its versions, and the editor along. */
export async function restoreDocumentVersion(core: Core, versionId: string): Promise<void> {
  const { open } = onlineDocument.get(core);
  if (open?.permission !== "edit") return;
  const { id } = open.attachment;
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
  const { open } = onlineDocument.get(core);
  if (!open?.session?.canManagePermissions) return;
  const guard = core.guards.latest("document edit scope");
  const { editScope, canManagePermissions } = await updateCollaboraPermission(open.attachment.id, scope);
  guard.apply(() =>
    onlineDocument.patch(core, ({ open: now }) =>
      now?.session === undefined
        ? {}
        : { open: { ...now, session: { ...now.session, editScope, canManagePermissions } } },
    ),
  );
}
