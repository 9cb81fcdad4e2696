import { expect } from "vitest";
import { journey } from "../support/journey";

journey(
  "an administrator comes by address to a channel, brings somebody in and goes back",
  async ({ open }) => {
    const page = await open("김서연", "/admin_console/user_management/channels?team=haeon&q=릴리스");
    await page.getByRole("heading", { name: "#릴리스" }).waitFor();
    await expect.poll(() => new URL(page.url()).searchParams.get("channel")).toBe("release");

    await page.getByRole("searchbox", { name: "추가할 사용자 검색" }).fill("윤시우");
    await page.getByRole("option", { name: /윤시우/ }).waitFor({ state: "attached" });
    await page.getByRole("button", { name: "채널에 추가" }).click();
    await page.getByRole("cell", { name: /윤시우/ }).waitFor();

    await page.getByRole("combobox", { name: "문태윤 · 채널 권한" }).selectOption("채널 구성원");
    await page.getByText("채널에는 최소 한 명의 채널 관리자가 필요합니다.").waitFor();
    await page.getByRole("button", { name: "Pellora로 돌아가기" }).click();
    await page.getByRole("textbox", { name: "메시지 보내기" }).waitFor();
  },
);
