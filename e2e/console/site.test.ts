/*
 * Changes settings on the console pages and checks them where they take effect: in the form
 * itself, in the stored values and in a member's chat. Some requests are held, or their line is
 * cut, before the press that sends them, so that the next steps meet a save without an answer. The
 * first journey carries its state from section to section and sets the message rule and the first
 * file rule before the member opens the chat. The second loads two pages with the same values and
 * saves from each in turn to see whose values remain.
 */
import { expect } from "vitest";
import { actOn } from "../support/act-on";
import { journey } from "../support/journey";
import { loseLine } from "../support/lose-answer";

journey("rules of the site and the team are saved and felt in the chat", async ({ open, server }) => {
  const page = await open("김서연", "/admin_console/site_config/registration");
  const openSection = (name: string) => page.getByRole("button", { name, exact: true }).click();
  // Sections name this button differently. The pattern is anchored at both ends, so the label 저장
  // 중… of a running save does not match.
  const save = () => page.getByRole("button", { name: /^(저장|변경사항 저장)$/ }).click();

  // Enter in the field for invitations sends one, and saves none of the rules around it.
  await page.getByPlaceholder("name@haeon.example").fill("areum@haeon.example");
  await page.getByPlaceholder("name@haeon.example").press("Enter");
  await page.getByText("가입 초대 메일을 보냈습니다.").waitFor();
  await expect.poll(() => page.getByText("areum@haeon.example").count()).toBe(1);
  // Who is invited next does not have to wait for the one before.
  const release = server.switches.hold({ path: "/api/v1/admin/registration/invitations", method: "POST" });
  // One click serves both addresses: the focus must stay in the field after Enter, and the field
  // must be empty at once although the first answer is held, or the second address would be
  // appended to the first.
  await page.getByPlaceholder("name@haeon.example").click();
  for (const name of ["bora", "dami"]) {
    await page.keyboard.type(`${name}@haeon.example`);
    expect(await page.getByPlaceholder("name@haeon.example").inputValue()).toBe(`${name}@haeon.example`);
    await page.keyboard.press("Enter");
  }
  release();
  for (const name of ["bora", "dami"]) await page.getByText(`${name}@haeon.example`).waitFor();
  // Nobody is invited any more once another administrator has switched that off.
  const rules = "/api/v1/admin/registration";
  const stored = await (await page.request.get(rules)).json();
  await page.request.patch(rules, { data: { ...stored, emailInvitationsEnabled: false } });
  await page.getByPlaceholder("name@haeon.example").fill("nari@haeon.example");
  await page.getByPlaceholder("name@haeon.example").press("Enter");
  await page.getByText("가입 초대가 꺼져 있습니다.").waitFor();
  await page.request.patch(rules, { data: stored });
  // Why somebody was not invited shows below the field, also where that is the last thing in sight.
  await page.setViewportSize({ width: 1024, height: 700 });
  await page
    .getByPlaceholder("name@haeon.example")
    .evaluate((field) => field.scrollIntoView({ block: "end" }));
  await page.getByPlaceholder("name@haeon.example").fill("nari@haeon.example, duri@haeon.example");
  await page.keyboard.press("Enter");
  const refusal = page.getByRole("alert").filter({ hasText: "올바른 이메일 주소를 입력해 주세요." });
  await refusal.waitFor();
  // The lower edge is y plus height: a notice at 600 that is 40 high ends at 640 and has to lie
  // above the footer's top. A footer without a box counts as 0 and fails the check.
  const told = await refusal.boundingBox();
  const footer = await page.locator(".console-footer").boundingBox();
  expect((told?.y ?? 0) + (told?.height ?? 0)).toBeLessThan(footer?.y ?? 0);
  await refusal.getByRole("button", { name: "닫기" }).click();
  await refusal.waitFor({ state: "detached" });
  // Half an address keeps nobody from saving the rules.
  await page.getByPlaceholder("name@haeon.example").fill("gaeul@");
  // The space parts the entries and the semicolon does not, so the first entry is quoted with it.
  await page.getByLabel("가입 허용 이메일 도메인").fill("haeon.example; haeon.kr");
  await save();
  await page.getByText("‘haeon.example;’ 항목을 고쳐 주세요.").waitFor();
  await page.getByLabel("가입 허용 이메일 도메인").fill(" ");
  await page.getByRole("switch", { name: "공개 서버" }).check();
  await save();
  await page.getByText("공개 가입을 사용하려면 가입 허용 이메일 도메인을").waitFor();

  // What was given up once is not asked about again.
  page.once("dialog", (question) => void question.accept());
  await openSection("사용자 그룹");
  await page.getByLabel("가입 허용 이메일 도메인").waitFor({ state: "detached" });
  // A second question would find the handler above used up. Playwright dismisses a dialog that
  // nobody listens for, so the page would stay where it is and the next step would time out.
  await openSection("메시지");
  await page
    .getByRole("group", { name: "내가 보낸 메시지 수정" })
    .getByLabel("허용 범위")
    .selectOption("허용하지 않음");
  const answer = server.switches.hold({ path: "/api/v1/workspace/message-policy", method: "PATCH" });
  await save();
  // Whoever goes on meanwhile is not asked to discard what is being saved.
  const asked = page.waitForEvent("dialog");
  // Not awaited yet: the open dialog blocks the click, which ends once the question is answered.
  // Awaiting it here would get stuck before the answer.
  const leaving = openSection("통합 관리");
  const question = await asked;
  expect(question.message()).toContain("아직 저장하고 있습니다.");
  await question.dismiss();
  await leaving;
  answer();
  await page.getByText("변경사항을 저장했습니다.").waitFor();

  await openSection("통합 관리");
  await page.getByLabel("허용 호스트").fill("Build-Server, build-server\n\ndeploy-host");
  await save();
  // Commas and line breaks both part the hosts, capitals are lowered, and the blank line and the
  // repeated name fall away: four pieces become two lines.
  await expect.poll(() => page.getByLabel("허용 호스트").inputValue()).toBe("build-server\ndeploy-host");
  // What was saved just as the line broke is not said to have failed.
  await loseLine(page, "**/workspace/integration-settings");
  await page.getByRole("switch", { name: "봇 토큰" }).click();
  await save();
  await page.getByText("처리되었는지 알 수 없습니다.").waitFor();
  await page.context().setOffline(false);
  // The switch keeps its place, so this press repeats the same change, and now its answer arrives.
  await save();
  await page.getByText("변경사항을 저장했습니다.").waitFor();

  await openSection("문서 편집기");
  await page.getByRole("button", { name: "연결 시험" }).click();
  await page.getByText("연결 성공 · 1,240 개 편집 동작 · 38ms").waitFor();

  const allowFiles = (...allowedExtensions: string[]) =>
    page.request.patch("/api/v1/workspace/file-policy", {
      data: { maxFileSizeMb: 50, maxFilesPerMessage: 5, allowedExtensions },
    });
  await allowFiles("png");
  const member = await open("박민준", "/channels/general");
  await member.getByRole("textbox", { name: "메시지 보내기" }).fill("이제 막 쓴 말");
  await member.keyboard.press("Enter");
  await actOn(member.getByRole("article").filter({ hasText: "이제 막 쓴 말" }), "더보기");
  // Waiting for the delete entry shows that the menu is open; a count taken earlier would be 0
  // whatever the menu holds.
  await member.getByRole("menuitem", { name: "메시지 삭제" }).waitFor();
  expect(await member.getByRole("menuitem", { name: "메시지 수정" }).count()).toBe(0);
  await member.keyboard.press("Escape");

  // Whoever is refused by an old rule need only try again.
  await allowFiles("png", "hwp");
  const attach = async () => {
    const chooser = member.waitForEvent("filechooser");
    await member.getByRole("button", { name: "파일 첨부" }).click();
    await (await chooser).setFiles({ name: "견적.hwp", mimeType: "", buffer: Buffer.from("견적") });
  };
  // Listened for before the file is tried, since the page fetches its rules anew around the
  // refusal. The second try waits for that answer, or it could meet the old rule again.
  const renewed = member.waitForResponse("**/api/v1/bootstrap");
  await attach();
  await member.getByText("허용되지 않은 파일 형식입니다.").waitFor();
  await renewed;
  await attach();
  await member.getByText("견적.hwp", { exact: true }).waitFor();
});

