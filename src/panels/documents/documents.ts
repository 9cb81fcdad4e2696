import {
  createCollaboraSession,
  listAttachmentVersions,
  restoreAttachmentVersion,
  updateCollaboraPermission,
} from "../../api/documents";
import { doOnce, isJustMade } from "../../api/unanswered";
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

/** Brings the document into the online editor, with the versions that it has by then. */
async function openSession(
  core: Core,
  guard: Guard,
  attachmentId: string,
  asked: CollaboraSessionPermission,
): Promise<void> {
  try {
    // Without a connection it waits, and the document opens once there is one.
    await CollaboraDocumentDialog.prepare();
    const [session, versions] = await Promise.all([
      createCollaboraSession(attachmentId, asked),
      listAttachmentVersions(attachmentId),
    ]);
    const { permission } = session;
    guard.apply(() =>
      changeDocument(core, { session, versions, permission, loading: false, error: undefined }),
    );
  } catch (failure) {
    const error = describeRefusal(failure, core.t("온라인 문서 편집기를 열지 못했습니다."));
    guard.apply(() => changeDocument(core, { session: undefined, loading: false, error }));
  }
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
  await openSession(core, guard, attachment.id, permission);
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
  const { id, fileName } = open.attachment;
  const guard = beginDocument(core);
  const isRestored = (version: AttachmentVersion) =>
    version.restoredFromVersionId === versionId && isJustMade(version);
  try {
    await doOnce(
      () => restoreAttachmentVersion(id, versionId),
      async () => (await listAttachmentVersions(id)).find(isRestored),
    );
  } catch (failure) {
    const error = describeRefusal(failure, core.t("선택한 문서 버전을 복구하지 못했습니다."));
    // Whoever has closed the document by now believes that it is as they wanted it.
    if (guard.signal.aborted) core.notify({ text: `${fileName} · ${error}` });
    else changeDocument(core, { error });
    return;
  }
  await openSession(core, guard, id, "edit");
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
