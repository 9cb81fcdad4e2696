/*
 * Naming and removing publishers takes effect at once, apart from the save button for the
 * onboarding texts, and two journeys check this in the browser. The first carries an unsaved title
 * through such changes, then saves and reloads; the second watches a newcomer's open page follow
 * them.
 */
import { expect } from "vitest";
import { journey } from "../support/journey";
import { loseAnswer } from "../support/lose-answer";

journey("an administrator names a publisher and keeps typed words through it", async ({ open }) => {
  const page = await open("김서연", "/admin_console/user_management/onboarding");
  await page.getByLabel("환영 제목").fill("반갑습니다");
  await page.getByRole("searchbox", { name: "안내 글 작성자 검색" }).fill("박민준");
  await page.keyboard.press("Enter");
  const candidate = page.getByRole("listitem").filter({ hasText: "minjun@" });
  await loseAnswer(page, "**/api/v1/onboarding/publishers");
  await candidate.getByRole("button", { name: "추가" }).click();
  await candidate.getByText("이미 추가됨").waitFor();
  // The title is still unsaved here. A saved message now would be untrue, and would also let the
  // wait after the save button pass too early.
  expect(await page.getByText("저장되었습니다.").count()).toBe(0);
  await candidate.getByRole("button", { name: "제거" }).click();
  await candidate.getByRole("button", { name: "추가" }).waitFor();

  await page.getByRole("button", { name: "변경사항 저장" }).click();
  await page.getByText("저장되었습니다.").waitFor();
  await page.reload();
  await page.getByRole("textbox", { name: "환영 제목" }).waitFor();
  // The field may show before it holds the stored title, so its value is polled, not read once.
  await page.waitForFunction(
    () => document.querySelector<HTMLInputElement>("form input")?.value === "반갑습니다",
  );
});

journey("whoever is named a publisher writes to newcomers at once", async ({ open }) => {
  const newcomer = await open("새봄");
  const readOnly = newcomer.getByText("읽기 전용 안내 채널");
  await readOnly.waitFor();
  const page = await open("김서연", "/admin_console/user_management/onboarding");
  await page.getByRole("searchbox", { name: "안내 글 작성자 검색" }).fill("새봄");
  await page.getByRole("button", { name: "새봄 · 추가" }).click();
  await newcomer.getByRole("textbox", { name: "메시지 보내기" }).waitFor();
  await page.getByRole("listitem").filter({ hasText: "새봄" }).getByRole("button", { name: "제거" }).click();
  // The locator searches afresh, so this waits for the notice to return without a reload.
  await readOnly.waitFor();
});
