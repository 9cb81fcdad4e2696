import { expect } from "vitest";
import { journey } from "../support/journey";

journey("runs in the desktop shell and lets it restart", async ({ visit }) => {
  const page = await visit("/downloads", { standIn: "desktop-shell" });
  const start = page.getByRole("button", { name: "Pellora 시작하기" });
  await start.waitFor();

  expect(await page.evaluate("desktopShell.say('onBeforeUpdateRestart')")).toEqual([true]);
  expect(await page.locator("#root").getAttribute("inert")).not.toBeNull();
  await page.evaluate("desktopShell.say('onUpdateRestartCancelled')");
  await start.click();
  await page.getByRole("article").first().waitFor();
  expect(await page.getByRole("main").getAttribute("class")).toContain("desktop-client");
});
