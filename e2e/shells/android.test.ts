import { expect } from "vitest";
import { journey } from "../support/journey";
import { androidApp, generalChannel } from "./android-app";

journey("runs in the Android app, which saves files and takes the page back", async ({ open }) => {
  const page = await open("김서연", generalChannel, androidApp);
  const download = page.getByRole("link", { name: "비빔밥.webp · 파일 다운로드" });
  await page.evaluate("androidApp.fail('downloadAttachment', 'MOBILE_API_NETWORK_FAILED')");
  await download.click();
  await page.getByText("파일을 내보내지 못했습니다.").waitFor();
  const saved = page.waitForEvent("download");
  await download.click();
  await page.getByText("파일 저장을 완료했습니다.").waitFor();
  expect((await saved).suggestedFilename()).toBe(await download.getAttribute("download"));

  await page.evaluate("androidApp.openPush({ eventId: 'event-0001', kind: 'message' })");
  await page.waitForURL("/?nativeBootstrap=1");
});
