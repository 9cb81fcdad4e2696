import { expect } from "vitest";
import { changeRole, joinTeam } from "../../local-server/teams/members";
import { journey } from "../support/journey";

journey(
  "an administrator makes a team with a logo and brings in several people",
  async ({ open, server }) => {
    const page = await open("김서연", "/admin_console/user_management/teams");
    // The team that is open beside it has the same fields.
    const form = page.getByRole("group").filter({ hasText: "새 팀 만들기" });
    await form.getByRole("heading").click();
    await form.getByLabel("팀 이름").fill("Field Sales");
    await form.getByRole("button", { name: "팀 만들기" }).click();
    await page.getByText("field-sales").waitFor();
    await form.getByLabel("팀 이름").fill("Résumé Team");
    await form.getByRole("button", { name: "팀 만들기" }).click();
    await page.getByText("re-sume-team").waitFor();
    // Both stand before the many that there were.
    await page.getByRole("button", { name: /^Field Sales/ }).waitFor();
    // One that there has long been is not made, though it is called the same.
    await form.getByLabel("팀 이름").fill("수원점");
    await form.getByLabel("팀 URL").fill("suwon");
    await form.getByRole("button", { name: "팀 만들기" }).click();
    await form.getByText("이미 사용 중인 팀 URL입니다.").waitFor();
    // Whoever closes the card reads that, too.
    await form.getByRole("heading").click();
    const failure = page.getByRole("alert").filter({ hasText: "이미 사용 중인 팀 URL입니다." });
    await failure.getByRole("button", { name: "닫기" }).click();
    await failure.waitFor({ state: "detached" });

    const name = page.getByRole("region").filter({ hasText: "팀 사용자" }).getByLabel("팀 이름").last();
    const releaseLogo = server.switches.hold({ path: "/api/v1/admin/teams/*/logo", method: "POST" });
    const chooser = page.waitForEvent("filechooser");
    await page.getByRole("button", { name: "이미지 변경" }).click();
    await (await chooser).setFiles({
      name: "dot.png",
      mimeType: "image/png",
      buffer: Buffer.from(
        "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==",
        "base64",
      ),
    });
    // A name that is sent while the logo is on its way is saved as well.
    await page.getByRole("button", { name: "저장 중…" }).waitFor();
    await name.fill("이력서 팀");
    await page.keyboard.press("Enter");
    releaseLogo();
    await page.getByRole("heading", { name: "이력서 팀", exact: true }).waitFor();
    await page.getByRole("button", { name: "이미지 삭제" }).waitFor();

    await page.getByRole("button", { name: "사용자 추가" }).click();
    const dialog = page.getByRole("dialog");
    // Whoever leaves while somebody is being added goes on in the next dialog, which stays.
    const releaseFirst = server.switches.hold({ path: "/api/v1/admin/teams/*/members", method: "POST" });
    await dialog.getByRole("searchbox").fill("윤시우");
    await dialog.getByRole("checkbox", { name: /윤시우/ }).check();
    await dialog.getByRole("searchbox").fill("정수아");
    await dialog.getByRole("checkbox", { name: /정수아/ }).check();
    await dialog.getByRole("button", { name: "2명 추가" }).click();
    await dialog.getByRole("button", { name: "닫기" }).click();
    await dialog.waitFor({ state: "detached" });
    const mayPageGo = () =>
      page.evaluate(() => dispatchEvent(new Event("beforeunload", { cancelable: true })));
    expect(await mayPageGo(), "whoever waits for their turn would go with the page").toBe(false);
    server.switches.disturb({ path: "/api/v1/admin/teams/*/members", method: "POST", status: 500 });
    await page.getByRole("button", { name: "사용자 추가" }).click();
    await dialog.getByRole("searchbox").fill("haeon.example");
    await dialog.getByRole("checkbox", { name: /박민준/ }).check();
    await dialog.getByRole("checkbox", { name: /최지훈/ }).check();
    releaseFirst();
    await page.getByText("이력서 팀 · 정수아: 선택한 사용자를 팀에 추가하지 못했습니다.").waitFor();
    await page.locator("td", { hasText: "윤시우" }).waitFor();
    await dialog.getByRole("combobox", { name: "팀 권한" }).selectOption("팀 관리자");
    // Another administrator is quicker with one of them, and gives them another role.
    const team = [...server.company.teams.values()].find(({ slug }) => slug === "re-sume-team");
    joinTeam(server.company, team?.id ?? "", "account-minjun", "member");
    // A slip does not cost all who were chosen: the question is answered with no.
    await page.keyboard.press("Escape");
    await dialog.getByRole("button", { name: "2명 추가" }).click();
    await dialog.getByText("박민준: 이미 이 팀에 참여 중입니다.").waitFor();
    await dialog.getByRole("button", { name: "닫기" }).click();
    await page.getByRole("row", { name: /최지훈/ }).waitFor();
    await page.getByRole("row", { name: /박민준/ }).waitFor();

    // Whoever sees a slip right after Enter puts it right while the name is being saved.
    const release = server.switches.hold({ path: "/api/v1/admin/teams/*", method: "PATCH" });
    await name.fill("이력");
    await page.keyboard.press("Enter");
    await page.getByRole("button", { name: "저장 중…" }).waitFor();
    await page.keyboard.type("사");
    await page.keyboard.press("Backspace");
    await page.keyboard.type("서");
    expect(await name.inputValue()).toBe("이력서");
    release();
    await page.getByRole("heading", { name: "이력", exact: true }).waitFor();

    // A search leaves alone what is being written beside the list.
    await page.getByRole("searchbox", { name: "전체 팀 검색" }).fill("Global");
    await page.keyboard.press("Enter");
    await page.getByRole("button", { name: /^이력/ }).waitFor({ state: "detached" });
    await page.getByRole("button", { name: "이름 저장" }).click();
    await page.getByRole("heading", { name: "이력서", exact: true }).waitFor();
    // Where nothing was written, nothing can be saved over a name that a colleague has given it meanwhile.
    await page.getByRole("button", { name: "이름 저장", disabled: true }).waitFor();

    // What is written in a closed card is asked about, and the chat knows the new team by its name.
    page.once("dialog", (question) => void question.accept());
    await page.getByRole("button", { name: "Pellora로 돌아가기" }).click();
    await page
      .getByRole("navigation", { name: "팀 전환" })
      .getByRole("button", { name: /^이력서/ })
      .waitFor();
  },
);

