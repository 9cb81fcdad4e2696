/*
 * Lays out a message's files as cards, except that two or more previewable pictures are gathered
 * into one gallery. The list is walked in its own order: the first picture's place yields the
 * gallery, later pictures yield nothing, and the rest become cards. The gallery's code loads on
 * demand, with an empty place held until it arrives.
 */
import "./MessageAttachments.css";
import { Suspense } from "react";
import type { Attachment } from "../../contracts/attachments";
import { isInlineImageType } from "../../lib/file-kinds";
import { lazyScreen } from "../../lib/lazy";
import { useMessageSettings } from "../message/MessageSettings";
import { MessageAttachmentCard } from "./MessageAttachmentCard";
import { isScanned } from "./scan-state";

const ImageGallery = lazyScreen(
  () => import("../images/ImageGallery"),
  (module) => module.ImageGallery,
);

/** The files of a message in their order; several pictures share one gallery at the place of the first. */
export function MessageAttachments({ attachments }: { attachments: Attachment[] }) {
  const { showImagePreviews } = useMessageSettings();
  if (attachments.length === 0) return null;
  // With previews turned off the list stays empty, so pictures become cards too. A picture whose
  // scan is pending or has failed is left out here as well.
  const images = showImagePreviews
    ? attachments.filter((file) => isScanned(file) && isInlineImageType(file.contentType))
    : [];
  const [firstImage] = images;
  // A lone picture stays a card. For a.png, b.pdf, c.png, with both pictures scanned, the gallery
  // holds a and c: a's place shows it, b is a card and c renders null.
  const gallery = images.length > 1 ? images : [];
  return (
    <div className="message-attachments">
      {attachments.map((attachment) => {
        if (!gallery.includes(attachment)) {
          return <MessageAttachmentCard key={attachment.id} attachment={attachment} />;
        }
        if (attachment !== firstImage) return null;
        return (
          <Suspense key={attachment.id} fallback={<div className="message-gallery-place" />}>
            <ImageGallery attachments={gallery} />
          </Suspense>
        );
      })}
    </div>
  );
}
