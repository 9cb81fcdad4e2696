import { expect } from "vitest";
import { journey } from "../support/journey";
import { loseAnswer, loseLine } from "../support/lose-answer";

journey(
  "an administrator sets up mail and files, and tries both before relying on them",
  async ({ open, server }) => {
    const page = await open("김서연", "/admin_console/environment/smtp");
    const openSection = (name: string) => page.getByRole("button", { name, exact: true }).click();
    const press = (name: string) => page.getByRole("button", { name, exact: true }).click();
    const save = () => press("변경사항 저장");

    const password = page.getByLabel("비밀번호", { exact: true });
    await password.fill("a secret of the mail server");
    await page.getByText("테스트 전에 변경사항을 먼저 저장해 주세요.").waitFor();
    const answer = page.waitForResponse((response) => response.url().endsWith("/admin/smtp"));
    await save();
    await page.getByText("SMTP 설정을 저장했습니다.").waitFor();
    expect(await (await answer).text()).not.toContain("a secret of the mail server");
    expect(await password.inputValue()).toBe("");

    await page.getByLabel("테스트 수신 이메일").fill("auth@haeon.example");
    await press("테스트 메일 보내기");
    await page.getByText("SMTP 인증에 실패했습니다.").waitFor();
    await page.getByLabel("테스트 수신 이메일").fill("areum@haeon.example");
    await loseAnswer(page, "**/smtp/test");
    await press("테스트 메일 보내기");
    await page.getByText("테스트 메일을 보냈습니다.").waitFor();
    const sent = (to: string) => page.getByRole("row").filter({ hasText: to }).getByText("성공");
    await sent("areum@haeon.example").waitFor();
    // Whoever enters the next address while a mail is being sent gets one there, too.
    const send = server.switches.hold({ path: "/api/v1/admin/smtp/test" });
    for (const address of ["first@haeon.example", "second@haeon.example"]) {
      await page.getByLabel("테스트 수신 이메일").fill(address);
      await page.getByLabel("테스트 수신 이메일").press("Enter");
    }
    send();
    await sent("second@haeon.example").waitFor();
    await sent("first@haeon.example").waitFor();

    await page.getByLabel("저장된 SMTP 비밀번호 삭제").check();
    await expect.poll(() => password.isDisabled()).toBe(true);
    await save();
    await page.getByText("설정 필요").waitFor();

    await openSection("파일 저장소");
    await page.getByLabel("S3", { exact: true }).check();
    await page.getByLabel("버킷").fill("fail");
    await expect.poll(() => page.getByRole("button", { name: "S3 저장소 테스트" }).isDisabled()).toBe(true);
    // New files would go to the bucket that is stored, not to this one.
    await save();
    await page.getByText("변경한 S3 설정을 먼저 검증하고 저장해 주세요.").waitFor();
    await press("S3 설정 검증 및 저장");
    await page.getByText("S3 설정의 쓰기·읽기 검증에 실패했습니다.").waitFor();
    await expect.poll(() => page.getByLabel("버킷").inputValue()).toBe("fail");
    await page.getByLabel("버킷").fill("haeon-new-files");
    await press("S3 설정 검증 및 저장");
    await page.getByText("S3 설정을 검증하고 저장했습니다.").waitFor();
    // Another administrator has chosen S3 meanwhile: whoever goes back to this server's own storage has it changed.
    await page.request.patch("/api/v1/admin/file-storage", { data: { activeBackend: "s3" } });
    await press("로컬 저장소 테스트");
    await page.getByText("로컬 저장소의 쓰기·읽기·삭제 테스트에 성공했습니다.").waitFor();
    await page.getByLabel("로컬 저장소", { exact: true }).check();
    await save();
    await page.getByText("파일 저장소를 변경했습니다.").waitFor();
    expect(await page.getByLabel("로컬 저장소", { exact: true }).isChecked()).toBe(true);
    // What could not be saved is still said when something else has been done since.
    const refuse = server.switches.hold({ path: "/api/v1/admin/file-storage", method: "PATCH", status: 500 });
    const test = server.switches.hold({ path: "/api/v1/admin/file-storage/test" });
    await page.getByLabel("S3", { exact: true }).check();
    await save();
    await press("로컬 저장소 테스트");
    refuse();
    await page.getByText("현재 저장소는 변경되지 않았습니다.").waitFor();
    test();
    await page.getByRole("button", { name: "로컬 저장소 테스트" }).waitFor();
    await page.getByText("현재 저장소는 변경되지 않았습니다.").waitFor();
    // A test that has passed is reported as passed, even if the page cannot be renewed after it.
    await page.route("**/admin/file-storage/test", async (test) => {
      await page.route("**/admin/file-storage", (route) => route.abort());
      await test.continue();
    });
    await press("S3 저장소 테스트");
    await page.getByText("S3 저장소의 쓰기·읽기·삭제 테스트에 성공했습니다.").waitFor();

    // Whoever has gone on to another page reads which one it is about.
    const refuseTest = server.switches.hold({ path: "/api/v1/admin/file-storage/test", status: 500 });
    await press("로컬 저장소 테스트");
    await openSection("이미지 워터마크");
    refuseTest();
    await page.getByText("파일 저장소 · 저장소 테스트에 실패했습니다.").waitFor();

    // Whoever corrects the token while the first is being looked up gets an answer to what stands there.
    const answerLookup = server.switches.hold({ path: "/api/v1/admin/image-watermark/lookup/token" });
    const token = page.getByLabel("가시성 추적 토큰");
    await token.fill("od-19c2-e05b-84d6");
    await token.press("Enter");
    // Letters go where they are typed, though they turn into capitals.
    await token.press("Home");
    for (const _ of "od-") await token.press("ArrowRight");
    await page.keyboard.type("7a3f-");
    expect(await token.inputValue()).toBe("OD-7A3F-19C2-E05B-84D6");
    await token.press("Enter");
    answerLookup();
    await page.getByText("1건을 식별했습니다.").waitFor();
    expect(await page.getByRole("columnheader", { name: "일치도" }).count()).toBe(0);
    // It is not said of the next token.
    await token.press("Backspace");
    await page.getByText("1건을 식별했습니다.").waitFor({ state: "detached" });
    await page.locator(".console-page input[type=file]").setInputFiles({
      name: "leak.png",
      mimeType: "image/png",
      buffer: Buffer.from("89504e470d0a1a0a", "hex"),
    });
    await press("이미지 분석");
    await page.getByRole("row").filter({ hasText: "93%" }).waitFor();
    await page.getByRole("switch", { name: "옅은 가시성 워터마크" }).uncheck();
    await press("설정 저장");
    await page.getByText("가시 또는 비가시 방식 중 하나를 켜야 합니다.").waitFor();
    // What a colleague has switched on meanwhile counts.
    await page.request.patch("/api/v1/admin/image-watermark", {
      data: { enabled: true, visibleEnabled: true, invisibleEnabled: true },
    });
    await press("설정 저장");
    await page.getByText("이미지 워터마크 정책을 저장했습니다.").waitFor();
    await page.getByRole("switch", { name: "이미지 워터마크 사용" }).uncheck();
    await press("설정 저장");
    await page.getByText("이미지 워터마크를 비활성화했습니다.").waitFor();

    // What a broken line has cost is asked for again, even if it is heard of only once the line is back.
    await page.route(
      "**/admin/antivirus",
      async (route) => {
        await page.evaluate(() => dispatchEvent(new Event("online")));
        await route.abort();
      },
      { times: 1 },
    );
    await openSection("악성 파일 검사");
    const scanner = page.getByRole("switch", { name: "ClamAV 검사" });
    await scanner.click();
    await page.getByText("악성 파일 검사를 껐습니다.").waitFor();
    // Whoever works by keyboard goes on from there.
    await expect.poll(() => scanner.evaluate((element) => element === document.activeElement)).toBe(true);
    // The second press of a double click does not switch it on again.
    await page.mouse.down({ clickCount: 2 });
    await page.mouse.up({ clickCount: 2 });
    expect(await page.getByText("악성 파일 검사를 껐습니다.").count()).toBe(1);
    // What was switched just as the line broke shows as it stands once the line is back.
    await loseLine(page, "**/admin/antivirus");
    await scanner.press("Space");
    await page.getByText("처리되었는지 알 수 없습니다.").waitFor();
    await page.context().setOffline(false);
    await expect.poll(() => scanner.isChecked()).toBe(true);

    for (const does of ["stopBackupScheduler", "loseMobileInfrastructure"]) {
      server.switches.act({ person: "김서연", does });
    }
    await openSection("백업");
    await page.getByText("서버 백업 인프라를 확인해 주세요").waitFor();
    const runs = page.getByRole("region", { name: "최근 백업 기록" });
    const cutOff = await runs.evaluate((table) => table.scrollWidth - table.clientWidth);
    expect(cutOff, "the card shows when each backup has ended").toBe(0);
    await openSection("모바일 앱");
    await page.getByText("서버 운영자가 모바일 인증 인프라를 먼저 구성해야 합니다.").waitFor();
    await expect.poll(() => page.getByRole("switch", { name: "모바일 로그인" }).isDisabled()).toBe(true);

    await openSection("문서 RAG");
    await loseAnswer(page, "**/document-rag/**");
    await press("실패 파일 재처리");
    await page.getByText("4개 실패 파일을 재처리 대기열에 넣었습니다.").waitFor();
    await page.getByText("색인 실패 파일이 없습니다.").waitFor();
    await expect.poll(() => page.getByRole("button", { name: "실패 파일 재처리" }).isDisabled()).toBe(true);
  },
);

journey("the backups show as they stand, however long their page has been open", async ({ open }) => {
  const page = await open("김서연", "/admin_console/reporting/audit_log", { canLeap: true });
  await page.route("**/admin/backups", async (route) => {
    const response = await route.fetch();
    const schedulerHeartbeatAt = new Date(Date.now() - 175_000).toISOString();
    await route.fulfill({ response, json: { ...(await response.json()), schedulerHeartbeatAt } });
  });
  await page.getByRole("button", { name: "백업", exact: true }).click();
  await page.getByRole("button", { name: "지금 백업" }).waitFor();
  // The scheduler has told of itself since, though not to this page.
  await page.clock.fastForward(10_000);
  await page.getByLabel("백업 보존 기간").fill("45");
  expect(await page.getByText("응답 없음").count()).toBe(0);
  await page.request.post("/api/v1/admin/backups/run");
  await page.clock.fastForward(60_000);
  await page.getByRole("button", { name: "백업 진행 중…" }).waitFor();
});
