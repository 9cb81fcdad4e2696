const defaultLimit = 320;

/** Whether a message's content is too high to show whole. */
export function exceedsCollapseHeight(contentHeight: number, limit = defaultLimit): boolean {
  return contentHeight > limit + 1;
}

/** The height at which the message's text folds on this screen. */
export function readCollapseHeight(viewport: Element): number {
  const height = Number.parseFloat(getComputedStyle(viewport).getPropertyValue("--message-collapse-height"));
  return Number.isFinite(height) ? height : defaultLimit;
}
