/*
 * Three journeys cover settings that hold an address and a secret, mostly with two pages open at
 * once. The first follows switched-off calls and meetings from the console into the chat. The
 * second lets two pages save the same call settings in turn and checks what gives way, what stays
 * and what is merged. The third repeats one conflict for each entry of the table of connections.
 * In the last two, both pages must have loaded before either saves, since the conflict lies in one
 * of them being out of date.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";
import { loseAnswer } from "../support/lose-answer";

journey(
  "calls that are switched off are gone from the chat, and no stored secret is shown",
  async ({ open, server }) => {
    const page = await open("김서연", "/admin_console/environment/calls");
    const secret = page.getByLabel("TURN 비밀번호", { exact: true });
    // The first save below is refused because of the address, so the secret has to stay in its
    // field for the second. Its Korean letters and emoji go beyond what ASCII or Latin-1 can hold.
    await secret.fill("새 비밀번호 🔑");
    await page.getByLabel("TURN 서버 주소").fill("turns:turn.haeon.example?transport=udp");
    await page.getByRole("button", { name: "저장", exact: true }).click();
    await page.getByText("STUN/TURN 주소 형식 또는 포트가 올바르지 않습니다.").waitFor();
    // Spaces around the address, a Windows line end and an empty line are all accepted. What was
    // refused before was the turns scheme together with udp.
    await page.getByLabel("TURN 서버 주소").fill(" turn:turn.haeon.example \r\n\n");
    await page.getByRole("switch", { name: "음성 통화 사용" }).uncheck();
    await page.getByRole("switch", { name: "화상 통화 사용" }).uncheck();
    await page.getByRole("button", { name: "저장", exact: true }).click();
    await page.getByText("통화 설정을 저장했습니다.").waitFor();
    await page.waitForFunction(
      () => document.querySelector<HTMLInputElement>("[type=password]")?.value === "",
    );

    await page.getByRole("button", { name: "그룹 화상회의" }).click();
    await page.getByRole("button", { name: "연결 확인" }).click();
    await page.getByText("진행 중인 회의 2개 · 참가자 7명").waitFor();
    await page.getByRole("switch", { name: "Pellora에서 새 그룹 회의 만들기" }).uncheck();
    await page.getByText("진행 중인 회의 2개 · 참가자 7명").waitFor({ state: "detached" });
    // What was tried goes with what was typed for it.
    await page.getByLabel("회의 서버 주소").fill("https://other.example");
    await page.getByRole("button", { name: "연결 확인" }).click();
    await page.getByText("회의 서버에 연결할 수 없습니다.").waitFor();
    await page.getByRole("button", { name: "다시 불러오기" }).click();
    await page.getByText("회의 서버에 연결할 수 없습니다.").waitFor({ state: "detached" });
    // Loading again has also dropped the unsaved switch and address, so both are entered a second
    // time.
    await page.getByRole("switch", { name: "Pellora에서 새 그룹 회의 만들기" }).uncheck();
    await page.getByLabel("회의 서버 주소").fill("https://other.example");
    await page.getByLabel("MiroTalk API 키").fill("other-key");
    await page.getByRole("button", { name: "저장", exact: true }).click();
    await page.getByText("그룹 화상회의 설정을 저장했습니다.").waitFor();

    // What is saved keeps nobody there, whatever fails afterwards. Playwright answers questions with no.
    const failure = { status: 502, code: "MEETING_SERVER_DOWN", message: "회의 서버가 쉬고 있습니다." };
    // The code and message travel with the status, and the page has to show the server's own
    // words.
    server.switches.disturb({ path: "/api/v1/admin/meetings/test", ...failure });
    await page.getByRole("button", { name: "연결 확인" }).click();
    await page.getByText(failure.message).waitFor();
    await page.getByRole("button", { name: "Pellora로 돌아가기" }).click();
    const composer = page.getByRole("textbox", { name: "메시지 보내기" });
    await composer.fill("/회의 주간 점검");
    await composer.press("Enter");
    await page.getByText("그룹 회의 서버 연동이 설정되지 않았습니다.").waitFor();
    await page
      .getByRole("navigation", { name: "채널" })
      .getByRole("button", { name: /최지훈/ })
      .click();
    // A missing button proves nothing before the header is drawn, so a button that stays is
    // awaited first.
    await page.getByRole("button", { name: "대화 정보" }).waitFor();
    await page.getByRole("button", { name: "화상 통화" }).waitFor({ state: "detached" });
  },
);

journey(
  "of two administrators the second one sees what the first has saved before overruling it",
  async ({ open, server }) => {
    const path = "/admin_console/environment/calls";
    // Both pages belong to the same account, so a conflict is told by what was saved in between
    // and not by who saved it.
    const [first, second] = [await open("김서연", path), await open("김서연", path)];
    const nameOn = (page: Page) => page.getByLabel("TURN 사용자명");
    const press = (page: Page, name: string) => page.getByRole("button", { name, exact: true }).click();
    // The second page is changed before the first one saves, so it still builds on the old
    // settings when its turn comes.
    await nameOn(second).fill("second");
    await nameOn(first).fill("first");
    // The answer to this save gets lost, and the page must still arrive at the message that it was
    // saved.
    await loseAnswer(first, "**/admin/calls*");
    await press(first, "저장");
    await first.getByText("통화 설정을 저장했습니다.").waitFor();

    await press(second, "저장");
    await second.getByText("다른 관리자가 먼저 설정을 변경했습니다.").waitFor();
    await expect.poll(() => nameOn(second).inputValue()).toBe("second");
    // What is written while the settings are on their way stays.
    const secret = second.getByLabel("TURN 비밀번호", { exact: true });
    // With the answer held, the page stays in its loading state long enough to type into it.
    const deliver = server.switches.hold({ path: "/api/v1/admin/calls", method: "GET" });
    await press(second, "다시 불러오기");
    await second.getByRole("button", { name: "불러오는 중…" }).waitFor();
    await secret.fill("next secret");
    deliver();
    await second.getByText("저장된 설정을 다시 불러왔습니다.").waitFor();
    // The name was typed before the loading began and gives way to the stored one, while the
    // secret typed during it is kept.
    await expect.poll(() => nameOn(second).inputValue()).toBe("first");
    expect(await secret.inputValue()).toBe("next secret");
    await nameOn(second).fill("second");
    await press(second, "저장");
    await second.getByText("통화 설정을 저장했습니다.").waitFor();

    // Of a list each keeps what the other has added.
    const hosts = (page: Page) => page.getByLabel("STUN 서버 주소");
    await hosts(first).fill("stun:first.haeon.example");
    await hosts(second).fill("stun:second.haeon.example");
    // The first page saves first, so its line stands on top and that of the second is added below
    // instead of replacing it.
    for (const page of [first, second]) {
      await press(page, "저장");
      await page.getByText("통화 설정을 저장했습니다.").waitFor();
    }
    await expect
      .poll(() => hosts(second).inputValue())
      .toBe("stun:first.haeon.example\nstun:second.haeon.example");

    // Nobody else is to blame when somebody mends a secret that is just being saved.
    const release = server.switches.hold({ path: "/api/v1/admin/calls", method: "PUT" });
    await secret.fill("half a secr");
    await press(second, "저장");
    await second.getByRole("button", { name: "저장 중…" }).waitFor();
    await secret.fill("half a secret");
    // Enter comes while the save of the unfinished secret is still held. A conflict with that save
    // of its own would leave the mended secret in the field, so the field has to end up empty.
    await secret.press("Enter");
    release();
    await expect.poll(() => secret.inputValue()).toBe("");
  },
);

