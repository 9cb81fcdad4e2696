/*
 * Shows a picture when the file's lowercased content type counts as an inline image, else an icon
 * chosen from its name and type. A permanent loading error sets the state that swaps the picture
 * for the icon.
 */
import "./FileThumbnail.css";
import { useState } from "react";
import type { Attachment } from "../contracts/attachments";
import { isInlineImageType, resolveFileKind } from "../lib/file-kinds";
import { Icon } from "./Icon";
import { RetryingImage } from "./RetryingImage";

/**
 * Hides the browser's global `File` within this module.
 */
type File = Pick<Attachment, "fileName" | "contentType" | "url" | "securityScanStatus">;

/** A picture's own small view, else the icon of the file's kind. */
export function FileThumbnail({ file }: { file: File }) {
  const [failed, setFailed] = useState(false);
  return (
    <span className="file-thumbnail">
      {isInlineImageType(file.contentType.toLowerCase()) && !failed ? (
        <RetryingImage file={file} loading="lazy" decoding="async" onPermanentError={() => setFailed(true)} />
      ) : (
        <Icon name={resolveFileKind(file.fileName, file.contentType).icon} size={20} />
      )}
    </span>
  );
}
