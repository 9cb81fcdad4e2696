/*
 * Works through the list of users in the console while the same accounts are also changed from
 * outside it, partly through the API and partly straight in the server's company. The first
 * journey follows one account through search, status and teams, with the member's own chat open to
 * feel the sign-out. The second holds, fails or loses answers to see that queued presses keep
 * their order and that failures are told with the name they belong to, even after the console is
 * left.
 */
import { expect } from "vitest";
import { joinTeam } from "../../local-server/teams/members";
import { journey } from "../support/journey";
import { listTold } from "../support/list-told";
import { loseAnswer } from "../support/lose-answer";

journey(
  "whoever is disabled is signed out at once, and an account joins another team",
  async ({ open, server }) => {
    const member = await open("강도윤", "/channels/release");
    const admin = await open("김서연", "/admin_console/user_management/users");
    admin.on("dialog", (dialog) => dialog.accept());
    const search = admin.getByRole("searchbox", { name: "전체 사용자 검색" });
    await search.fill("dayoon");
    await search.press("Enter");
    await admin.getByText("검색 결과 없음").waitFor();
    // An empty field stands above everybody.
    await search.fill("");
    // Emptying the field is enough, with no Enter, to bring the list back.
    await admin.getByText("100명 표시 중").waitFor();
    await search.fill("doyun");
    await admin.getByRole("button", { name: "검색", exact: true }).click();
    await admin.getByText("1명 표시 중").waitFor();

    const openMenu = () => admin.getByRole("button", { name: "강도윤 사용자 액션" }).click();
    await openMenu();
    await admin.getByRole("menuitem", { name: "사용자 비활성화" }).click();
    await admin.getByRole("cell", { name: "비활성", exact: true }).waitFor();
    await expect.poll(() => listTold(admin)).toContain("강도윤: 변경사항을 저장했습니다.");
    await member.getByRole("heading", { name: "개발 로그인" }).waitFor();

    await openMenu();
    await admin.getByRole("menuitem", { name: "사용자 활성화" }).click();
    // The exact match matters: 활성 is also part of 비활성, so a loose one would accept the disabled
    // state too.
    await admin.getByRole("cell", { name: "활성", exact: true }).waitFor();
    // What another administrator changes shows as soon as somebody looks.
    for (const [status, name] of [
      ["disabled", "비활성"],
      ["active", "활성"],
    ]) {
      await admin.request.patch("/api/v1/admin/users/account-doyun/status", { data: { status } });
      // The event is sent by hand, as nobody leaves the page and returns to it here; it stands for
      // the look that makes the list load again.
      await admin.evaluate(() => dispatchEvent(new Event("focus")));
      await admin.getByRole("cell", { name, exact: true }).waitFor();
    }
    // Another administrator has taken them into one team since the list came, and takes them into the next meanwhile.
    joinTeam(server.company, "suwon", "account-doyun", "member");
    // Two teams may be called the same.
    Object.assign(server.company.teams.get("labs") ?? {}, { name: "Haeon Global" });
    await admin.getByRole("button", { name: "강도윤 팀 소속 관리" }).click();
    const dialog = admin.getByRole("dialog", { name: "팀 소속 관리" });
    await dialog.getByRole("listitem").filter({ hasText: "수원점" }).waitFor();
    // Joined after the dialog has loaded its teams, so 분당점 is still offered and the addition is
    // refused. Done before the wait above, the choice could be gone already.
    joinTeam(server.company, "bundang", "account-doyun", "member");
    await dialog.getByRole("combobox", { name: "추가할 팀" }).selectOption("분당점");
    await dialog.getByRole("combobox", { name: "팀 권한" }).selectOption("팀 관리자");
    await dialog.getByRole("button", { name: "팀에 추가" }).click();
    await dialog.getByText("강도윤 · 분당점: 이미 해당 팀에 속한 사용자입니다.").waitFor();
    // The slug in brackets tells the two teams of one name apart.
    await dialog.getByRole("combobox", { name: "추가할 팀" }).selectOption("Haeon Global (global)");
    await dialog.getByRole("button", { name: "팀에 추가" }).click();
    await dialog.getByRole("listitem").filter({ hasText: "Haeon Global (global)" }).waitFor();

    await admin.request.patch("/api/v1/me", { data: { language: "en" } });
    await admin.setViewportSize({ width: 1024, height: 768 });
    await admin.reload();
    await admin.getByRole("row").filter({ hasText: "강도윤" }).getByText("View and manage").waitFor();
    const users = admin.getByRole("region", { name: "User", exact: true });
    // Measured once the English rows are there. A table 1100 wide in a frame of 1000 would give
    // 100 hidden pixels; 0 means that nothing has to be scrolled sideways.
    const cutOff = await users.evaluate((table) => table.scrollWidth - table.clientWidth);
    expect(cutOff, "all columns of the users are in sight on a small laptop").toBe(0);
  },
);

