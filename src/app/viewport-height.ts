/** Keeps the usable height of the page, without the on-screen keyboard, in a style variable. */
export function followViewportHeight(): void {
  updateViewportHeight();
  addEventListener("resize", updateViewportHeight, { passive: true });
  visualViewport?.addEventListener("resize", updateViewportHeight, { passive: true });
}

function updateViewportHeight(): void {
  // Whoever magnifies the page sees less of it, but it has to stay as high as it was.
  const height = visualViewport ? visualViewport.height * visualViewport.scale : innerHeight;
  if (!Number.isFinite(height) || height <= 0) return;
  document.documentElement.style.setProperty("--app-viewport-height", `${Math.round(height)}px`);
}
