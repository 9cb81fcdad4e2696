/*
 * Sets an observer in the page that waits for the list's next change and then sends a press to
 * whatever lies at the given point. The promise resolves when the observer is set, not after the
 * press, so the change can be caused afterwards.
 */
import type { Page } from "playwright-core";

/** Presses where the hand rests in the very moment in which a list moves on. */
export const pressAsItMoves = (page: Page, x: number, y: number, list = ".message-rows") =>
  page.evaluate(
    ([clientX, clientY, selector]) => {
      const press = () => {
        const place = { clientX, clientY, bubbles: true, cancelable: true, detail: 1 };
        const target = document.elementFromPoint(place.clientX, place.clientY);
        target?.dispatchEvent(new PointerEvent("pointerover", { ...place, pointerType: "mouse" }));
        for (const type of ["mousedown", "mouseup", "click"])
          target?.dispatchEvent(new MouseEvent(type, place));
      };
      const news = new MutationObserver(() => {
        news.disconnect();
        // The target is looked up only in the next frame, when the changed rows have their new
        // places.
        requestAnimationFrame(press);
      });
      news.observe(document.querySelector(selector) ?? document.body, {
        childList: true,
        subtree: true,
      });
    },
    [x, y, list] as const,
  );
