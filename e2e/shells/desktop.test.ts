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

journey("names the open conversation in the title bar and switches servers there", async ({ open }) => {
  const page = await open("김서연", "/channels/general", { standIn: "desktop-shell" });
  const bar = page.getByRole("navigation", { name: "데스크톱 앱 탐색" });
  const address = new URL(page.url());
  await bar.getByTitle("전체", { exact: true }).waitFor();

  await bar.getByRole("button", { name: "애플리케이션 메뉴" }).click();
  await page.getByRole("button", { name: "키보드 단축키" }).click();
  await page.getByRole("dialog", { name: "키보드 단축키" }).waitFor();
  await page.keyboard.press("Escape");

  await bar.getByRole("button", { name: "해온 본사 서버 전환" }).click();
  const servers = page.getByRole("menuitemradio");
  expect(await servers.allInnerTexts()).toEqual([
    expect.stringContaining(address.host),
    expect.stringMatching(/^HL\s+Haeon Labs\s+localhost:\d+\s+3/),
  ]);
  await servers.nth(1).click();
  await page.waitForURL(`http://localhost:${address.port}/**`);
  await page.getByRole("button", { name: "Pellora 시작하기" }).waitFor();
});
