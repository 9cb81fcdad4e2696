import type { Attachment } from "../../contracts/attachments";
import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";

const AttachmentPreview = lazyScreen(
  () => import("./AttachmentPreview"),
  (module) => module.AttachmentPreview,
);

export function openAttachmentPreview(core: Core, attachment: Attachment): void {
  openDialog(core, AttachmentPreview, { attachment });
}
