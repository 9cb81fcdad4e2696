interface Size {
  readonly width: number;
  readonly height: number;
}

const margin = 12;
const gap = 8;
const overhang = 72;
/** The part of a small window that the composer takes. */
const narrowFoot = 76;

/**
 * Where the reaction picker stands: under its button or above it, reaching a little beyond its right edge, and on
 * small windows at the right.
 */
export function placeReactionPicker(
  button: Pick<DOMRect, "top" | "right" | "bottom">,
  picker: Size,
  window: Size,
): { top: number; left: number } {
  const isNarrow = window.width <= 720;
  const lowest = window.height - (isNarrow ? narrowFoot : margin);
  const rightmost = window.width - picker.width - margin;
  const left = isNarrow ? rightmost : button.right + overhang - picker.width;

  const below = button.bottom + gap;
  const above = button.top - picker.height - gap;
  const beside = above >= margin ? above : Math.max(margin, lowest - picker.height);
  return {
    top: below + picker.height <= lowest ? below : beside,
    left: Math.max(margin, Math.min(left, rightmost)),
  };
}
