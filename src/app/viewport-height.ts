import { getFreeHeight } from "../lib/screen";

/** Less than what a phone held sideways has without its keyboard. */
const lowHeight = 320;

/** Keeps the usable height of the page, without the on-screen keyboard, in a style variable, and marks a page that is low. */
export function followViewportHeight(): void {
  updateViewportHeight();
  addEventListener("resize", updateViewportHeight, { passive: true });
  visualViewport?.addEventListener("resize", updateViewportHeight, { passive: true });
}

function updateViewportHeight(): void {
  const height = getFreeHeight();
  if (!Number.isFinite(height) || height <= 0) return;
  const { documentElement: page } = document;
  page.style.setProperty("--app-viewport-height", `${Math.round(height)}px`);
  page.toggleAttribute("data-low", height < lowHeight);
}