journey("two administrators who change different fields keep each other's", async ({ open, server }) => {
  const mine = await open("김서연", "/admin_console/site_config/registration");
  // Same context, so both pages share one sign-in; what differs is the state each has loaded.
  const theirs = await mine.context().newPage();
  await theirs.goto(mine.url());
  for (const page of [mine, theirs]) {
    await page.getByRole("button", { name: "팀과 사용자", exact: true }).click();
    await page.getByLabel("팀 최대 인원").waitFor();
  }
  const save = (page: typeof mine) => page.getByRole("button", { name: /^(저장|변경사항 저장)$/ }).click();
  // Whoever sends the next change while the last is being saved has both saved.
  const release = server.switches.hold({ path: "/api/v1/admin/team-and-users", method: "PATCH" });
  await mine.getByLabel("팀당 최대 채널").fill("650");
  await mine.keyboard.press("Enter");
  await mine.getByRole("button", { name: "저장 중…" }).waitFor();
  await mine.getByLabel("팀 최대 인원").fill("321");
  await mine.keyboard.press("Enter");
  release();
  // Asked of the server, because a message on the page could belong to the first of the two saves.
  await expect
    .poll(async () => (await mine.request.get("/api/v1/admin/team-and-users")).text())
    .toContain('"maxTeamMembers":321');
  await theirs.getByLabel("팀당 최대 채널").fill("654");
  await save(theirs);
  await theirs.getByText("팀과 사용자 설정을 저장했습니다.").waitFor();
  // This page was loaded before 321 was saved and nobody typed in that field here, so it must have
  // taken the value over since.
  await expect.poll(() => theirs.getByLabel("팀 최대 인원").inputValue()).toBe("321");
  await mine.reload();
  await expect.poll(() => mine.getByLabel("팀 최대 인원").inputValue()).toBe("321");
  await expect.poll(() => mine.getByLabel("팀당 최대 채널").inputValue()).toBe("654");

  // A time and its kind are one choice, whatever the other has chosen meanwhile.
  const limit = (page: typeof mine) => page.getByRole("group", { name: "내가 보낸 메시지 수정" });
  for (const page of [mine, theirs]) {
    await page.getByRole("button", { name: "메시지", exact: true }).click();
    await limit(page).getByLabel("허용 범위").selectOption("보낸 직후 일정 시간 동안만");
  }
  await limit(mine).getByLabel("허용 시간").fill("30");
  // The order decides: mine saves 30 first, then theirs saves the 5 that stands beside its own
  // choice. The later save wins whole, and 30 must not be left next to the kind that theirs chose.
  for (const page of [mine, theirs]) {
    await save(page);
    await page.getByText("변경사항을 저장했습니다.").waitFor();
  }
  expect(await limit(theirs).getByLabel("허용 시간").inputValue()).toBe("5");

  // Whoever opens a page sees what has been saved since the client began.
  for (const [section, label, next] of [
    ["파일 공유 및 다운로드", "파일당 최대 크기", "20"],
    ["커스터마이징", "사이트 이름", "해온톡"],
  ] as const) {
    const openSection = (page: typeof mine) =>
      page.getByRole("button", { name: section, exact: true }).click();
    await openSection(mine);
    await mine.getByLabel(label).fill(next);
    await save(mine);
    await mine.getByText(/저장했습니다\./).waitFor();
    // This page is not reloaded between the rounds, so 20 and then 해온톡 have to reach it while it
    // runs.
    await openSection(theirs);
    await expect.poll(() => theirs.getByLabel(label).inputValue()).toBe(next);
  }
});
