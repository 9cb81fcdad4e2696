/*
 * Draws up to five dialogs from the shared state, each mounted only while its own slice holds a
 * value. That value is both the switch and the content: whatever opens a dialog also hands it the
 * message, images or document to show. Closing clears the value, by a patch of overlays or through
 * an action, and the next render unmounts the dialog.
 */
import { AttachmentPreviewDialog } from "../../conversation/attachments/AttachmentPreviewDialog";
import { ReadReceiptDialog } from "../../conversation/receipts/ReadReceiptDialog";
import { useActions, useCore, useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { CollaboraDocumentDialogLoader } from "../../panels/documents/CollaboraDocumentDialogLoader";
import { ConfirmDialog } from "../../ui/ConfirmDialog";

/**
 * Imported dynamically, so the viewer's module is not part of what this one loads at once.
 */
const MessageImageViewer = lazyScreen(
  () => import("../../conversation/images/MessageImageViewer"),
  (module) => module.MessageImageViewer,
);

/** The dialogs about one message or what is attached to it. */
export function MessageDialogs() {
  const t = useTranslate();
  const core = useCore();
  const actions = useActions();
  // Kept with the conversation, not among the overlays, and with its own loading and error: the
  // dialog can open before the detail has come.
  const receipt = useSlice(({ conversation }) => conversation.receiptDetail);
  // Holds the whole message and not a flag, because confirming passes it to deleteMessage. Closing
  // only drops it from the overlays.
  const deleted = useSlice(({ overlays }) => overlays.deletingMessage);
  const images = useSlice(({ overlays }) => overlays.imagePreview);
  const attachment = useSlice(({ overlays }) => overlays.attachmentPreview);
  // The id of its attachment is the key of the loader below, so another document mounts a fresh
  // dialog instead of taking over the last one's local state.
  const onlineDocument = useSlice(({ overlays }) => overlays.onlineDocument);
  return (
    <>
      {receipt && (
        <ReadReceiptDialog
          detail={receipt.detail ?? null}
          loading={receipt.loading}
          error={receipt.error ?? null}
          onClose={actions.closeReadReceiptDetail}
        />
      )}
      {deleted && (
        <ConfirmDialog
          title={t("메시지 삭제")}
          body={t("이 메시지를 삭제하면 대화에 참여한 모든 사람에게서 사라집니다. 되돌릴 수 없습니다.")}
          confirmLabel={t("삭제")}
          danger
          onClose={() => core.patch("overlays", { deletingMessage: undefined })}
          onConfirm={() => actions.deleteMessage(deleted)}
        />
      )}
      {images && (
        <MessageImageViewer
          items={images.items}
          initialIndex={images.initialIndex}
          onClose={() => core.patch("overlays", { imagePreview: undefined })}
        />
      )}
      {attachment && (
        <AttachmentPreviewDialog
          attachment={attachment}
          onClose={() => core.patch("overlays", { attachmentPreview: undefined })}
        />
      )}
      {onlineDocument && (
        <CollaboraDocumentDialogLoader
          key={onlineDocument.attachment.id}
          document={onlineDocument}
          onClose={actions.closeOnlineDocument}
          onRefreshVersions={actions.refreshDocumentVersions}
          onRestoreVersion={actions.restoreDocumentVersion}
          onUpdatePermission={actions.updateDocumentEditScope}
        />
      )}
    </>
  );
}
