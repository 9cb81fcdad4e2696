import { expect } from "vitest";
import {
  isDesktopPresenceState,
  isDesktopShellState,
  isDesktopUpdateState,
} from "../../src/lib/desktop-reports";
import { readDownloads } from "../../src/shells/desktop/download-history/download-entries";
import { journey } from "../support/journey";
import { seeMessages } from "../support/see-messages";

journey("runs in the desktop shell and lets it restart", async ({ visit }) => {
  const page = await visit("/downloads", { standIn: "desktop-shell" });
  const start = page.getByRole("button", { name: "Pellora 시작하기" });
  await start.waitFor();

  // `say` gives back what each listener returned, so `[true]` means that exactly one listener was
  // there and agreed to the restart.
  expect(await page.evaluate("desktopShell.say('onBeforeUpdateRestart')")).toEqual([true]);
  // Having agreed, the client makes its whole root inert, so nothing new can be started before the
  // restart. The cancellation has to lift that again, or the click on the start button below would
  // not get through.
  await expect.poll(() => page.locator("#root").getAttribute("inert")).not.toBeNull();
  await page.evaluate("desktopShell.say('onUpdateRestartCancelled')");
  await start.click();
  await seeMessages(page);
  await expect.poll(() => page.getByRole("main").getAttribute("class")).toContain("desktop-client");
});

journey("names the open conversation in the title bar and switches servers there", async ({ open }) => {
  const page = await open("김서연", "/channels/general", { standIn: "desktop-shell" });
  const bar = page.getByRole("navigation", { name: "데스크톱 앱 탐색" });
  const address = new URL(page.url());
  await bar.getByTitle("전체", { exact: true }).waitFor();

  await bar.getByRole("button", { name: "애플리케이션 메뉴" }).click();
  await page.getByRole("button", { name: "키보드 단축키" }).click();
  await page.getByRole("dialog", { name: "키보드 단축키" }).waitFor();
  await page.keyboard.press("Escape");

  await bar.getByRole("button", { name: "해온 본사 서버 전환" }).click();
  const servers = page.getByRole("menuitemradio");
  // Comparing the whole list checks the number and order of the servers too: the current one
  // first, then the other with its initials, name, address and a count that begins with 3.
  expect(await servers.allInnerTexts()).toEqual([
    expect.stringContaining(address.host),
    expect.stringMatching(/^HL\s+Haeon Labs\s+localhost:\d+\s+3/),
  ]);
  // The refused switch leaves the page where it is and raises an alert. The menu is then opened
  // anew, and the second attempt must succeed without any reset, so the failure covers one call.
  await page.evaluate("desktopShell.fail('switchDesktopServer')");
  await servers.filter({ hasText: "Haeon Labs" }).click();
  await page.getByRole("alert").filter({ hasText: "서버를 전환하지 못했습니다." }).waitFor();
  await bar.getByRole("button", { name: "해온 본사 서버 전환" }).click();
  await servers.filter({ hasText: "Haeon Labs" }).click();
  // The other server has the same port under the host name `localhost`. The start button appears
  // there, as it does for a visitor in the first journey.
  await page.waitForURL(`http://localhost:${address.port}/**`);
  await page.getByRole("button", { name: "Pellora 시작하기" }).waitFor();
});

journey("asks before a command of the shell's menu takes written words away", async ({ open }) => {
  const path = "/admin_console/site_config/branding";
  const page = await open("김서연", path, { standIn: "desktop-shell" });
  const name = page.getByLabel("사이트 이름");
  await name.fill("해온 톡");
  const choose = (command: string) =>
    page.evaluate(`desktopShell.say('onDesktopShellCommand', '${command}')`);
  // The answer is set up before the command, since the question holds up the page until someone
  // answers it. `once` serves a single question, so the second command below needs a listener of
  // its own.
  page.once("dialog", (dialog) => void dialog.dismiss());
  await choose("settings");
  await expect.poll(() => name.inputValue()).toBe("해온 톡");

  page.once("dialog", (dialog) => void dialog.accept());
  await choose("settings");
  await page.getByRole("dialog", { name: "설정" }).waitFor();
  // The words of the last search give way to new ones.
  for (const words of ["회의", "예산"]) {
    await choose("search");
    // Typing goes to whatever has the focus, so it must wait until the search field has it. The
    // exact comparison then shows that old words are replaced: the second round must read "예산" and
    // not "회의예산".
    await expect.poll(() => page.evaluate("document.activeElement.id")).toBe("global-search-input");
    await page.keyboard.type(words);
    await expect.poll(() => page.locator("#global-search-input").inputValue()).toBe(words);
    await page.keyboard.press("Escape");
  }

  // The settings never open behind another dialog.
  await choose("keyboard-shortcuts");
  const shortcuts = page.getByRole("dialog", { name: "키보드 단축키" });
  await shortcuts.waitFor();
  await choose("settings");
  await page.getByRole("dialog", { name: "설정" }).waitFor();
  await shortcuts.waitFor({ state: "detached" });
});

