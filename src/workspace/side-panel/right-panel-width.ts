export const defaultRightPanelWidth = 410;
export const minRightPanelWidth = 300;
export const maxRightPanelWidth = 720;

/** The width nearest to the wished one that leaves the conversation its room. */
export function clampRightPanelWidth(width: number, pageWidth: number): number {
  const others = pageWidth <= 900 ? 548 : 588;
  const most = Math.min(maxRightPanelWidth, Math.max(minRightPanelWidth, pageWidth - others));
  return Math.round(Math.min(most, Math.max(minRightPanelWidth, width)));
}

const railWidth = 58;
const toolsWidth = 48;
/** Up to here the panel lies over the conversation. */
const widestOverlay = 900;
/** By how much the conversation stays the wider one. */
const lead = 20;

/** What there is for the panel, so that the conversation keeps more. */
export function getRoomForPanel(pageWidth: number, sidebarWidth: number): number {
  if (pageWidth <= widestOverlay) return maxRightPanelWidth;
  const sidebarColumn = Math.min(sidebarWidth, Math.max(160, pageWidth / 4));
  return Math.floor((pageWidth - railWidth - sidebarColumn - toolsWidth - lead) / 2);
}

/** The width that a stored text stands for, on whichever page it was chosen. */
export function parseRightPanelWidth(stored: string | undefined): number {
  const width = Number(stored?.trim() || Number.NaN);
  return clampRightPanelWidth(
    Number.isFinite(width) ? width : defaultRightPanelWidth,
    Number.POSITIVE_INFINITY,
  );
}
