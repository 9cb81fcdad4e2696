import type { Attachment } from "../../contracts/attachments";
import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";

const AttachmentPreviewDialog = lazyScreen(
  () => withEnglish(import("./AttachmentPreviewDialog"), () => import("./english")),
  (module) => module.AttachmentPreviewDialog,
);

export function openAttachmentPreview(core: Core, attachment: Attachment): void {
  openDialog(core, AttachmentPreviewDialog, { attachment });
}
