import type { Attachment } from "../../contracts/attachments";
import type { Core } from "../../core/core";
import { openDialog } from "../../core/navigation/dialogs";
import { lazyScreen } from "../../lib/lazy";
import { toViewerItem } from "./image-items";

const ImageViewer = lazyScreen(
  () => import("./ImageViewer"),
  (module) => module.ImageViewer,
);

/** The pictures to look through, and the one to begin with. */
export function listViewerItems(source: string, description: string, attachments: readonly Attachment[]) {
  const items = attachments.length === 0 ? [{ source, description }] : attachments.map(toViewerItem);
  const initialIndex = Math.max(
    0,
    items.findIndex((item) => item.source === source),
  );
  return { items, initialIndex };
}

/** Shows a picture large, among the others of its message. */
export function openImagePreview(
  core: Core,
  source: string,
  description: string,
  attachments: readonly Attachment[] = [],
): void {
  openDialog(core, ImageViewer, listViewerItems(source, description, attachments));
}
