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
  if (exportFile === undefined) return <DownloadLink {...props} />;
  // Until its code has come, a press would try what this device cannot do.
  return (
    <Suspense fallback={<DownloadLink {...props} inert />}>
      <ExportLink {...props} exportFile={exportFile} />
    </Suspense>
  );
}

export function DownloadLink({
  attachment: { url, fileName },
  className,
  namesFile = false,
  onClick,
  inert,
}: AttachmentDownloadLinkProps & { onClick?: (event: MouseEvent) => void; inert?: boolean }) {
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
      inert={inert}
    >
      <Icon name="download" />
    </a>
  );
}
