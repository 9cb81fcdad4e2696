/**
 * Reads a stored panel width as a whole number from 160 to 360.
 */
export const minPanelWidth = 160;
export const maxPanelWidth = 360;

export function clampPanelWidth(width: number): number {
  return Math.round(Math.min(maxPanelWidth, Math.max(minPanelWidth, width)));
}

/** The width that a stored text stands for. */
export function parsePanelWidth(stored: string | undefined, defaultWidth: number): number {
  const width = Number(stored ?? Number.NaN);
  // NaN would pass through the clamp unchanged, so it is replaced first.
  return clampPanelWidth(Number.isFinite(width) ? width : defaultWidth);
}