journey("lists the app's downloads and acts on them", async ({ open }) => {
  const page = await open("김서연", "/channels/general", { standIn: "desktop-shell" });
  const button = page.getByRole("button", { name: /^다운로드 항목 보기/ });
  await button.waitFor();
  await expect.poll(() => button.getAttribute("aria-label")).toBe("다운로드 항목 보기 · 1개 진행 중");

  await page.evaluate("desktopShell.say('onDesktopShellCommand', 'download-history')");
  const history = page.getByRole("dialog", { name: "다운로드" });
  const rows = history.getByRole("listitem");
  await expect.poll(() => rows.count()).toBe(5);
  await page.keyboard.press("Tab");
  // Tab must stay within the dialog, although a command of the shell opened it and no click did.
  expect(await history.evaluate((element) => element.contains(document.activeElement))).toBe(true);

  await page.evaluate("desktopShell.fail('downloadAction')");
  await history.getByRole("button", { name: "회의록.txt", exact: true }).click();
  await history.getByRole("alert").filter({ hasText: "파일이 이동·삭제되었거나 열 수 없습니다." }).waitFor();

  // Clearing spares the download that is still running: of five rows one stays, and with nothing
  // finished left the button is disabled. Only after that is the last one cancelled, which keeps
  // its row and changes its state.
  await history.getByRole("button", { name: "모두 지우기" }).click();
  await expect.poll(() => rows.count()).toBe(1);
  await expect.poll(() => history.getByRole("button", { name: "모두 지우기" }).isDisabled()).toBe(true);
  await history.getByRole("button", { name: /다운로드 취소$/ }).click();
  await rows.filter({ hasText: "취소됨" }).waitFor();
  await history.getByRole("button", { name: "다운로드 목록 닫기" }).click();
  // The focus goes to the downloads button even though the list was opened by a command and not by
  // that button.
  expect(await button.evaluate((element) => element === document.activeElement)).toBe(true);

  // Whoever looks at them from within a dialog is in it again afterwards, and not behind it.
  await page.evaluate("desktopShell.say('onDesktopShellCommand', 'settings')");
  const search = page.getByRole("searchbox", { name: "설정 검색" });
  await search.focus();
  // Both ways of closing are tried by keyboard, as each has to return the focus to the search
  // field of the settings.
  for (const closeList of [
    () => page.keyboard.press("Escape"),
    () => history.getByRole("button", { name: "다운로드 목록 닫기" }).press("Enter"),
  ]) {
    await page.evaluate("desktopShell.say('onDesktopShellCommand', 'download-history')");
    await history.waitFor();
    await closeList();
    await search.and(page.locator(":focus")).waitFor();
  }
});

journey("restarts for an update only when nothing written can be lost", async ({ open }) => {
  const page = await open("김서연", "/channels/general", { standIn: "desktop-shell" });
  const composer = page.getByRole("textbox", { name: "메시지 보내기" });
  const notice = page.getByRole("region", { name: "데스크톱 앱 업데이트" });
  await page.evaluate("desktopShell.offerUpdate()");
  await notice.getByText("현재 v2.4.1 → v2.5.0").waitFor();

  // Without a network the message stays in sending, which is the state that must hold back the
  // restart.
  await page.context().setOffline(true);
  await composer.fill("점심 먹고 오겠습니다");
  await composer.press("Enter");
  const unsent = page.getByRole("article", { name: "전송 중인 메시지" });
  await unsent.waitFor();
  await notice.getByRole("button", { name: "지금 재시작" }).click();
  await notice.getByRole("alert").filter({ hasText: "재시작을 보류했습니다" }).waitFor();

  await page.context().setOffline(false);
  // Discarding the unsent message removes the only obstacle. The draft typed next does not count
  // as one, because it is kept: after the restart the composer must hold it again, beside the new
  // version in the menu.
  await unsent.getByRole("button", { name: "닫기" }).click();
  await composer.fill("아직 쓰는 중인 글");
  await notice.getByRole("button", { name: "지금 재시작" }).click();
  await notice.waitFor({ state: "detached" });
  await page.getByRole("button", { name: "제품 메뉴" }).click();
  await page.getByText("v2.5.0", { exact: true }).waitFor();
  await expect.poll(() => composer.inputValue()).toBe("아직 쓰는 중인 글");
});

