/*
 * Shows the open document in a full-window dialog: the editor, the popover for who may edit, and
 * the list of versions. What it shows comes from the shared state of the documents module, whose
 * actions change that state and so render the dialog again. Without a session there is a spinner
 * or a failure with a retry button. Once there is a session, the editor stays in place and a later
 * error appears above it.
 */
import "./CollaboraDocumentDialog.css";
import { useEffect, useId, useRef, useState } from "react";
import type { CollaboraSession } from "../../contracts/documents";
import { AttachmentDownloadLink } from "../../conversation/attachments/AttachmentDownloadLink";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { resolveFileKind } from "../../lib/file-kinds";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";
import { Icon, type IconName } from "../../ui/Icon";
import { IconButton } from "../../ui/IconButton";
import { ModalDialog } from "../../ui/ModalDialog";
import { Spinner } from "../../ui/Spinner";
import { useRetryOnline } from "../../ui/useRetryOnline";
import { DocumentEditorFrame } from "./DocumentEditorFrame";
import { DocumentVersions } from "./DocumentVersions";
import {
  forgetOnlineDocument,
  onlineDocument,
  openOnlineDocument,
  refreshDocumentVersions,
} from "./documents";
import { EditScopePopover } from "./EditScopePopover";

/** An office document in the document server's editor, over the whole window. */
export function CollaboraDocumentDialog() {
  const t = useTranslate();
  const core = useCore();
  const closeDialog = useDialogClose();
  // Closing also clears the shared state, so answers still on their way find no document to
  // change.
  const close = () => {
    closeDialog();
    forgetOnlineDocument(core);
  };
  const document = useFeatureState(onlineDocument, (state) => state.open);
  // Joins the button for a new window to the form inside DocumentEditorFrame, which it stands
  // outside of. The button's own _blank target takes the place of the form's frame, so the same
  // post opens the editor in a window.
  const formId = useId();
  // The popover hangs on this button even when the editor's own share button opened it.
  const scopeButton = useRef<HTMLButtonElement>(null);
  // Stays as it is when the session goes away. The popover needs both, so it would show again with
  // the next session.
  const [isScopeOpen, setScopeOpen] = useState(false);
  const [showsVersions, setShowsVersions] = useState(false);
  // Follows the life of the component, not of the document: like the other hooks it has to stand
  // above the early return.
  useEffect(() => {
    // The name document means the opened file in here, so the page's own is reached through
    // globalThis.
    const { classList } = globalThis.document.body;
    classList.add("collabora-document-open");
    return () => classList.remove("collabora-document-open");
  }, []);
  // Asks again with the permission that was first asked for. It is made before the early return,
  // hence the check for a document.
  const retry = () => {
    if (document) void openOnlineDocument(core, document.attachment, document.permission);
  };
  // Applies only where an error left no session. With a session, an error such as a failed refresh
  // of the versions must not open the document anew, as that would restart the editor.
  useRetryOnline(document?.error !== undefined && document.session === undefined, retry);
  if (document === undefined) return null;

  const { attachment, permission, session, versions, loading, error } = document;
  const { fileName, contentType } = attachment;
  // Undefined while no versions are known; the description then gives the mode without a number.
  const [latest] = versions;
  const mode = t(permission === "edit" ? "온라인 편집" : "온라인 보기");
  const scope = describeScope(session);

  return (
    <ModalDialog
      size="screen"
      title={fileName}
      description={latest ? `${mode} · v${latest.revision}` : mode}
      mark={<Icon name={resolveFileKind(fileName, contentType).icon} />}
      onClose={close}
      headerEnd={
        <div className="collabora-document-dialog-actions">
          <Button
            ref={scopeButton}
            kind="quiet"
            icon={scope.icon}
            title={t(scope.hint)}
            aria-label={t(scope.label)}
            aria-haspopup="dialog"
            aria-expanded={isScopeOpen}
            disabled={!session}
            onClick={() => setScopeOpen(!isScopeOpen)}
          >
            <span>{t(scope.label)}</span>
          </Button>
          {session && isScopeOpen && (
            <EditScopePopover
              anchor={scopeButton}
              scope={session.editScope}
              canManage={session.canManagePermissions}
              onClose={() => setScopeOpen(false)}
            />
          )}
          <Button
            kind="quiet"
            icon="clock"
            aria-label={t("버전 기록")}
            aria-pressed={showsVersions}
            onClick={() => {
              // Some may have been saved since the document was opened.
              if (!showsVersions && session) void refreshDocumentVersions(core);
              // showsVersions still has the value from before the click, so only opening the list
              // asks for newer versions. Nothing waits for them: the list opens at once with those
              // already held.
              setShowsVersions(!showsVersions);
            }}
          >
            <span>{t("버전 기록")}</span>
          </Button>
          <IconButton
            type="submit"
            form={formId}
            formTarget="_blank"
            icon="external-link"
            label={t("새 창에서 보기")}
            disabled={!session}
          />
          <AttachmentDownloadLink attachment={attachment} className="button-quiet" share />
        </div>
      }
    >
      <div className="collabora-document-dialog">
        <div className="collabora-document-dialog-editor">
          {loading && (
            <div className="collabora-document-dialog-state" role="status">
              <Spinner size={24} />
              <strong>{t("보안 편집 세션을 준비하는 중…")}</strong>
              <p>{t("파일 접근 권한과 Collabora 서버 서명을 확인하고 있습니다.")}</p>
            </div>
          )}
          {error && session && <Callout kind="danger">{error}</Callout>}
          {error && !session && (
            <div className="collabora-document-dialog-state" role="alert">
              <Icon name="alert-circle" size={24} />
              <strong>{t("문서를 열지 못했습니다.")}</strong>
              <p>{error}</p>
              <Button onClick={retry}>{t("다시 시도")}</Button>
            </div>
          )}
          {session && (
            <DocumentEditorFrame
              session={session}
              fileName={fileName}
              formId={formId}
              onClose={close}
              onShare={() => setScopeOpen(session.canManagePermissions)}
            />
          )}
        </div>
        {showsVersions && (
          <DocumentVersions
            versions={versions}
            canRestore={permission === "edit" && session?.canManagePermissions === true}
          />
        )}
      </div>
    </ModalDialog>
  );
}

/** Who may edit, as the header says it. */
function describeScope(session: CollaboraSession | undefined): {
  icon: IconName;
  /**
   * Keys, not finished words: the header passes them through t.
   */
  label: KnownText;
  hint: KnownText;
} {
  // Without a session this and the next test are false, which gives the lock with "보기 전용" as both
  // label and hint.
  const isShared = session?.editScope === "conversation_members";
  const canManage = session?.canManagePermissions === true;
  // Used only for those who cannot manage the scope; the others are told that they can set it.
  const hint = session?.permission === "edit" ? "공동 편집 허용됨" : "보기 전용";
  // With owner_only, somebody who can manage reads "나만 편집" and anybody else "보기 전용". With
  // conversation_members both read "공동 편집", and the hint tells those who cannot manage whether
  // their own session lets them edit.
  return {
    icon: isShared ? "person-plus" : "lock",
    label: isShared ? "공동 편집" : canManage ? "나만 편집" : "보기 전용",
    hint: canManage ? "공동 편집 권한 설정" : hint,
  };
}
