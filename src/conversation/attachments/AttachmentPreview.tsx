/*
 * Renders the preview dialog for a single attachment; the dialog itself picks the form from the
 * file's kind.
 */
import type { Attachment } from "../../contracts/attachments";
import { useDialogClose } from "../../core/navigation/DialogLayer";
import { AttachmentPreviewDialog } from "./AttachmentPreviewDialog";

export function AttachmentPreview({ attachment }: { attachment: Attachment }) {
  return <AttachmentPreviewDialog attachment={attachment} onClose={useDialogClose()} />;
}
