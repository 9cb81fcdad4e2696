import "./ImageStage.css";
import { type PointerEvent, useEffect, useEffectEvent, useLayoutEffect, useRef } from "react";
import { ItemImage } from "./ItemImage";
import type { ImageViewerItem } from "./image-items";
import { findCloseZoom, findMaxZoom } from "./zoom";

const swipeDistance = 45;
/** Browsers call a page slightly more than its own size after a pinch that has gone back. */
const swipeableScale = 1.01;

interface ImageStageProps {
  item: ImageViewerItem;
  zoom: number;
  onZoom: (zoom: number) => void;
  /** Makes the image a little larger or smaller. */
  onZoomStep: (direction: 1 | -1) => void;
  /** Hears how far this image can be enlarged. */
  onFit: (maxZoom: number) => void;
  /** Shows the image that many places further on. */
  onStep: (step: 1 | -1) => void;
}

/** One image, to be enlarged by double click and wheel, moved by dragging and left by a swipe. */
export function ImageStage({ item, zoom, onZoom, onZoomStep, onFit, onStep }: ImageStageProps) {
  const stage = useRef<HTMLDivElement>(null);
  const shownZoom = useRef(zoom);
  const drag = useRef<{ pointerId: number; x: number; y: number }>(undefined);
  const touchStart = useRef<number>(undefined);

  // What stood in the middle stays there.
  useLayoutEffect(() => {
    const element = stage.current;
    if (!element) return;
    const { scrollLeft, scrollTop, clientWidth, clientHeight } = element;
    const growth = zoom / shownZoom.current;
    shownZoom.current = zoom;
    element.scrollLeft = (scrollLeft + clientWidth / 2) * growth - clientWidth / 2;
    element.scrollTop = (scrollTop + clientHeight / 2) * growth - clientHeight / 2;
  }, [zoom]);

  const zoomByWheel = useEffectEvent((event: WheelEvent) => {
    if (!event.ctrlKey && !event.metaKey) return;
    event.preventDefault();
    onZoomStep(event.deltaY < 0 ? 1 : -1);
  });
  useEffect(() => {
    const element = stage.current;
    const listen = (event: WheelEvent) => zoomByWheel(event);
    // React's own listener is passive, and the browser would zoom the page.
    element?.addEventListener("wheel", listen, { passive: false });
    return () => element?.removeEventListener("wheel", listen);
  }, []);

  function startDrag(event: PointerEvent<HTMLDivElement>) {
    if (zoom === 1 || event.button !== 0) return;
    const { scrollLeft, scrollTop } = event.currentTarget;
    event.currentTarget.setPointerCapture(event.pointerId);
    drag.current = {
      pointerId: event.pointerId,
      x: scrollLeft + event.clientX,
      y: scrollTop + event.clientY,
    };
  }

  function endDrag(event: PointerEvent) {
    if (drag.current?.pointerId === event.pointerId) drag.current = undefined;
  }

  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: buttons and keys of the viewer do the same
    <div
      ref={stage}
      className="image-stage"
      data-zoomed={zoom > 1 || undefined}
      onDoubleClick={({ currentTarget: room }) => {
        const image = room.querySelector("img");
        onZoom(zoom === 1 && image ? findCloseZoom({ image, room }) : 1);
      }}
      onPointerDown={startDrag}
      onPointerMove={(event) => {
        if (drag.current?.pointerId !== event.pointerId) return;
        event.currentTarget.scrollLeft = drag.current.x - event.clientX;
        event.currentTarget.scrollTop = drag.current.y - event.clientY;
      }}
      onPointerUp={endDrag}
      onPointerCancel={endDrag}
      onTouchStart={({ touches }) => {
        // Two fingers magnify the page, and one then moves what is seen of it.
        const isSwipe = touches.length === 1 && (visualViewport?.scale ?? 1) < swipeableScale;
        touchStart.current = isSwipe ? touches[0]?.clientX : undefined;
      }}
      onTouchEnd={(event) => {
        const start = touchStart.current;
        if (zoom !== 1 || start === undefined) return;
        touchStart.current = undefined;
        const travel = (event.changedTouches[0]?.clientX ?? start) - start;
        if (Math.abs(travel) >= swipeDistance) onStep(travel > 0 ? -1 : 1);
      }}
    >
      <div className="image-stage-room" style={{ width: `${zoom * 100}%`, height: `${zoom * 100}%` }}>
        <ItemImage
          item={item}
          alt={item.description}
          draggable={false}
          onLoad={({ currentTarget }) => onFit(findMaxZoom(currentTarget))}
          style={{ maxWidth: `${100 / zoom}%`, maxHeight: `${100 / zoom}%`, scale: zoom }}
        />
      </div>
    </div>
  );
}
