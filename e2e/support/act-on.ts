import type { Locator } from "playwright-core";
import { expect } from "vitest";
import { scrollByHand } from "./hands";

/** Presses a button of a message's own bar. What is still arriving can move the message from under the mouse: it is followed. */
export async function actOn(message: Locator, action: string): Promise<void> {
  const bar = message.getByRole("toolbar", { name: "메시지 작업" });
  const button = bar.getByRole("button", { name: action, exact: true });
  const isWithinReach = async () => {
    await message.evaluate(scrollByHand);
    await message.hover();
    return button.click({ trial: true, timeout: 2000 }).then(
      () => true,
      () => false,
    );
  };
  await expect.poll(isWithinReach).toBe(true);
  await button.click();
}
