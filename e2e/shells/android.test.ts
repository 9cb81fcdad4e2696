import { expect } from "vitest";
import { journey } from "../support/journey";

journey("runs in the Android app, which saves files and takes the page back", async ({ visit }) => {
  const path = "/?nativeWeb=1&nativeServerId=7f0c0d5e-9b1a-4c7e-8a55-0d6c9f2e1b34";
  const page = await visit(path, { standIn: "android-app" });
  await page.getByRole("button", { name: "Pellora 시작하기" }).click();
  await page.getByRole("article").first().waitFor();

  const download = page.getByRole("link", { name: /파일 다운로드/ }).last();
  await download.click();
  await page.getByText("파일을 내보내지 못했습니다.").waitFor();
  const scope = { userId: "user-seoyeon", accountId: "account-seoyeon", organizationId: "haeon" };
  const session = JSON.stringify({ authenticated: true, ...scope });
  await page.evaluate(`Object.assign(androidApp.answers.MobileAuth.getSessionState, ${session})`);
  await download.click();
  await page.getByText("파일 저장을 완료했습니다.").waitFor();

  const askedFor = (method: string) =>
    page.evaluate(`androidApp.calls.filter(({ method }) => method === "${method}").length`);
  expect(await askedFor("returnToBootstrap")).toBe(0);
  await page.evaluate("androidApp.answers.MobileAuth.hasPushNavigation = { pending: true }");
  await page.evaluate("androidApp.say('MobileAuth', 'pushNavigationAvailable')");
  await expect.poll(() => askedFor("returnToBootstrap")).toBe(1);
});
