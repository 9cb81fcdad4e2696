import type { Page } from "playwright-core";

export const media = { permissions: ["camera", "microphone"] };

export const windowOf = (page: Page) => page.getByRole("region", { name: "1:1 통화" });

/** Presses a button as a hand does that comes from elsewhere: what has come under a resting one takes no press at first. */
export async function press(page: Page, name: string): Promise<void> {
  await page.mouse.move(0, 0);
  await page.getByRole("button", { name, exact: true }).click();
}
