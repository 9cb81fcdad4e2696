/*
 * Puts attachments on screen by writing to the overlays, where undefined means closed. An online
 * document is shown as loading at once, then the same slot takes either the session with its
 * versions or an error. Opening and closing name the same guard, and late answers are applied
 * through it, so the two names must stay equal.
 */
import { createCollaboraSession, listAttachmentVersions } from "../../api/documents";
import { HttpError } from "../../api/request";
import type { CollaboraSessionPermission } from "../../contracts/file-policy";
import type { Attachment } from "../../contracts/messages";
import type { Core } from "../core/core";

/** Shows a picture large, among the others of its message. */
export function openImagePreview(
  core: Core,
  source: string,
  description: string,
  attachments: readonly Attachment[] = [],
): void {
  const images = attachments.map((attachment) => ({
    source: attachment.url,
    description: attachment.fileName,
    attachment,
  }));
  const items = images.length === 0 ? [{ source, description }] : images;
  // A source that is not among the items gives -1, which becomes 0: the first picture is shown.
  const initialIndex = Math.max(
    0,
    items.findIndex((item) => item.source === source),
  );
  core.patch("overlays", { imagePreview: { items, initialIndex } });
}

export function openAttachmentPreview(core: Core, attachment: Attachment): void {
  core.patch("overlays", { attachmentPreview: attachment });
}

/** Opens a document in the online editor, to be read or changed. */
export async function openOnlineDocument(
  core: Core,
  attachment: Attachment,
  permission: CollaboraSessionPermission,
): Promise<void> {
  const guard = core.guards.latest("online document");
  const opened = {
    attachment,
    permission,
    session: undefined,
    versions: [],
    loading: true,
    error: undefined,
  };
  core.patch("overlays", { onlineDocument: opened });
  try {
    // Both are needed: if either request fails, the error is shown and the other's answer is
    // dropped.
    const [session, versions] = await Promise.all([
      createCollaboraSession(attachment.id, permission),
      listAttachmentVersions(attachment.id),
    ]);
    // The session's permission replaces the one asked for, as the two may differ.
    const ready = { ...opened, permission: session.permission, session, versions, loading: false };
    guard.apply(() => core.patch("overlays", { onlineDocument: ready }));
  } catch (error) {
    const reason =
      error instanceof HttpError ? error.message : core.t("온라인 문서 편집기를 열지 못했습니다.");
    guard.apply(() =>
      core.patch("overlays", { onlineDocument: { ...opened, loading: false, error: reason } }),
    );
  }
}

export function closeOnlineDocument(core: Core): void {
  // Comes with the closing so that an opening still under way does not bring the document back.
  core.guards.bump("online document");
  core.patch("overlays", { onlineDocument: undefined });
}
