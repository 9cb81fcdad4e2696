import { useDialogClose } from "../../core/navigation/DialogLayer";
import type { ImageViewerItem } from "./image-items";
import { MessageImageViewer } from "./MessageImageViewer";

export function ImageViewer({ items, initialIndex }: { items: ImageViewerItem[]; initialIndex: number }) {
  return <MessageImageViewer items={items} initialIndex={initialIndex} onClose={useDialogClose()} />;
}
