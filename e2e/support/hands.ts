import { setTimeout as rest } from "node:timers/promises";
import type { Locator, Page } from "playwright-core";

/** Longer than a press has to come after what has appeared under the hand, or the client takes it for a stray one. */
const seeingMs = 450;
const samePlacePx = 24;

/**
 * Turns the wheel where something is out of sight, as people do before they press it. A list that still follows its latest
 * entry would otherwise take it away again from under the hand.
 */
export function scrollByHand(element: Element): void {
  const { x, y, width, height } = element.getBoundingClientRect();
  const isInSight = element.contains(document.elementFromPoint(x + width / 2, y + height / 2));
  if (!isInSight) element.dispatchEvent(new WheelEvent("wheel", { bubbles: true }));
}

const lastPresses = new WeakMap<Page, { x: number; y: number }>();
let areTrained = false;

/**
 * Makes journeys press as people do: who has just pressed at one place sees what comes there before pressing it. Without
 * this a slow machine decides which presses the client takes for stray ones. `page.mouse` stays as quick as it is.
 */
export function trainHands(page: Page): void {
  if (areTrained) return;
  areTrained = true;
  const locators: Locator = Object.getPrototypeOf(page.locator("*"));
  for (const press of ["click", "tap", "check", "uncheck"] as const) {
    const pressAtOnce = locators[press];
    locators[press] = async function (this: Locator, options) {
      await this.waitFor(options?.timeout === undefined ? {} : { timeout: options.timeout });
      await this.evaluate(scrollByHand);
      const box = await this.boundingBox();
      const spot = box && { x: box.x + box.width / 2, y: box.y + box.height / 2 };
      const last = lastPresses.get(this.page());
      const isAgain = spot && last && Math.hypot(spot.x - last.x, spot.y - last.y) < samePlacePx;
      // Where one entry takes the place of another, people look which one it is.
      const mayChange = await this.evaluate((element) => element.closest("[data-subject]") !== null);
      // No hand rests on the very same point, and a busy browser notices what has come below one only when it moves.
      if (isAgain && press !== "tap") await this.page().mouse.move(spot.x + 2, spot.y + 2);
      if (isAgain || mayChange) await rest(seeingMs);
      await pressAtOnce.call(this, options);
      if (spot) lastPresses.set(this.page(), spot);
    };
  }
}
