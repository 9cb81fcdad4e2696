import "./ImageThumbnails.css";
import { useEffect, useRef } from "react";
import { ItemImage } from "./ItemImage";
import type { ImageViewerItem } from "./image-items";

interface ImageThumbnailsProps {
  label: string;
  items: readonly ImageViewerItem[];
  selected: number;
  onSelect: (index: number) => void;
}

/** A strip of small images to choose from. */
export function ImageThumbnails({ label, items, selected, onSelect }: ImageThumbnailsProps) {
  const strip = useRef<HTMLDivElement>(null);
  const placed = useRef(0);
  useEffect(() => {
    // The strip begins at its first image. To measure that anyway would lay out messages that nobody sees.
    if (placed.current === selected) return;
    placed.current = selected;
    const tab = strip.current?.children[selected];
    if (!strip.current || !(tab instanceof HTMLElement)) return;
    // Only the strip may move, not the conversation around it.
    strip.current.scrollLeft = tab.offsetLeft - (strip.current.clientWidth - tab.offsetWidth) / 2;
  }, [selected]);
  return (
    <div ref={strip} className="image-thumbnails" role="tablist" aria-label={label}>
      {items.map((item, index) => (
        <button
          // biome-ignore lint/suspicious/noArrayIndexKey: the images stay in their places, and one may stand there twice
          key={index}
          type="button"
          role="tab"
          aria-selected={index === selected}
          aria-label={`${index + 1} / ${items.length} · ${item.description}`}
          onClick={() => onSelect(index)}
        >
          <ItemImage item={item} alt="" loading="lazy" decoding="async" />
        </button>
      ))}
    </div>
  );
}
