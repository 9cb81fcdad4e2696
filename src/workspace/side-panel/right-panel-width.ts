export const defaultRightPanelWidth = 410;
export const minRightPanelWidth = 300;
export const maxRightPanelWidth = 720;

/** The width nearest to the wished one that leaves the conversation its room. */
export function clampRightPanelWidth(width: number, pageWidth: number): number {
  const others = pageWidth <= 900 ? 548 : 588;
  const most = Math.min(maxRightPanelWidth, Math.max(minRightPanelWidth, pageWidth - others));
  return Math.round(Math.min(most, Math.max(minRightPanelWidth, width)));
}

/** The width that a stored text stands for. */
export function parseRightPanelWidth(stored: string | undefined, pageWidth: number): number {
  const width = Number(stored?.trim() || Number.NaN);
  return clampRightPanelWidth(Number.isFinite(width) ? width : defaultRightPanelWidth, pageWidth);
}
