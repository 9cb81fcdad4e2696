/*
 * Follows the assistant's guide from its opening until Escape closes it. Playback is paused first,
 * then the slider is put at chosen frames and the text marked there is waited for. A press on a
 * step's button sets playback going again, and once the guide has gone the assistant's panel has
 * to be there.
 */
import { expect } from "vitest";
import { journey } from "../support/journey";

journey("the guide shows the assistant at work, and leads back to it", async ({ open }) => {
  const page = await open("김서연", "/channels/design");
  await page.getByRole("button", { name: "AI 도우미" }).click();
  await page.getByRole("button", { name: "매뉴얼" }).click();
  const guide = page.getByRole("dialog", { name: "AI 도우미 실전 가이드" });
  await guide.getByRole("button", { name: "일시정지" }).click();

  // Nothing on the stage can be pressed, so it has no roles.
  const marked = guide.locator(".ai-tour-focus-target");
  const showMarked = async (frame: number, text: string) => {
    await guide.getByRole("slider", { name: "시연 진행 위치" }).fill(`${frame}`);
    await marked.filter({ hasText: text }).waitFor();
  };
  // The slider goes to 520 here, then to 1040 and 1460. Without the pause above, the frame could
  // run on before its text was found.
  await showMarked(420 + 100, "현재 채널");
  await showMarked(840 + 200, "결정사항");
  await showMarked(1260 + 200, "관련 문서 자동 검색");
  const history = guide.getByRole("button", { name: "기록 확인" });
  await history.click();
  await marked.filter({ hasText: "기록" }).waitFor();
  await guide.getByRole("button", { name: "일시정지" }).waitFor();
  await expect.poll(() => history.getAttribute("aria-pressed")).toBe("true");

  await guide.getByRole("link", { name: "권한과 데이터" }).click();
  await guide.getByRole("heading", { name: "안심하고 쓰기 위해 알아 둘 것" }).waitFor();
  await page.keyboard.press("Escape");
  await guide.waitFor({ state: "detached" });
  await page.getByRole("complementary", { name: "AI 도우미" }).waitFor();
});
