import { getFreeHeight } from "../lib/screen";

/** Keeps the usable height of the page, without the on-screen keyboard, in a style variable. */
export function followViewportHeight(): void {
  updateViewportHeight();
  addEventListener("resize", updateViewportHeight, { passive: true });
  visualViewport?.addEventListener("resize", updateViewportHeight, { passive: true });
}

function updateViewportHeight(): void {
  const height = getFreeHeight();
  if (!Number.isFinite(height) || height <= 0) return;
  document.documentElement.style.setProperty("--app-viewport-height", `${Math.round(height)}px`);
}
