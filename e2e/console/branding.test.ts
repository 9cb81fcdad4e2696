/*
 * An administrator types a new name and slogan, uploads two pictures before saving them, and tries
 * to leave. The typed name has to outlive all of this, and after the save it shows in the page
 * title, while the slogan reaches a visitor who opened no console.
 */
import { expect } from "vitest";
import { journey } from "../support/journey";

journey(
  "a changed picture keeps what is being typed, and all of it shows outside the console",
  async ({ open, visit }) => {
    const page = await open("김서연", "/admin_console/site_config/branding");
    await page.getByLabel("사이트 이름").fill("해온 톡");
    await page.getByLabel("브랜드 문구").fill("**어서 오세요**");

    // A clip of the page itself gives real PNG bytes without a picture file. It is 90 by 60 and so
    // not square.
    const png = await page.screenshot({ clip: { x: 0, y: 0, width: 90, height: 60 } });
    const choose = async (button: string, name: string, mimeType: string) => {
      // The wait begins together with the click, because a chooser that opens before anybody
      // listens would be missed.
      const [chooser] = await Promise.all([
        page.waitForEvent("filechooser"),
        page.getByRole("button", { name: button, exact: true }).click(),
      ]);
      await chooser.setFiles({ name, mimeType, buffer: png });
    };
    // The bytes are the same PNG as below, so the refusal can come only from the declared name and
    // type.
    await choose("이미지 선택", "brand.gif", "image/gif");
    await page.getByText("JPEG, PNG 또는 WebP 이미지만 사용할 수 있습니다.").waitFor();
    await choose("이미지 선택", "brand.png", "image/png");
    await page.getByRole("img", { name: "현재 브랜드 이미지" }).waitFor();
    await choose("PNG 이미지 선택", "icon.png", "image/png");
    await page.getByText("파비콘을 변경했습니다.").waitFor();
    const icon = page.getByRole("img", { name: "현재 파비콘" });
    // The picture went in 90 wide and the icon shown is 64 wide, so it is not the upload as it
    // was. The width is 0 until the image has loaded, hence the poll.
    await expect.poll(() => icon.evaluate((node: HTMLImageElement) => node.naturalWidth)).toBe(64);
    await expect.poll(() => page.getByLabel("사이트 이름").inputValue()).toBe("해온 톡");

    // Playwright answers questions with no.
    await page.getByRole("button", { name: "공지 배너", exact: true }).click();
    await expect.poll(() => page.getByLabel("사이트 이름").inputValue()).toBe("해온 톡");

    await page.getByLabel("도움말 링크").fill("help.haeon.example");
    await page.getByRole("button", { name: "변경사항 저장" }).click();
    await page.getByText("‘도움말 링크’에 https://로 시작하는 전체 주소를 입력해 주세요.").waitFor();
    await page.getByLabel("도움말 링크").fill("https://help.haeon.example");
    await page.getByRole("button", { name: "변경사항 저장" }).click();
    await page.getByText("브랜딩 설정을 저장했습니다.").waitFor();
    await expect.poll(() => page.title()).toContain("해온 톡");
    const stranger = await visit();
    await stranger.getByText("어서 오세요").waitFor();
  },
);
