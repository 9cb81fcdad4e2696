import { type RefObject, useLayoutEffect, useState } from "react";
import { fitViewport, type ViewSize } from "./camera";

/** How much of the field an element shows, at whatever size it has. */
export function useViewSize(element: RefObject<Element | null>): ViewSize {
  const [size, setSize] = useState<ViewSize>({ width: 1280, height: 720 });
  useLayoutEffect(() => {
    if (!element.current) return;
    const observer = new ResizeObserver(([entry]) => {
      const { width = 0, height = 0 } = entry?.contentRect ?? {};
      if (width > 0 && height > 0) setSize(fitViewport(width, height));
    });
    observer.observe(element.current);
    return () => observer.disconnect();
  }, [element]);
  return size;
}
