import "./DownloadEntry.css";
import { Icon } from "../../ui/Icon";

interface DownloadEntryProps {
  /** Absent while there is nothing to download. */
  href?: string | undefined;
  /** The same app packed as a ZIP file. */
  zipHref?: string | undefined;
  primary?: boolean;
  label: string;
  detail: string;
}

/** One installer, or what keeps it from being offered. */
export function DownloadEntry({ href, zipHref, primary = false, label, detail }: DownloadEntryProps) {
  const words = (
    <span>
      {label}
      <small>{detail}</small>
    </span>
  );
  if (href === undefined) {
    return (
      <button type="button" className="download-entry" disabled>
        <Icon name="info" />
        {words}
      </button>
    );
  }
  return (
    <>
      <a
        className={primary ? "download-entry download-entry-primary" : "download-entry"}
        href={href}
        download
      >
        <Icon name="download" />
        {words}
      </a>
      {zipHref && (
        <a className="download-entry-zip" href={zipHref} download>
          {label} ZIP
        </a>
      )}
    </>
  );
}
