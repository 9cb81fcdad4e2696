import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

const DesktopDownloads = lazyScreen(
  () => import("./DesktopDownloads"),
  (module) => module.DesktopDownloads,
);

/** Shows the apps for every device. */
export function openDesktopDownloads(core: Core): void {
  openDialog(core, DesktopDownloads, {});
}
