/** Keeps the usable height of the page, without the on-screen keyboard, in a style variable. */
export function followViewportHeight(): void {
  updateViewportHeight();
  addEventListener("resize", updateViewportHeight, { passive: true });
  visualViewport?.addEventListener("resize", updateViewportHeight, { passive: true });
}

function updateViewportHeight(): void {
  const height = visualViewport?.height ?? innerHeight;
  if (!Number.isFinite(height) || height <= 0) return;
  document.documentElement.style.setProperty("--app-viewport-height", `${Math.round(height)}px`);
}
