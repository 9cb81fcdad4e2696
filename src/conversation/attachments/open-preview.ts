/*
 * Opens the preview dialog for one attachment through the shared dialog layer. The dialog's code
 * is imported lazily, so callers of this function do not pull it into their own bundle.
 */
import type { Attachment } from "../../contracts/attachments";
import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

const AttachmentPreviewDialog = lazyScreen(
  () => import("./AttachmentPreviewDialog"),
  (module) => module.AttachmentPreviewDialog,
);

export function openAttachmentPreview(core: Core, attachment: Attachment): void {
  openDialog(core, AttachmentPreviewDialog, { attachment });
}
