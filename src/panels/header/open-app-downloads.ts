import { isDownloadsPageUrl } from "../../lib/public-pages";

/** Follows the site's link to its apps; this client's own page of them shows as a dialog. */
export function openAppDownloads(link: string, openDialog: () => void): void {
  if (isDownloadsPageUrl(link, location.origin)) openDialog();
  else window.open(link, "_blank", "noopener,noreferrer");
}
