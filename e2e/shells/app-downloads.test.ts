/*
 * Follows a visitor without an account session through the download dialog, reached first by its
 * address and then by the button on the start page. The visit claims to be a Mac, so the dialog
 * has a current device to put forward. The server refuses to tell the release status throughout,
 * and the links must work all the same.
 */
import { expect } from "vitest";
import { journey } from "../support/journey";
import { pathOf } from "../support/path-of";

journey("offers the app for every device to whoever has not signed in", async ({ visit, server }) => {
  // With a 503 for the status, six entries say that it is unknown, while the links keep their
  // fixed addresses.
  server.switches.disturb({ path: "/api/v1/desktop/downloads", status: 503 });
  const page = await visit("/downloads", {
    userAgent:
      "Mozilla/5.0 (Macintosh; Intel Mac OS X 10_15_7) AppleWebKit/537.36 Chrome/140.0 Safari/537.36",
  });
  const dialog = page.getByRole("dialog", { name: "앱 다운로드" });
  await expect.poll(() => dialog.getByText("배포 상태를 확인할 수 없음").count()).toBe(6);
  const android = dialog.getByRole("link", { name: "Android APK" });
  await expect.poll(() => android.getAttribute("href")).toBe("/api/v1/mobile/android/download");

  await page.keyboard.press("Escape");
  await dialog.waitFor({ state: "detached" });
  await expect.poll(() => pathOf(page)).toBe("/");
  await page.getByRole("button", { name: "지금 앱 다운로드" }).click();
  await dialog.locator("section").filter({ hasText: "현재 기기" }).getByText("macOS 12 이상").waitFor();
  await expect.poll(() => dialog.getByRole("button", { name: /포터블 버전/ }).isDisabled()).toBe(true);
  const installers = dialog.getByRole("link", { name: /Apple Silicon/ });
  // The order counts: the disk image comes first, then the same build without a format.
  await expect
    .poll(() => installers.evaluateAll((links) => links.map((link) => link.getAttribute("href"))))
    .toEqual(["/api/v1/desktop/downloads/mac-arm64?format=dmg", "/api/v1/desktop/downloads/mac-arm64"]);
  await dialog.getByText("“확인 없이 열기”를 선택하세요.").waitFor();
  // Tab leads to what unfolds, and on from there.
  const guide = dialog.locator("summary", { hasText: "macOS 수동 설치 안내" });
  const help = dialog.getByRole("link", { name: "Apple의 앱 실행 안내" });
  await guide.press("Tab");
  // Matches the link only once it has the focus, so the second Tab cannot be pressed too early.
  await help.and(page.locator(":focus")).press("Tab");
  await dialog.locator("summary:focus", { hasText: "Ubuntu·Linux" }).waitFor();
  const download = page.waitForEvent("download");
  await installers.filter({ hasText: "DMG" }).click();
  expect((await download).url()).toContain("/mac-arm64?format=dmg");
});
