const step = 0.25;
/** Larger pictures grow in larger steps. */
const growth = 1.5;

/** As often as any image can be enlarged. */
export const usualMaxZoom = 4;

/** The next size up or down, from the fitted one to `most`: by quarters up to four times, and then faster. */
export function stepZoom(zoom: number, direction: 1 | -1, most: number): number {
  const isLarge = direction === 1 ? zoom >= usualMaxZoom : zoom > usualMaxZoom;
  if (!isLarge) return Math.min(most, Math.max(1, zoom + direction * step));
  return direction === 1 ? Math.min(most, zoom * growth) : Math.max(usualMaxZoom, zoom / growth);
}

/** What an image measures on the screen, fitted into the room that it has there. */
interface Fit {
  readonly image: Pick<HTMLImageElement, "naturalWidth" | "clientWidth" | "clientHeight">;
  readonly room: Pick<Element, "clientWidth" | "clientHeight">;
}

/** How far it can be enlarged: four times, and a very long one to its natural size, for it to be read. */
export const findMaxZoom = ({ naturalWidth, clientWidth }: Fit["image"]): number =>
  Math.max(usualMaxZoom, clientWidth > 0 ? naturalWidth / clientWidth : 0);

/** How far a double click enlarges it: twice, and a very long one until it fills the room from side to side. */
export function findCloseZoom({ image, room }: Fit): number {
  const most = findMaxZoom(image);
  if (most === usualMaxZoom) return 2;
  return Math.min(
    most,
    Math.max(room.clientWidth / image.clientWidth, room.clientHeight / image.clientHeight),
  );
}
