import type { Attachment } from "../../contracts/attachments";

/** An image to look at: one of a message's files, or one that a link leads to. */
export interface ImageViewerItem {
  source: string;
  description: string;
  attachment?: Attachment;
}

export function toViewerItem(attachment: Attachment): ImageViewerItem {
  return { source: attachment.url, description: attachment.fileName, attachment };
}
