/*
 * One administrator saves a setting and then looks for it in the audit log of the same page. The
 * save has to come out as the newest record, and paging, filtering and searching are then tried on
 * the older ones. Nothing is put into the log beforehand except by the save itself.
 */
import { expect } from "vitest";
import { journey } from "../support/journey";

journey(
  "the audit log names what was just done, and finds what was done before",
  async ({ open, server }) => {
    const page = await open("김서연", "/admin_console/site_config/users_and_teams");
    await page.getByLabel("팀 최대 인원").fill("250");
    await page.getByRole("button", { name: "저장", exact: true }).click();
    await page.getByText("팀과 사용자 설정을 저장했습니다.").waitFor();

    await page.getByRole("button", { name: "감사 로그" }).click();
    const rows = page.getByRole("region", { name: "감사 기록" }).getByRole("row");
    // Counting starts at 0 and row 0 is the table's heading, so the newest record is row 1.
    const newest = rows.nth(1);
    await newest.getByText("팀·사용자 설정 변경").waitFor();
    await newest.getByRole("button", { name: /감사 기록 상세/ }).click();
    await page.getByText("platform.team_user_settings.updated").waitFor();

    await page.getByRole("button", { name: "다음" }).click();
    await page.getByText("2페이지 · 50건").waitFor();
    await page.getByRole("combobox", { name: "결과" }).selectOption("차단");
    await page.getByRole("button", { name: "조회", exact: true }).click();
    await expect.poll(() => rows.filter({ hasText: "로그인 시도 횟수 초과" }).count()).toBeGreaterThan(0);
    // The query went out from page 2, so the 1 proves that a new filter starts the paging over.
    await page.getByText(/^1페이지 · \d+건/).waitFor();

    // Enter counts for whoever searches before the first page has come.
    const release = server.switches.hold({ path: "/api/v1/admin/audit-log" });
    // The hold stands before the reload, so the first list request is caught and Enter falls while
    // no page has come.
    await page.reload();
    await page
      .getByRole("searchbox", { name: "검색", exact: true })
      .fill("platform.team_user_settings.updated");
    await page.keyboard.press("Enter");
    release();
    await page.getByText("1페이지 · 1건").waitFor();
  },
);
