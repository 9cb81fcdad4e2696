import { type RefObject, useEffectEvent, useLayoutEffect } from "react";

/**
 * Lifts an element of `popover="manual"` above the page and keeps it where `place` puts it: once before it is seen,
 * and again when its content grows, the window changes, a keyboard comes up or what is behind it scrolls.
 */
export function useFloating(
  layer: RefObject<HTMLElement | null>,
  place: (element: HTMLElement) => void,
): void {
  const placeNow = useEffectEvent(place);
  useLayoutEffect(() => {
    const element = layer.current;
    if (!element) return;
    element.showPopover();
    const update = () => placeNow(element);
    update();
    const updateOnScroll = (event: Event) => {
      if (!(event.target instanceof Node && element.contains(event.target))) update();
    };
    const sizes = new ResizeObserver(update);
    for (const child of element.children) sizes.observe(child);
    window.addEventListener("resize", update);
    visualViewport?.addEventListener("resize", update);
    document.addEventListener("scroll", updateOnScroll, true);
    return () => {
      sizes.disconnect();
      window.removeEventListener("resize", update);
      visualViewport?.removeEventListener("resize", update);
      document.removeEventListener("scroll", updateOnScroll, true);
    };
  }, [layer]);
}
