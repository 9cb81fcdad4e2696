export interface Edges {
  readonly top: number;
  readonly right: number;
  readonly bottom: number;
  readonly left: number;
}

export interface MenuPlacement {
  readonly top: number;
  readonly left: number;
  readonly maxHeight: number;
  readonly maxWidth: number;
  readonly opensUp: boolean;
  /** The menu is taller than the room it got. */
  readonly constrained: boolean;
}

/** Places a menu under its anchor, right edges in line, or above it where the room is; never outside the boundary. */
export function computeMenuPlacement(
  anchor: Edges,
  boundary: Edges,
  menuWidth: number,
  menuHeight: number,
  gap = 4,
  padding = 8,
): MenuPlacement {
  const boxTop = boundary.top + padding;
  const boxBottom = boundary.bottom - padding;
  const boxLeft = boundary.left + padding;
  const boxRight = boundary.right - padding;

  const above = Math.max(0, anchor.top - gap - boxTop);
  const below = Math.max(0, boxBottom - anchor.bottom - gap);
  const opensUp = menuHeight > below && (above > below || menuHeight <= above);
  const maxHeight = opensUp ? above : below;
  const height = Math.min(menuHeight, maxHeight);

  const maxWidth = Math.max(0, boxRight - boxLeft);
  const width = Math.min(menuWidth, maxWidth);

  return {
    top: opensUp ? anchor.top - gap - height : anchor.bottom + gap,
    left: Math.max(boxLeft, Math.min(anchor.right - width, boxRight - width)),
    maxHeight,
    maxWidth,
    opensUp,
    constrained: menuHeight > maxHeight,
  };
}
