/*
 * Opens a dialog whose screen and English texts are fetched through import calls inside functions,
 * so loading this module does not load them.
 */
import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

const DesktopDownloads = lazyScreen(
  () => withEnglish(import("./DesktopDownloads"), () => import("./english")),
  (module) => module.DesktopDownloads,
);

/** Shows the apps for every device. */
export function openDesktopDownloads(core: Core): void {
  openDialog(core, DesktopDownloads, {});
}
