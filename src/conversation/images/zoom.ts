export const zoomStep = 0.25;
export const maxZoom = 4;

/** The nearest quarter between the fitted size and four times as much. */
export function toZoomLevel(zoom: number): number {
  return Math.min(maxZoom, Math.max(1, Math.round(zoom / zoomStep) * zoomStep));
}
