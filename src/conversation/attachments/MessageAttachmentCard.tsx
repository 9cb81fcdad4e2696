/*
 * Draws one attachment of a message in one of three forms. A scan status that has a note yields a
 * card with the name and that note, without links or buttons. After that, an inline image becomes
 * a picture if the message settings show previews, and any other file becomes a card with actions.
 * The picture and the file card both get the file's notes below them, and pass the core on to open
 * previews or the online editor.
 */
import "./MessageAttachmentCard.css";
import type { ReactNode } from "react";
import type { Attachment } from "../../contracts/attachments";
import { useCore, useSlice } from "../../core/context";
import { FileNotes } from "../../core/FileNotes";
import { useFeatureState } from "../../core/feature-state";
import { canPostInConversation } from "../../core/team/rights";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { getAttachmentPreviewKind, isInlineImageType, resolveFileKind } from "../../lib/file-kinds";
import { formatFileSize } from "../../lib/format";
import { getDocumentPermission } from "../../panels/documents/document-permission";
import { onlineEditor } from "../../panels/documents/online-editor";
import { Button } from "../../ui/Button";
import { Icon, type IconName } from "../../ui/Icon";
import { RetryingImage } from "../../ui/RetryingImage";
import { openImagePreview } from "../images/open-image";
import { useMessageSettings } from "../message/MessageSettings";
import { AttachmentDownloadLink } from "./AttachmentDownloadLink";
import { openAttachmentPreview } from "./open-preview";
import { scanNotes } from "./scan-state";

/** One file of a message. Until it is known to be safe, nothing of it can be opened. */
export function MessageAttachmentCard({ attachment }: { attachment: Attachment }) {
  // These hooks have to run before the early return below: React needs the same hooks in the same
  // order on each render, and the scan status can change between two of them.
  const { showImagePreviews } = useMessageSettings();
  const t = useTranslate();
  // A status without an entry in `scanNotes` goes on to the cards that open the file, so a new
  // status that should hold a file back needs an entry there.
  const note = scanNotes[attachment.securityScanStatus];
  if (note) {
    return (
      <div className={`message-attachment-card ${attachment.securityScanStatus}`} role="status">
        <FileLabel icon={note.icon} fileName={attachment.fileName}>
          {t(note.text)}
        </FileLabel>
      </div>
    );
  }
  // With previews switched off, an image is shown as a file card, with its size and buttons
  // instead of the picture.
  const isImage = showImagePreviews && isInlineImageType(attachment.contentType);
  return (
    <>
      {isImage ? <ImageCard attachment={attachment} /> : <FileCard attachment={attachment} />}
      <FileNotes attachment={attachment} />
    </>
  );
}

/**
 * The children fill the small second line: the scan note on a held-back file, the size and scan
 * mark on a file card.
 */
function FileLabel({ icon, fileName, children }: { icon: IconName; fileName: string; children: ReactNode }) {
  return (
    <>
      <span className="message-attachment-card-icon">
        <Icon name={icon} size={20} />
      </span>
      <span className="message-attachment-card-label">
        <strong title={fileName}>{fileName}</strong>
        <span className="message-attachment-card-detail">{children}</span>
      </span>
    </>
  );
}

/**
 * The picture is a real link to the file, so the browser's own menu for links works on it, while a
 * press opens the preview within the client.
 */
function ImageCard({ attachment }: { attachment: Attachment }) {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  const { url, fileName, sizeBytes } = attachment;
  return (
    <figure className="message-attachment-image">
      <a
        href={url}
        target="_blank"
        rel="noopener noreferrer"
        aria-label={`${fileName} · ${t("원본 이미지 열기")}`}
        onClick={(event) => {
          // Without this, a press would open a new tab as well as the preview.
          event.preventDefault();
          // The list holds this one attachment only, so the preview is not told of the message's
          // other pictures.
          openImagePreview(core, url, fileName, [attachment]);
        }}
      >
        <RetryingImage file={attachment} loading="lazy" decoding="async" />
      </a>
      <figcaption>
        <span>{fileName}</span>
        <span>{formatFileSize(sizeBytes, language)}</span>
      </figcaption>
      <AttachmentDownloadLink
        attachment={attachment}
        className="button-small download-over-picture"
        namesFile
      />
    </figure>
  );
}

/**
 * Each action has its own condition: the preview needs a known kind of file, the online editor
 * needs both an editor and a permission, and the download is offered regardless.
 */
function FileCard({ attachment }: { attachment: Attachment }) {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  const { fileName, contentType, sizeBytes, securityScanStatus } = attachment;
  // The right to post in the conversation is what counts as the right to edit; it only feeds the
  // permission worked out below.
  const canEdit = useSlice(canPostInConversation);
  const editor = useFeatureState(onlineEditor, (state) => state.editor);
  // As long as no editor is in the feature's state, the settings are undefined here and the button
  // stays away whatever the permission. Otherwise the result both shows the button and goes to
  // `editor.open`.
  const permission = getDocumentPermission(editor?.settings, fileName, canEdit);
  return (
    <fieldset className="message-attachment-card" aria-label={fileName}>
      <FileLabel icon={resolveFileKind(fileName, contentType).icon} fileName={fileName}>
        <span>{formatFileSize(sizeBytes, language)}</span>
        {securityScanStatus === "clean" && (
          <span className="message-attachment-card-scan">
            <Icon name="shield" size={12} />
            {t("바이러스 검사 완료")}
          </span>
        )}
      </FileLabel>
      <span className="message-attachment-card-actions">
        {getAttachmentPreviewKind(attachment) && (
          <Button
            kind="quiet"
            small
            title={t("Pellora에서 미리보기")}
            onClick={() => openAttachmentPreview(core, attachment)}
          >
            {t("보기")}
          </Button>
        )}
        {editor && permission && (
          <Button
            kind="quiet"
            small
            title={t("온라인에서 열기")}
            onClick={() => void editor.open(core, attachment, permission)}
          >
            {t("열기")}
          </Button>
        )}
        <AttachmentDownloadLink attachment={attachment} className="button-quiet button-small" share />
      </span>
    </fieldset>
  );
}
