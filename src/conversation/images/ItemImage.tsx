import type { ComponentProps } from "react";
import { RetryingImage } from "../../ui/RetryingImage";
import type { ImageViewerItem } from "./image-items";

interface ItemImageProps extends Omit<ComponentProps<"img">, "src" | "onError"> {
  item: ImageViewerItem;
  alt: string;
}

/** An image from wherever it comes: the client's own server may need a moment, others learn nothing of the page. */
export function ItemImage({ item: { source, attachment }, alt, ...image }: ItemImageProps) {
  if (!attachment) return <img {...image} src={source} alt={alt} referrerPolicy="no-referrer" />;
  return <RetryingImage {...image} file={attachment} alt={alt} />;
}
