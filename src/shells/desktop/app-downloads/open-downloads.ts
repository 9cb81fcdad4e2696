import type { Core } from "../../../core/core";
import { openTeamDialog } from "../../../core/navigation/dialogs";
import { lazyScreen } from "../../../lib/lazy";
import { isDownloadsPageUrl } from "../../../lib/public-pages";

const DesktopDownloads = lazyScreen(
  () => import("./DesktopDownloads"),
  (module) => module.DesktopDownloads,
);

/** Shows the apps for every device. */
export function openDesktopDownloads(core: Core): void {
  openTeamDialog(core, DesktopDownloads, {});
}

/** Follows the site's link to its apps; without one, and for this client's own page of them, their dialog opens. */
export function openAppDownloads(core: Core, link: string): void {
  if (link === "" || isDownloadsPageUrl(link, location.origin)) openDesktopDownloads(core);
  else window.open(link, "_blank", "noopener,noreferrer");
}
