import "./InstallerLink.css";
import { Icon } from "../../../ui/Icon";

interface InstallerLinkProps {
  /** Absent while there is nothing to download. */
  href?: string | undefined;
  /** The same app packed as a ZIP file. */
  zipHref?: string | undefined;
  primary?: boolean;
  label: string;
  detail: string;
}

/** One installer, or what keeps it from being offered. */
export function InstallerLink({ href, zipHref, primary = false, label, detail }: InstallerLinkProps) {
  const words = (
    <span>
      {label}
      <small>{detail}</small>
    </span>
  );
  if (href === undefined) {
    return (
      <button type="button" className="installer-link" disabled>
        <Icon name="info" />
        {words}
      </button>
    );
  }
  return (
    <>
      <a
        className={primary ? "installer-link installer-link-primary" : "installer-link"}
        href={href}
        download
      >
        <Icon name="download" />
        {words}
      </a>
      {zipHref && (
        <a className="installer-link-zip" href={zipHref} download>
          {label} ZIP
        </a>
      )}
    </>
  );
}
