import { expect } from "vitest";
import { journey } from "../support/journey";
import { pathOf } from "../support/path-of";

journey("the keyboard leads through the conversations, and Escape back to them", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await page.getByRole("article").last().click();
  const path = () => pathOf(page);

  const visited = new Set([await path()]);
  for (let step = 0; step < 3; step++) {
    await page.keyboard.press("Alt+ArrowDown");
    await page.getByRole("article").first().waitFor();
    visited.add(await path());
  }
  expect(visited.size).toBe(4);

  const conversation = await path();
  await page.keyboard.press("Control+Shift+L");
  await page.keyboard.type("여기서 바로 씁니다");
  await page.keyboard.press("Alt+ArrowDown");
  expect(await path()).toBe(conversation);

  await page.keyboard.press("Control+Shift+A");
  expect(await path()).toBe("/profile");
  await page.keyboard.press("Escape");
  expect(await path()).toBe(conversation);
  expect(await page.locator("#message-input").inputValue()).toBe("여기서 바로 씁니다");
});
