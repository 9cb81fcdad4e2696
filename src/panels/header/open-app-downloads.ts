import { isDownloadsPageUrl } from "../../lib/public-pages";

/** Follows the site's link to its apps; without one, and for this client's own page of them, a dialog opens. */
export function openAppDownloads(link: string, openDialog: () => void): void {
  if (link === "" || isDownloadsPageUrl(link, location.origin)) openDialog();
  else window.open(link, "_blank", "noopener,noreferrer");
}
