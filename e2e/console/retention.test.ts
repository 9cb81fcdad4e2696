import { expect } from "vitest";
import { journey } from "../support/journey";
import { loseAnswer } from "../support/lose-answer";

journey(
  "nothing is deleted by rules that are not saved, and a job takes nothing typed away",
  async ({ open, server }) => {
    const page = await open("김서연", "/admin_console/compliance/data_retention_policy");
    const button = (name: string) => page.getByRole("button", { name, exact: true });
    const days = page.getByLabel("메시지 보존 기간");
    const purge = button("지금 삭제 실행");

    // What fails after somebody has gone on is told where they are.
    const release = server.switches.hold({ path: "/api/v1/admin/data-retention/preview", status: 500 });
    await button("미리보기").click();
    await button("백업").click();
    await button("미리보기").waitFor({ state: "detached" });
    release();
    await page.getByText("데이터 보존 작업을 시작하지 못했습니다.").waitFor();
    await button("데이터 보존 정책").click();

    await days.fill("30");
    // Whoever scrolls on from there changes nothing.
    await days.hover();
    await page.mouse.wheel(0, 200);
    await expect
      .poll(() => page.locator(".console-page-scroll").evaluate(({ scrollTop }) => scrollTop))
      .toBeGreaterThan(0);
    expect(await days.inputValue()).toBe("30");
    await expect.poll(() => purge.isDisabled()).toBe(true);
    await expect.poll(() => button("미리보기").isDisabled()).toBe(true);

    await button("정책 추가").click();
    await page.keyboard.type("프로젝트 기록");
    await expect.poll(() => page.getByLabel("정책 이름").inputValue()).toBe("프로젝트 기록");
    await button("변경사항 저장").click();
    await page.getByText("각 사용자 지정 정책에 팀 또는 채널을 하나 이상 추가해 주세요.").waitFor();
    await page.getByLabel("팀 또는 채널 검색").fill("없는 채널");
    await page.getByLabel("팀 또는 채널 검색").press("Enter");
    await page.getByText("일치하는 팀이나 채널이 없습니다.").waitFor();
    const addChannel = async (to: typeof page) => {
      await to.getByLabel("팀 또는 채널 검색").fill("전체");
      await to.getByLabel("팀 또는 채널 검색").press("Enter");
      await to.getByRole("button", { name: "전체: 추가" }).click();
    };
    const other = await open("김서연", "/admin_console/compliance/data_retention_policy");
    await other.getByRole("button", { name: "정책 추가" }).click();
    await addChannel(other);
    await addChannel(page);
    await button("변경사항 저장").click();
    await page.getByText("데이터 보존 정책을 저장했습니다.").waitFor();
    await page.getByRole("button", { name: "전체: 대상 제거" }).waitFor();
    // Other teams have channels of the same name.
    await page.locator(".chip", { hasText: "채널 · 해온" }).waitFor();
    await page.getByLabel("팀 또는 채널 검색").fill("일반");
    await page.getByLabel("팀 또는 채널 검색").press("Enter");
    await button("더 보기").click();
    await page.getByText("채널 · 서귀포점").waitFor();
    await page.getByLabel("팀 또는 채널 검색").fill("");
    // Nothing is deleted by itself before its administrator has seen the period that a colleague has just set.
    await other.getByRole("switch", { name: "매일 자동 삭제" }).check();
    // Whoever takes out a part of the time is about to write another one, and keeps the rest.
    const time = other.getByLabel("실행 시간");
    await time.fill("15:00");
    await time.press("Backspace");
    expect(await time.inputValue()).toBe("15:00");
    // Nor at an hour that nobody can tell: the form waits for a time zone that there is.
    const zone = other.getByLabel("시간대");
    await zone.fill("Asia/Seul");
    await other.getByRole("button", { name: "변경사항 저장" }).click();
    await zone.and(other.locator(":focus:invalid")).waitFor();
    await zone.fill("Asia/Seoul");
    await other.getByRole("button", { name: "변경사항 저장" }).click();
    await other.getByText("다른 관리자가 방금 이 설정을 바꾸었습니다.").waitFor();
    expect(await other.getByLabel("메시지 보존 기간").inputValue()).toBe("30");
    // No channel gets two policies, which would delete its messages at two times.
    await other.getByRole("button", { name: "변경사항 저장" }).click();
    await other.getByText(/‘전체’ 대상을 추가해 두 정책\(프로젝트 기록, 새 보존 정책\)/).waitFor();

    await button("미리보기").click();
    const newest = page.getByRole("row").nth(1);
    await days.fill("90");
    await newest.getByText("실행 중").waitFor();
    await expect.poll(() => days.inputValue()).toBe("90");
    await days.fill("30");

    page.once("dialog", (dialog) => void dialog.dismiss());
    await purge.click();
    expect(await newest.getByText("삭제").count()).toBe(0);
    page.once("dialog", (dialog) => void dialog.accept());
    // A deletion that has begun can be cancelled, whether its answer has come or not.
    await loseAnswer(page, "**/data-retention/run");
    await purge.click();
    await page.getByText("보존 데이터 삭제를 시작했습니다.").waitFor();
    await expect.poll(() => purge.isDisabled()).toBe(true);
    await newest.getByRole("button", { name: "취소" }).click();
    await newest.getByText("취소됨").waitFor();

    await button("백업").click();
    await loseAnswer(page, "**/backups/run");
    await button("지금 백업").click();
    await page.getByText("백업을 요청했습니다.").waitFor();
    await page.getByLabel("백업 보존 기간").fill("45");
    await newest.getByText("실행 중").waitFor();
    await expect.poll(() => page.getByLabel("백업 보존 기간").inputValue()).toBe("45");
    await button("변경사항 저장").click();
    await page.getByText("백업 설정을 저장했습니다.").waitFor();
    // Nobody is asked to discard what is saved, though the backup still runs.
    await button("감사 로그").click();
    await page.getByRole("heading", { name: "감사 로그" }).waitFor();
  },
);

journey("a policy that a colleague has deleted does not come back unasked", async ({ open }) => {
  const path = "/admin_console/compliance/data_retention_policy";
  const page = await open("김서연", path);
  const save = (on: typeof page) => on.getByRole("button", { name: "변경사항 저장" }).click();
  const saved = "데이터 보존 정책을 저장했습니다.";
  const days = page.getByLabel("보존 기간", { exact: true });
  await page.getByRole("button", { name: "정책 추가" }).click();
  await page.getByLabel("정책 이름").fill("짧은 보관");
  await page.getByLabel("팀 또는 채널 검색").fill("잡담");
  await page.getByLabel("팀 또는 채널 검색").press("Enter");
  await page.getByRole("button", { name: "잡담: 추가" }).first().click();
  await save(page);
  await page.getByText(saved).waitFor();

  const other = await open("김서연", path);
  await other.getByRole("button", { name: /정책 삭제/ }).click();
  await save(other);
  await other.getByText(saved).waitFor();
  await days.fill("14");
  await save(page);
  await page.getByText("다른 관리자가 방금 ‘짧은 보관’ 정책을 삭제했습니다.").waitFor();
  const stored = async () => (await (await page.request.get("/api/v1/admin/data-retention")).json()).policies;
  expect(await stored()).toEqual([]);
  // Whoever wants it all the same has it.
  await save(page);
  await page.getByText(saved).waitFor();
  expect(await stored()).toMatchObject([{ name: "짧은 보관", messageRetentionDays: 14 }]);
});
