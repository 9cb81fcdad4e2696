import "./AttachmentDownloadLink.css";
import { type MouseEvent, Suspense } from "react";
import type { Attachment } from "../../contracts/attachments";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { Icon } from "../../ui/Icon";

const ExportLink = lazyScreen(
  () => import("./ExportLink"),
  (module) => module.ExportLink,
);

export interface AttachmentDownloadLinkProps {
  attachment: Attachment;
  /** The kit's classes for the kind of button; `download-over-picture` puts it into a picture's corner. */
  className: string;
  /** Says which file it is as well, where the page has several. */
  namesFile?: boolean;
  /** Offers to share the file as well, where the device can. */
  share?: boolean;
}

/** Saves a file under its own name. */
export function AttachmentDownloadLink(props: AttachmentDownloadLinkProps) {
  const exportFile = useCore().features.find((feature) => feature.exportFile)?.exportFile;
  const link = <DownloadLink {...props} />;
  return exportFile ? (
    <Suspense fallback={link}>
      <ExportLink {...props} exportFile={exportFile} />
    </Suspense>
  ) : (
    link
  );
}

export function DownloadLink({
  attachment: { url, fileName },
  className,
  namesFile = false,
  onClick,
}: AttachmentDownloadLinkProps & { onClick?: (event: MouseEvent) => void }) {
  const t = useTranslate();
  const title = t("파일 다운로드");
  return (
    <a
      className={`button button-icon ${className}`}
      href={url}
      download={fileName}
      title={title}
      aria-label={namesFile ? `${fileName} · ${title}` : title}
      onClick={onClick}
    >
      <Icon name="download" />
    </a>
  );
}