journey(
  "each press is done in its turn, and a failure follows whoever has left",
  async ({ open, server }) => {
    const page = await open("김서연", "/admin_console/user_management/users");
    const questions: string[] = [];
    page.on("dialog", (dialog) => {
      questions.push(dialog.message());
      void dialog.accept();
    });
    // One pattern serves for holding and for disturbing, so both meet the same requests.
    const status = { path: "/api/v1/admin/users/*/status", method: "PATCH" };
    const change = async (name: string, item: string) => {
      await page.getByRole("button", { name: `${name} 사용자 액션` }).click();
      await page.getByRole("menuitem", { name: item }).click();
    };
    const release = server.switches.hold(status);
    const names = ["강도윤", "윤시우"];
    for (const name of names) await change(name, "사용자 비활성화");
    // The second one would stay as they are if the page went now.
    const mayGo = () => dispatchEvent(new Event("beforeunload", { cancelable: true }));
    expect(await page.evaluate(mayGo)).toBe(false);
    // Whoever looks for the next person meanwhile sees there, too, what becomes of the one whose turn comes later.
    const showsAs = (name: string | undefined, state: string) =>
      page.getByRole("row", { name }).getByRole("cell", { name: state, exact: true }).waitFor();
    await page.getByRole("searchbox", { name: "전체 사용자 검색" }).fill("haeon");
    await page.keyboard.press("Enter");
    // The list is searched anew while the first answer is held: the first person shows the new
    // state already, the second keeps the old one until their turn.
    await showsAs(names[0], "비활성");
    await showsAs(names[1], "활성");
    release();
    for (const [index, name] of names.entries()) {
      await showsAs(name, "비활성");
      // Questions are kept in the order they were asked, so index 0 must name the first person
      // pressed and index 1 the second.
      expect(questions[index]).toContain(name);
    }

    // Whoever presses on in a row still reads what has failed, and for whom.
    server.switches.disturb({ ...status, status: 500 });
    // The first request takes the failure and the hold catches the one after it, so the message
    // about the first comes while the second is still open.
    const releaseNext = server.switches.hold(status);
    for (const name of names) await change(name, "사용자 활성화");
    const failure = page.getByText("강도윤: 사용자 상태를 변경하지 못했습니다.");
    await failure.waitFor();
    await change("최지훈", "사용자 비활성화");
    // A further press has joined the queue and must not wipe the message.
    expect(await failure.count()).toBe(1);
    releaseNext();

    // The link has been sent, though nobody has heard of it.
    await loseAnswer(page, "**/password-reset");
    await change("박민준", "비밀번호 초기화");
    await page.getByText(/^박민준님의 비밀번호 재설정 링크를 .* 전송했습니다\.$/).waitFor();

    await loseAnswer(page, "**/admin/users/*/sessions");
    await change("박민준", "로그인 세션 관리");
    await page.getByRole("button", { name: "모든 세션 종료" }).click();
    await page.getByText("모든 세션을 종료했습니다.").waitFor();
    await page.keyboard.press("Escape");

    let leave = () => {};
    // The executor runs at once, so leave is the real resolver before a request can reach the
    // route below. A request to that path then waits for it and ends with 500, whatever its
    // method.
    const left = new Promise<void>((resolve) => {
      leave = resolve;
    });
    await page.route("**/admin/users/*/sessions", async (route) => {
      await left;
      await route.fulfill({ status: 500 });
    });
    await change("박민준", "로그인 세션 관리");
    await page.getByRole("button", { name: "모든 세션 종료" }).click();
    await page.keyboard.press("Escape");
    await page.getByRole("button", { name: "Pellora로 돌아가기" }).click();
    // Called after the console has been left, so the failure arrives in the chat and has to carry
    // the name with it.
    leave();
    await page.getByText("박민준: 로그인 세션을 종료하지 못했습니다.").waitFor();
  },
);
