import { useEffect } from "react";

/** Keeps the page behind from scrolling while the component shows. */
export function useScrollLock(): void {
  useEffect(() => {
    const { style } = document.body;
    const overflow = style.overflow;
    style.overflow = "hidden";
    return () => {
      style.overflow = overflow;
    };
  }, []);
}