journey("gets nothing from the desktop shell that it would not take", async ({ open }) => {
  const page = await open("김서연", "/channels/general", { standIn: "desktop-shell" });
  const ask = (operation: string) => page.evaluate(`pelloraDesktop.${operation}()`);
  expect(isDesktopShellState(await ask("getDesktopShellState"))).toBe(true);
  expect(isDesktopUpdateState(await ask("getUpdateStatus"))).toBe(true);
  expect(isDesktopPresenceState(await ask("getPresenceState"))).toBe(true);
  expect(readDownloads(await ask("getDownloads"))).toHaveLength(5);
});

journey("holds a meeting in the frame that the desktop shell draws over", async ({ open }) => {
  const page = await open("문태윤", "/channels/release", {
    standIn: "desktop-shell",
    ignoreHTTPSErrors: true,
  });
  const composer = page.getByRole("textbox", { name: "메시지 보내기" });
  await composer.fill("/meeting 주간 점검");
  await composer.press("Enter");
  await page.getByLabel("회의 비밀번호").fill("버찌 여섯 알");
  await page.getByRole("button", { name: "비밀번호 설정 · 카드 공유" }).click();
  await page.getByRole("link", { name: "호스트로 시작" }).click();
  await page.getByRole("button", { name: "Pellora에서 열기" }).click();
  const drawn = page.getByText("회의 화면의 자리입니다.");
  await drawn.waitFor();
  const frame = page.getByRole("region", { name: "회의 화면" });
  // The drawing lies over the page and not inside its layout, so its position and size must both
  // equal those of the frame kept free for it.
  await expect.poll(() => drawn.boundingBox()).toEqual(await frame.boundingBox());

  // Colleagues write meanwhile: a look at that must not take anybody out of the meeting unasked.
  const questions: string[] = [];
  // This listener stays for the rest of the journey and refuses each question, so the meeting goes
  // on. Keeping the messages lets the check below show that exactly one question was asked.
  page.on("dialog", (question) => {
    questions.push(question.message());
    return question.dismiss();
  });
  const notification = { title: "", body: "", target: "/channels/general", organizationId: "haeon" };
  await page.evaluate(`desktopShell.say("onNotificationClick", ${JSON.stringify(notification)})`);
  await expect.poll(() => questions).toEqual(["회의 중입니다. 계속하면 회의에서 나갑니다. 계속할까요?"]);

  await page.getByRole("button", { name: "화면 공유" }).click();
  const picker = page.getByRole("region", { name: "화면 공유 선택" });
  await picker.getByRole("button", { name: "전체 화면" }).click();
  await picker.waitFor({ state: "detached" });
  await drawn.waitFor();
  await page.getByRole("button", { name: "회의 화면 닫기" }).click();
  await page.getByRole("dialog", { name: "주간 점검" }).waitFor({ state: "detached" });
});

journey("works in a desktop shell that answers nonsense", async ({ open }) => {
  const page = await open("김서연", "/channels/general", { standIn: "desktop-shell" });
  // An init script runs at the next load, hence the reload. It replaces every member, not only the
  // calls: `platform` becomes a function, and the subscriptions no longer return a way to
  // unsubscribe. Nothing returns a promise any more either.
  await page.addInitScript("for (const name in pelloraDesktop) pelloraDesktop[name] = () => ({ name: 7 })");
  await page.reload();
  const composer = page.getByRole("textbox", { name: "메시지 보내기" });
  await composer.fill("셸이 이상합니다");
  await composer.press("Enter");
  await page.getByRole("article").filter({ hasText: "셸이 이상합니다" }).waitFor();
  await page.getByRole("button", { name: "제품 메뉴" }).click();
  await page.getByText("데스크톱 앱 버전").waitFor();
});
