/*
 * Shows one attachment of a message large, with its name, size, position and notes, and lets the
 * reader step to the others. The chosen position is the only state; the step buttons and the
 * thumbnails both set it through the same function. A click on the picture hands all the
 * attachments to the full-page viewer.
 */
import "./ImageGallery.css";
import { useState } from "react";
import type { Attachment } from "../../contracts/attachments";
import { useCore } from "../../core/context";
import { FileNotes } from "../../core/FileNotes";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { formatFileSize } from "../../lib/format";
import { AttachmentDownloadLink } from "../attachments/AttachmentDownloadLink";
import { ImageSteps } from "./ImageSteps";
import { ImageThumbnails } from "./ImageThumbnails";
import { ItemImage } from "./ItemImage";
import { toViewerItem } from "./image-items";
import { openImagePreview } from "./open-image";

/** The pictures of one message, one at a time. */
export function ImageGallery({ attachments }: { attachments: Attachment[] }) {
  const core = useCore();
  const t = useTranslate();
  const language = useLanguage();
  const [chosen, choose] = useState(0);
  // The list may shrink while a later picture is chosen: with position 3 kept and two attachments
  // left, the first one shows again.
  const index = chosen < attachments.length ? chosen : 0;
  const attachment = attachments[index];
  // Reached for an empty list. It must stay below the hooks, which React needs to run in the same
  // order on each render.
  if (!attachment) return null;
  const { url, fileName, sizeBytes } = attachment;
  return (
    <section className="image-gallery" aria-label={t("첨부 이미지")}>
      <div className="image-gallery-stage">
        <a
          href={url}
          target="_blank"
          rel="noopener noreferrer"
          aria-label={`${fileName} · ${t("이미지 갤러리 열기")}`}
          onClick={(event) => {
            // Keeps the browser from following the link into a new tab, as the viewer opens in its
            // place.
            event.preventDefault();
            // The viewer finds its starting image by this address, so of two attachments with the
            // same address it begins at the first.
            openImagePreview(core, url, fileName, attachments);
          }}
        >
          <ItemImage item={toViewerItem(attachment)} alt={fileName} loading="lazy" decoding="async" />
        </a>
        <AttachmentDownloadLink
          attachment={attachment}
          className="button-small download-over-picture"
          namesFile
        />
        <ImageSteps index={index} count={attachments.length} onSelect={choose} />
      </div>
      <p className="image-gallery-caption">
        <span>{fileName}</span>
        <span>{formatFileSize(sizeBytes, language)}</span>
        <span aria-live="polite">
          {index + 1} / {attachments.length}
        </span>
      </p>
      <ImageThumbnails
        label={t("첨부 이미지 목록")}
        items={attachments.map(toViewerItem)}
        selected={index}
        onSelect={choose}
      />
      <FileNotes attachment={attachment} />
    </section>
  );
}
