/*
 * Runs the client beside scripts that play the desktop shell and the Android app. Both journeys
 * begin at about:blank, so that the script is registered before the first real page loads and runs
 * ahead of that page's own code. The tests then speak for the shell through page.evaluate and
 * watch how the client reacts.
 */
import { expect } from "vitest";
import { journey } from "./support/journey";

journey("runs in the desktop shell and lets it restart", async ({ visit }) => {
  const page = await visit("about:blank");
  await page.addInitScript({ path: "e2e/stand-ins/desktop-shell.js" });
  await page.goto("/downloads");
  const start = page.getByRole("button", { name: "Pellora 시작하기" });
  await start.waitFor();

  expect(await page.evaluate("desktopShell.say('onBeforeUpdateRestart')")).toEqual([true]);
  // While the root is inert nothing in it can be pressed. The cancellation has to lift this, or
  // the click on the start button below would time out.
  expect(await page.locator("#root").getAttribute("inert")).not.toBeNull();
  await page.evaluate("desktopShell.say('onUpdateRestartCancelled')");
  await start.click();
  await page.getByRole("article").first().waitFor();
  expect(await page.getByRole("main").getAttribute("class")).toContain("desktop-client");
});

journey("runs in the Android app and gives the page back for a notification", async ({ visit }) => {
  const page = await visit("about:blank");
  await page.addInitScript({ path: "e2e/stand-ins/android-app.js" });
  await page.goto("/?nativeWeb=1&nativeServerId=7f0c0d5e-9b1a-4c7e-8a55-0d6c9f2e1b34");
  await page.getByRole("button", { name: "Pellora 시작하기" }).click();
  await page.getByRole("article").first().waitFor();

  const askedFor = (method: string) =>
    page.evaluate(`androidApp.calls.filter(({ method }) => method === "${method}").length`);
  expect(await askedFor("returnToBootstrap")).toBe(0);
  // The answer must be in place before the event, since the client may ask as soon as it hears of
  // it. The count was 0 before, so the 1 below comes from this event.
  await page.evaluate("androidApp.answers.MobileAuth.hasPushNavigation = { pending: true }");
  await page.evaluate("androidApp.say('MobileAuth', 'pushNavigationAvailable')");
  await expect.poll(() => askedFor("returnToBootstrap")).toBe(1);
});
