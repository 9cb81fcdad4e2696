import { expect } from "vitest";
import { conversationsIn } from "../../local-server/conversation/conversation";
import { journey } from "../support/journey";

journey(
  "an office document is edited in place, taken back to a version, and closed",
  async ({ open, server }) => {
    const general = conversationsIn(server.company).get("general");
    const message = general?.messages.find(({ text }) => text.startsWith("3분기 예산 초안"));
    const page = await open(
      "전현우",
      `/channels/general?message=${message?.id}&sequence=${message?.sequence}`,
    );
    const card = page.getByRole("article").filter({ hasText: "3분기 예산 초안 올립니다" });
    await card.getByRole("button", { name: "열기" }).click();

    const dialog = page.getByRole("dialog", { name: "3분기-예산-초안.xlsx" });
    const editor = dialog.frameLocator("iframe");
    await editor.getByRole("heading", { name: "3분기-예산-초안.xlsx" }).waitFor();
    const saved = page.waitForResponse("**/save");
    await editor.getByRole("button", { name: "저장" }).click();
    await saved;

    // Only the editor itself may close its dialog.
    await page.evaluate(() => postMessage({ MessageId: "UI_Close" }, "*"));

    await dialog.getByRole("button", { name: "버전 기록" }).click();
    await dialog.getByText("온라인 편집 · v2").waitFor();
    await dialog.getByRole("button", { name: "새로 고침" }).click();
    page.once("dialog", (question) => question.accept());
    await dialog.getByRole("button", { name: "이 버전 복구" }).click();
    await dialog.getByText("온라인 편집 · v3").waitFor();
    await dialog.getByText("이전 버전에서 복구됨").waitFor();

    await editor.getByRole("button", { name: "공유" }).click();
    await dialog.getByRole("menuitemradio", { name: /^대화 구성원 공동 편집/ }).click();
    await dialog
      .getByRole("button", { name: "공동 편집", exact: true })
      .and(page.locator(":focus"))
      .waitFor();

    await editor.getByRole("button", { name: "닫기" }).click();
    await dialog.waitFor({ state: "detached" });
    expect(await page.evaluate(() => document.activeElement?.textContent)).toBe("열기");

    // Whoever comes back to the page finds the editor as administrators have decided by then.
    const admin = await open("김서연", "/channels/general");
    const serverUrl = "https://documents.haeon.example";
    for (const [mode, count] of [
      ["disabled", 0],
      ["view", 1],
    ] as const) {
      await admin.request.patch("/api/v1/admin/collabora", { data: { mode, serverUrl } });
      await page.evaluate(() => dispatchEvent(new Event("focus")));
      await expect.poll(() => card.getByRole("button", { name: "열기" }).count()).toBe(count);
    }
  },
);
