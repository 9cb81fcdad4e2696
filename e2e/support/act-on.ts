import type { Locator } from "playwright-core";
import { expect } from "vitest";

/** Presses a button of a message's own bar. What is still arriving can move the message from under the mouse: it is followed. */
export async function actOn(message: Locator, action: string): Promise<void> {
  const bar = message.getByRole("toolbar", { name: "메시지 작업" });
  const press = async () => {
    await message.hover();
    return bar
      .getByRole("button", { name: action, exact: true })
      .click({ timeout: 2000 })
      .then(
        () => true,
        () => false,
      );
  };
  await expect.poll(press, { message: action }).toBe(true);
}