/** Where an address or a name is saved with the secret that belongs to it. */
const connections = [
  {
    section: "SMTP",
    place: "SMTP 호스트",
    next: "smtp.new.example",
    secret: "비밀번호",
    test: "테스트 메일 보내기",
  },
  { section: "음성·화상 통화", place: "TURN 서버 주소", next: "turn:new.example", secret: "TURN 비밀번호" },
  {
    section: "그룹 화상회의",
    place: "회의 서버 주소",
    next: "https://new.example",
    secret: "MiroTalk API 키",
  },
  {
    section: "외부 커넥터",
    place: "클라이언트 ID",
    next: "new-client",
    secret: "클라이언트 비밀번호",
    button: "Google Workspace 설정 저장",
  },
  {
    section: "파일 저장소",
    place: "S3 Endpoint",
    next: "https://new.example",
    secret: "Secret Access Key",
    button: "S3 설정 검증 및 저장",
    test: "S3 저장소 테스트",
  },
];

journey("a secret does not go to a server that somebody else has set up meanwhile", async ({ open }) => {
  const mine = await open("김서연", "/admin_console/environment/calls");
  // A page of the same context shares the sign-in, so two tabs are enough to play two
  // administrators.
  const theirs = await mine.context().newPage();
  await theirs.goto(mine.url());
  // An entry without a button of its own gets the usual two labels. The pattern is anchored, so a
  // longer label that merely contains 저장 does not fit.
  for (const { section, place, next, secret, button = /^(저장|변경사항 저장)$/, test } of connections) {
    // The S3 fields can be reached only once S3 is chosen. The other sections need nothing.
    const unfold = async (page: Page) => {
      if (section === "파일 저장소") await page.getByLabel("S3", { exact: true }).check();
    };
    // A page may hold several forms with the same labels, so the form is known by its save button
    // and fields are looked up inside it.
    const formOn = (page: Page) =>
      page.locator("form").filter({ has: page.getByRole("button", { name: button }) });
    const save = (page: Page) => formOn(page).getByRole("button", { name: button }).click();
    // Both pages open the section before anything is saved, which leaves the second with the old
    // address.
    for (const page of [mine, theirs]) {
      await page.getByRole("button", { name: section, exact: true }).click();
      await unfold(page);
      await formOn(page).getByLabel(place).waitFor();
    }
    await formOn(mine).getByLabel(place).fill(next);
    await formOn(mine).getByLabel(secret, { exact: true }).fill("new-secret");
    await save(mine);
    await mine.getByText(/저장했습니다\./).waitFor();

    await formOn(theirs).getByLabel(secret, { exact: true }).fill("old-secret");
    await save(theirs);
    await theirs.getByText("다른 관리자가 방금 이 설정을 바꾸었습니다.").waitFor();
    expect(await formOn(theirs).getByLabel(place).inputValue()).toBe(next);
    // The same press now goes through, because the new address has been on show since the refusal.
    await save(theirs);
    await theirs.getByText(/저장했습니다\./).waitFor();

    // Nor is one tried out that the page does not show.
    if (test === undefined) continue;
    for (const page of [mine, theirs]) await unfold(page);
    // Only the first match is replaced, so smtp.new.example becomes smtp.newest.example. No secret
    // is typed this time, as the address alone has to cause the conflict.
    await formOn(mine).getByLabel(place).fill(next.replace("new", "newest"));
    await save(mine);
    await mine.getByText(/저장했습니다\./).waitFor();
    await theirs.getByRole("button", { name: test }).click();
    await theirs.getByText("다른 관리자가 방금 이 설정을 바꾸었습니다.").waitFor();
    // The refused test brings the latest address into the field, just as the refused save did.
    expect(await formOn(theirs).getByLabel(place).inputValue()).toBe(next.replace("new", "newest"));
  }
});
