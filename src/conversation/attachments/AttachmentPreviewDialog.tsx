import "./AttachmentPreviewDialog.css";
import { useRef } from "react";
import type { Attachment } from "../../contracts/attachments";
import { FileNotes } from "../../core/FileNotes";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import type { KnownText } from "../../language/texts";
import { useProductName, useTranslate } from "../../language/useTranslate";
import { type AttachmentPreviewKind, getAttachmentPreviewKind, isPdfType } from "../../lib/file-kinds";
import { Icon } from "../../ui/Icon";
import { ModalDialog } from "../../ui/ModalDialog";
import { RetryingImage } from "../../ui/RetryingImage";
import { useScrollLock } from "../../ui/useScrollLock";
import { AttachmentDownloadLink } from "./AttachmentDownloadLink";
import { useFrameKeys } from "./useFrameKeys";

const kindLabels: Readonly<Record<Exclude<AttachmentPreviewKind, "image">, KnownText>> = {
  pdf: "PDF 미리보기",
  html: "안전한 HTML·SVG 미리보기",
  text: "텍스트 미리보기",
};

/** Shows a file without leaving the client; a file of no known kind shows nothing. */
export function AttachmentPreviewDialog({ attachment }: { attachment: Attachment }) {
  const kind = getAttachmentPreviewKind(attachment);
  return kind && <Preview kind={kind} attachment={attachment} />;
}

function Preview({ kind, attachment }: { kind: AttachmentPreviewKind; attachment: Attachment }) {
  const t = useTranslate();
  const place = useRef<HTMLDivElement>(null);
  useScrollLock();
  useFrameKeys(place);
  const { url, fileName } = attachment;
  const isPdf = isPdfType(attachment.contentType);
  // Asked so, the server answers with a form of the file that is fit for a frame.
  const address = kind === "image" ? url : `${url}${url.includes("?") ? "&" : "?"}preview=1`;
  const kindLabel = kind === "image" ? t("이미지 미리보기", "Image preview") : t(kindLabels[kind]);
  const newWindow = t("새 창에서 보기");
  return (
    <ModalDialog
      title={fileName}
      description={`${kindLabel} · ${useProductName()}`}
      mark={<Icon name={kind === "image" ? "file" : "file-text"} />}
      headerEnd={
        <>
          <a
            className="button button-quiet button-icon"
            href={address}
            target="_blank"
            rel="noopener noreferrer"
            title={newWindow}
            aria-label={newWindow}
          >
            <Icon name="external-link" />
          </a>
          <AttachmentDownloadLink attachment={attachment} className="button-quiet" share />
        </>
      }
      closeTitle={`${t("닫기")} · Esc`}
      onClose={useDialogClose()}
    >
      <div ref={place} className="attachment-preview" tabIndex={-1}>
        {kind === "image" ? (
          <RetryingImage className="attachment-preview-image" file={attachment} />
        ) : (
          <iframe
            className="attachment-preview-frame"
            // The dialog has a bar of its own above the file.
            src={isPdf ? `${address}#toolbar=0` : address}
            title={`${fileName} · ${kindLabel}`}
            referrerPolicy="no-referrer"
            // Whatever a file holds, it runs nothing here. The browser's own PDF reader does not open in a sandbox.
            sandbox={isPdf ? undefined : ""}
          />
        )}
        <FileNotes attachment={attachment} />
      </div>
    </ModalDialog>
  );
}
