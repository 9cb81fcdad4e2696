import { type RefObject, useLayoutEffect } from "react";

/** Gives the focus back to the button of a floating layer that closes while it has the focus. */
export function useFocusReturn(
  layer: RefObject<HTMLElement | null>,
  button: RefObject<HTMLElement | null>,
): void {
  useLayoutEffect(() => {
    const closing = layer.current;
    const target = button.current;
    return () => {
      if (closing?.contains(document.activeElement)) target?.focus({ preventScroll: true });
    };
  }, [layer, button]);
}
