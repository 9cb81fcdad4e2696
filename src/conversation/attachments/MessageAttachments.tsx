import "./MessageAttachments.css";
import { Suspense } from "react";
import type { Attachment } from "../../contracts/attachments";
import { isInlineImageType } from "../../lib/file-kinds";
import { lazyScreen } from "../../lib/lazy";
import { type AttachmentActions, MessageAttachmentCard } from "./MessageAttachmentCard";
import { isScanned } from "./scan-state";

const MessageImageAttachmentGallery = lazyScreen(
  () => import("../images/MessageImageAttachmentGallery"),
  (module) => module.MessageImageAttachmentGallery,
);

interface MessageAttachmentsProps extends AttachmentActions {
  attachments: Attachment[];
  showImagePreviews: boolean;
}

/** The files of a message in their order; several pictures share one gallery at the place of the first. */
export function MessageAttachments({ attachments, showImagePreviews, ...actions }: MessageAttachmentsProps) {
  const images = showImagePreviews
    ? attachments.filter((file) => isScanned(file) && isInlineImageType(file.contentType))
    : [];
  const [firstImage] = images;
  const gallery = images.length > 1 ? images : [];
  return (
    <div className="message-attachments">
      {attachments.map((attachment) => {
        if (!gallery.includes(attachment)) {
          return (
            <MessageAttachmentCard
              key={attachment.id}
              attachment={attachment}
              showImagePreview={showImagePreviews}
              {...actions}
            />
          );
        }
        if (attachment !== firstImage) return null;
        return (
          <Suspense key={attachment.id}>
            <MessageImageAttachmentGallery
              attachments={gallery}
              onOpen={({ url, fileName }, all) => actions.onImageOpen(url, fileName, all)}
            />
          </Suspense>
        );
      })}
    </div>
  );
}