journey("whoever gets a team, or loses one or a role, hears of it at once", async ({ open, server }) => {
  const member = server.company.userNamed("haeon", "박민준");
  changeRole(server.company, member, "system_admin");
  const page = await open("박민준", "/admin_console/user_management/teams");
  await page.getByRole("heading", { name: "새 팀 만들기" }).waitFor();
  changeRole(server.company, member, "member");
  await page.getByText("권한이 바뀌어 시스템 콘솔을 닫았습니다.").waitFor();
  await page.getByRole("textbox", { name: "메시지 보내기" }).waitFor();

  const admin = await open("김서연", "/");
  await admin.request.post("/api/v1/admin/teams/suwon/members", {
    data: { accountId: member.accountId, role: "member" },
  });
  await page
    .getByRole("navigation", { name: "팀 전환" })
    .getByRole("button", { name: /^수원점/ })
    .waitFor();
  await page.getByRole("textbox", { name: "메시지 보내기" }).fill("인수인계는 금요일까지");
  await admin.request.delete(`/api/v1/admin/teams/haeon/members/${member.id}`);
  await page.getByRole("heading", { name: "해온 팀에서 제외되었습니다" }).waitFor();
  // What was being written there is out of reach in every other team.
  await page.getByText("인수인계는 금요일까지").waitFor();
  await page.getByRole("button", { name: "다른 팀 열기" }).click();
  await page.getByRole("heading", { level: 2, name: "Haeon Global" }).waitFor();
});

journey("whoever was just added to a large team stands in its list once", async ({ open, server }) => {
  const page = await open("김서연", "/admin_console/user_management/teams");
  const [last] = server.company.usersOf("haeon").slice(-1);
  await page.getByRole("button", { name: "사용자 추가" }).click();
  const dialog = page.getByRole("dialog");
  // Of names that are typed one after the other none is dropped without a word.
  await dialog.getByRole("searchbox").click();
  await page.keyboard.type("새붐\n새봄\n");
  await dialog.getByText("새붐: 검색 결과가 없습니다.").waitFor();
  // Nor is one that is still being looked for while the person goes on to the role and sends them all.
  await dialog.getByRole("button", { name: "1명 추가" }).waitFor();
  const release = server.switches.hold({ path: "/api/v1/admin/users" });
  await page.keyboard.type("하루\n");
  await dialog.getByRole("combobox", { name: "팀 권한" }).click();
  await dialog.getByRole("button", { name: "1명 추가" }).click();
  release();
  await page.getByRole("row", { name: /하루/ }).waitFor();
  const added = page.getByRole("row", { name: /새봄/ });
  await added.waitFor();
  const more = page.getByRole("button", { name: "사용자 더 보기" });
  await more.click();
  await more.waitFor({ state: "detached" });
  // Only rows near the reader are drawn.
  await page.getByRole("region", { name: "팀 사용자" }).hover();
  await page.mouse.wheel(0, 20_000);
  await page.getByRole("row", { name: server.company.person(last?.accountId ?? "").displayName }).waitFor();
  expect(await added.count()).toBe(0);
});
