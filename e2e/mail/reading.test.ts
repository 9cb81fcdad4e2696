import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { journey, phone } from "../support/journey";
import { costlyMails, hostileMail } from "./hostile-mail";

const row = (page: Page, subject: string) => page.locator(".mail-thread").filter({ hasText: subject });
const openRow = (page: Page, subject: string) =>
  row(page, subject).getByRole("button", { name: subject }).click();

journey(
  "a hostile mail runs nothing, loads nothing and leads nowhere",
  async ({ open, server, mistakes }) => {
    const from = { name: "경품 안내", email: "prize@tracker.example" };
    const mail = { to: "minjun@haeon.example", subject: "축하합니다!", text: "당첨되셨습니다.", from };
    server.switches.act({ person: "김서연", does: "mail", ...mail, html: hostileMail });
    const page = await open("박민준", "/mail");
    await row(page, mail.subject).waitFor();

    const asked: string[] = [];
    const opened: string[] = [];
    page.on("dialog", (dialog) => {
      opened.push(dialog.message());
      void dialog.dismiss();
    });
    page.context().on("page", (other) => opened.push(other.url()));
    // What the browser itself holds back never comes this far.
    await page.route("**/*", (route, request) => {
      if (request.frame() === page.mainFrame()) return route.continue();
      asked.push(request.url());
      return route.abort();
    });
    await openRow(page, mail.subject);
    const letter = page.frameLocator("iframe.mail-rich-body");
    await letter.getByText("안녕하세요").waitFor();
    const address = page.url();
    expect(
      await letter.locator("script, form, input, img, iframe, svg, object, [onerror], [onload]").count(),
    ).toBe(0);
    await expect.poll(() => letter.getByText("스크립트", { exact: true }).getAttribute("href")).toBeNull();
    await expect.poll(() => letter.getByText("열린 주소").getAttribute("href")).toBeNull();
    const table = letter.getByRole("table").filter({ hasText: "표" });
    expect([await table.getAttribute("width"), await table.getAttribute("align")]).toEqual([
      "100%",
      "center",
    ]);
    const link = letter.getByText("안전한 주소");
    expect([await link.getAttribute("target"), await link.getAttribute("rel")]).toEqual([
      "_blank",
      "noopener noreferrer",
    ]);
    expect([asked, opened]).toEqual([[], []]);

    await page.getByRole("checkbox", { name: /^외부 이미지 표시/ }).check();
    const pictures = ["background", "inline", "pixel"].map((name) => `https://tracker.example/${name}`);
    await expect.poll(() => [...new Set(asked)].toSorted()).toEqual(pictures);
    expect([page.url(), opened]).toEqual([address, []]);

    // No word of the page's comes after its end.
    await page.close();
    // The browser tells of everything that it has kept the mail from.
    const refusals = mistakes.splice(0);
    expect(refusals.filter((text) => !/Content Security Policy|sandboxed|ERR_FAILED/.test(text))).toEqual([]);
  },
);

/** Where a part of the page ends on the right. */
async function findEnd(part: Locator): Promise<number> {
  const { x = 0, width = 0 } = (await part.boundingBox()) ?? {};
  return x + width;
}

/** The seconds that the page has worked, however many others have the machine work, too. */
async function measureWork(page: Page): Promise<() => Promise<number>> {
  const browser = await page.context().newCDPSession(page);
  await browser.send("Performance.enable", { timeDomain: "threadTicks" });
  return async () => {
    const { metrics } = await browser.send("Performance.getMetrics");
    return metrics.find(({ name }) => name === "TaskDuration")?.value ?? Number.NaN;
  };
}

journey("no mail holds up the page or grows by itself", async ({ open, server }) => {
  const send = (subject: string, mail: object) =>
    server.switches.act({ person: "김서연", does: "mail", to: "minjun@haeon.example", subject, ...mail });
  for (const [subject, mail] of Object.entries(costlyMails)) send(subject, mail);
  send("뉴스레터", { html: `<div style="min-height: 100vh; padding: 8px">소식</div><p>구독 해지</p>` });
  const page = await open("박민준", "/mail");
  const readWork = await measureWork(page);
  for (const [subject, { html }] of Object.entries(costlyMails)) {
    await row(page, subject).waitFor();
    const before = await readWork();
    await openRow(page, subject);
    const letter = html
      ? page.frameLocator("iframe.mail-rich-body").locator("body:not(:empty)")
      : page.locator(".mail-text");
    await letter.waitFor({ state: "attached" });
    expect((await readWork()) - before, subject).toBeLessThan(3);
    await page.goBack();
  }

  await openRow(page, "까다로운 메일");
  await page.getByRole("button", { name: "메일 이어서 보기" }).click();
  await page.frameLocator("iframe.mail-rich-body >> nth=1").getByText("1200번째 줄").waitFor();
  // Whoever prints it has all of it on paper, and reads on where they were.
  const parts = page.locator("iframe.mail-rich-body");
  const measureParts = () => parts.evaluateAll((all) => all.map(({ clientHeight }) => clientHeight));
  const heights = await measureParts();
  const sheets = (await page.pdf()).toString("latin1").match(/\/Type \/Page\b/g);
  expect(sheets?.length).toBeGreaterThan(10);
  await expect.poll(measureParts).toEqual(heights);
  await page.goBack();

  await openRow(page, "뉴스레터");
  const frame = page.locator("iframe.mail-rich-body");
  await frame.contentFrame().getByText("구독 해지").waitFor();
  await expect.poll(() => frame.evaluate(({ clientHeight }) => clientHeight)).toBeGreaterThan(600);
  await page.getByRole("article").getByRole("button", { name: "이 메일 삭제" }).click();
  await page.getByText("요청을 등록했습니다.").waitFor();
});

journey(
  "a mail that was searched for on a phone can be filed, and keeps its figures whole",
  async ({ open, server }) => {
    const subject = "분기 매출";
    const html = `<table><tr>${"<td><span>12,400,000</span></td>".repeat(8)}</tr></table>`;
    server.switches.act({ person: "김서연", does: "mail", to: "minjun@haeon.example", subject, html });
    const page = await open("박민준", "/mail", phone);
    const label = "메일 제목, 발신자 및 본문 검색";
    await page.getByRole("button", { name: label }).tap();
    const search = page.getByRole("searchbox", { name: label });
    await search.fill(subject);
    await expect.poll(() => page.locator(".mail-thread").count()).toBe(1);
    // Whatever can be done with mails that are ticked is in sight.
    await row(page, subject).getByRole("checkbox").check();
    for (const name of ["스팸 처리", "폴더 이동"]) {
      expect(await findEnd(page.getByRole("button", { name })), name).toBeLessThanOrEqual(
        phone.viewport.width,
      );
    }
    await openRow(page, subject);
    const figures = page.frameLocator("iframe.mail-rich-body").getByText("12,400,000");
    await figures.last().scrollIntoViewIfNeeded();
    const countLines = () =>
      figures.evaluateAll((all) => Math.max(...all.map((one) => one.getClientRects().length)));
    await expect.poll(countLines).toBe(1);

    // Back at what was found, no keyboard rises over it.
    await page.goBack();
    await search.waitFor();
    expect(await search.evaluate((field) => field === document.activeElement)).toBe(false);
    await openRow(page, subject);
    await page.getByRole("button", { name: "목록", exact: true }).tap();
    await expect.poll(() => search.inputValue()).toBe(subject);
    // The next step back leaves the search, not the mailbox.
    await page.goBack();
    await search.waitFor({ state: "detached" });
    await expect.poll(() => page.locator(".mail-thread").count()).toBeGreaterThan(1);

    // What the search of everything has found opens as often as somebody comes back to it.
    const results = page.getByRole("complementary", { name: "검색 결과" });
    for (let visit = 0; visit < 2; visit++) {
      await page.getByRole("button", { name: "검색", exact: true }).tap();
      const words = page.getByRole("searchbox", { name: "채널과 메시지 검색" });
      await words.fill(subject);
      await words.press("Enter");
      await results.getByRole("tab", { name: "메일" }).tap();
      await results.getByRole("button", { name: subject }).tap();
      await page.getByRole("article").waitFor();
      await page.getByRole("button", { name: "목록", exact: true }).tap();
      await page.waitForURL(/\/mail$/);
    }
  },
);

journey("whoever asks for older mails by keyboard comes to them next", async ({ open }) => {
  const page = await open("김서연", "/mail");
  const threads = page.locator(".mail-thread");
  await page.getByRole("button", { name: "더 보기" }).press("Enter");
  await threads.nth(50).waitFor();
  const findFocused = () =>
    threads.evaluateAll((rows) => rows.findIndex((one) => one.contains(document.activeElement)));
  await expect.poll(findFocused).toBe(49);
  await page.keyboard.press("ArrowDown");
  await expect.poll(findFocused).toBe(50);

  // Whoever goes through several mails presses the same button again.
  await page.keyboard.press("Enter");
  const next = page.getByRole("button", { name: "다음 메일" });
  await next.waitFor();
  const first = page.url();
  await next.press("Enter");
  await page.waitForURL((address) => address.href !== first);
  const second = page.url();
  await page.keyboard.press("Enter");
  await page.waitForURL((address) => address.href !== second);

  // A colleague who was sent the address of a mail is told, and finds the whole of their own mailbox.
  const { pathname, search } = new URL(second);
  const colleague = await open("박민준", pathname + search);
  await colleague.getByRole("alert").getByText("내 메일함에 없는 대화입니다.").waitFor();
  await colleague.getByRole("searchbox", { name: "메일 제목, 발신자 및 본문 검색" }).waitFor();
});

journey("conversations are read, filed and left behind", async ({ open, server }) => {
  const page = await open("김서연", "/mail", { canLeap: true });
  const subject = "주간 회의 안건 정리";
  await row(page, "주문하신 상품이 출발했어요").waitFor();
  // However long the list, the page around it stands still.
  expect(await page.evaluate(() => document.documentElement.scrollHeight - innerHeight)).toBe(0);

  // While older mails are fetched a new one comes, which pushes another out of the first page: that one stays, too.
  const threads = page.locator(".mail-thread");
  const pushed = await threads.last().innerText();
  let sendOlder = () => {};
  const sent = new Promise<void>((resolve) => {
    sendOlder = resolve;
  });
  await page.route("**/mail/threads?*cursor=*", (route) => sent.then(() => route.continue()));
  await page.getByRole("button", { name: "더 보기" }).click();
  server.switches.act({
    person: "박민준",
    does: "mail",
    to: "seoyeon@haeon.example",
    subject,
    text: "확인 부탁드려요.",
  });
  await page.clock.fastForward(15_000);
  await row(page, subject).getByText("읽지 않은 메일").waitFor();
  sendOlder();
  await expect.poll(() => threads.count()).toBeGreaterThan(50);
  await expect.poll(() => threads.allInnerTexts()).toContain(pushed);

  // A line that breaks while a mail is opened keeps it away for no longer than that.
  await page.route("**/mail/messages/*", (route) => route.abort(), { times: 1 });
  await openRow(page, subject);
  await page.getByRole("article").getByRole("alert").waitFor();
  const seen = page.waitForRequest((request) => request.postData()?.includes('"action":"read"') === true);
  await page.clock.fastForward(4000);
  await page.getByRole("article").getByText("확인 부탁드려요.").waitFor();
  await seen;
  await page.goBack();
  await row(page, subject).getByText("읽은 메일").waitFor({ state: "attached" });

  // While the mail server works, the list is as it was: nothing moves, and everything can be opened.
  const place = await row(page, subject).boundingBox();
  await row(page, subject).getByRole("button", { name: "중요 표시" }).click();
  await expect
    .poll(() => row(page, subject).getByRole("button", { name: "중요 표시 해제" }).isEnabled())
    .toBe(true);
  await expect.poll(() => row(page, subject).getByRole("button", { name: subject }).isEnabled()).toBe(true);
  await row(page, subject).getByRole("checkbox").check();
  expect(await row(page, subject).boundingBox()).toEqual(place);
  await row(page, "주문하신 상품이 출발했어요").getByRole("checkbox").check();
  await page.getByRole("button", { name: "받은 편지함" }).click();
  await expect.poll(() => row(page, subject).getByRole("checkbox").isChecked()).toBe(true);
  // Only then the next change is the one that fails.
  await page.getByText("1통의 작업을 메일 서버에 반영했습니다.").waitFor();
  // Whoever ticks other mails while the mail server works means those alone.
  const actions = page.getByRole("region", { name: "메일 목록 작업" });
  const carryOut = server.switches.hold({ path: "/api/v1/mail/actions" });
  await actions.getByRole("button", { name: "중요 해제" }).click();
  await expect.poll(() => row(page, subject).getByRole("checkbox").isChecked()).toBe(false);
  carryOut();
  await page.getByText("1통의 작업을 메일 서버에 반영했습니다.").waitFor();
  await row(page, subject).getByRole("checkbox").check();
  server.switches.act({ person: "김서연", does: "loseMailChange" });
  await actions.getByRole("button", { name: "삭제" }).click();
  await page
    .getByRole("alert")
    .getByText(/통은 요청을 등록했습니다. 메일 서버 처리 결과: /)
    .waitFor();
  await expect.poll(() => row(page, subject).getByRole("checkbox").isChecked()).toBe(true);
  // It is ticked again by itself, and may be out of sight when the person ticks another.
  await row(page, "주문하신 상품이 출발했어요").getByRole("checkbox").check();
  expect(await row(page, subject).getByRole("checkbox").isChecked()).toBe(false);
  await row(page, "주문하신 상품이 출발했어요").getByRole("checkbox").uncheck();
  await row(page, subject).getByRole("checkbox").check();
  await actions.getByRole("button", { name: "삭제" }).click();
  await row(page, subject).waitFor({ state: "detached" });

  await page.getByRole("button", { name: "휴지통" }).click();
  await openRow(page, subject);
  await page.getByRole("button", { name: "메일 분류 및 추가 작업" }).click();
  // On a tablet the folders give way to an open mail. Beside them every way to file it is within reach, too.
  await page.setViewportSize({ width: 820, height: 1180 });
  await page.getByRole("button", { name: "편지함 메뉴 열기" }).click();
  const filing = page.locator(".mail-classification");
  expect(await findEnd(filing.getByRole("button", { name: "닫기" }))).toBeLessThan(await findEnd(filing));
  await page.setViewportSize({ width: 1280, height: 720 });
  await page.getByRole("button", { name: "휴지통에서 복원" }).click();
  await page.getByRole("heading", { name: "휴지통" }).waitFor();
  await page.getByRole("button", { name: "받은 편지함" }).click();
  await row(page, subject).waitFor();

  // A long conversation opens at the first mail that is new, and those further down stay unread.
  const search = page.getByRole("searchbox", { name: "메일 제목, 발신자 및 본문 검색" });
  await search.fill("풋살 모임");
  const inbox = page.getByRole("button", { name: "받은 편지함" });
  const unread = await inbox.innerText();
  await openRow(page, "풋살 모임");
  const openMails = page
    .getByRole("article")
    .filter({ has: page.getByRole("button", { name: "메일 접기" }) });
  await expect.poll(async () => (await openMails.first().boundingBox())?.y ?? 0).toBeGreaterThan(150);
  expect((await openMails.first().boundingBox())?.y).toBeLessThan(250);
  await expect.poll(() => inbox.innerText()).not.toBe(unread);
  await page.goBack();
  await row(page, "풋살 모임").getByText("읽지 않은 메일").waitFor();

  const files: string[] = [];
  page.on("download", (file) => files.push(file.suggestedFilename()));
  await search.fill("예산 초안");
  await openRow(page, "3분기 예산 초안 확인 부탁드립니다");
  const isAsked = page.waitForResponse("**/attachments/*?prepare=1&retry=1");
  await page.getByRole("link", { name: "3분기-예산-초안.xlsx" }).click();
  await isAsked;
  // One of the questions whether it is there gets lost.
  const isLost = page.waitForEvent("requestfailed", (request) => request.url().endsWith("?prepare=1"));
  await page.route("**/attachments/*?prepare=1", (route) => route.abort(), { times: 1 });
  const fetchedFiles = async () => {
    await page.clock.fastForward(2000);
    return files;
  };
  await expect.poll(fetchedFiles).toEqual(["3분기-예산-초안.xlsx"]);
  await isLost;
  await page.goBack();

  const shown = { subject: "오류 화면", to: "seoyeon@haeon.example", pictures: ["오류-화면.png"] };
  server.switches.act({ person: "박민준", does: "mail", ...shown });
  await search.fill(shown.subject);
  await openRow(page, shown.subject);
  await page.getByText("본문 속 이미지 1개 내려받기").click();
  await page.getByRole("link", { name: "오류-화면.png" }).click();
  await expect.poll(fetchedFiles).toContain("오류-화면.png");
});

journey("mails are read when somebody sees them, on this device or another", async ({ open, server }) => {
  const subject = "회의실 예약";
  const write = (text: string) =>
    server.switches.act({ person: "김서연", does: "mail", to: "minjun@haeon.example", subject, text });
  write("3층으로 잡았어요.");
  const laptop = await open("박민준", "/mail", { canLeap: true, standIn: "page-sight" });
  const phone = await open("박민준", "/mail", { canLeap: true });
  const lookAgain = async (page: Page) => {
    await page.clock.fastForward(15_000);
    return row(page, subject).getByText("읽지 않은 메일").count();
  };
  await openRow(laptop, subject);
  await laptop.getByRole("article").getByText("3층으로 잡았어요.").waitFor();
  await expect.poll(() => lookAgain(phone)).toBe(0);

  // The laptop still shows the mail, but the person wants to come back to it.
  await row(phone, subject).getByRole("button", { name: "읽지 않음으로 표시" }).click();
  await phone.getByText("1통의 작업을 메일 서버에 반영했습니다.").waitFor();
  for (let look = 0; look < 3; look++) await laptop.clock.fastForward(8000);
  expect(await lookAgain(phone)).toBe(1);

  await laptop.goBack();
  await laptop.evaluate("pageSight.leave()");
  await openRow(laptop, subject);
  await laptop.getByRole("article").getByText("3층으로 잡았어요.").waitFor();
  expect(await lookAgain(phone)).toBe(1);
  await laptop.evaluate("pageSight.comeBack()");
  await expect.poll(() => lookAgain(phone)).toBe(0);
});

journey("a press never opens a mail that has just come in the place of another", async ({ open, server }) => {
  const page = await open("박민준", "/mail", { canLeap: true });
  const threads = page.locator(".mail-thread-open");
  const seen = await threads.first().innerText();
  const { x = 0, y = 0 } = (await threads.first().boundingBox()) ?? {};
  const press = () => page.mouse.click(x + 20, y + 10);
  const subject = "방금 온 메일";
  server.switches.act({ person: "김서연", does: "mail", to: "minjun@haeon.example", subject });
  await page.clock.pauseAt(Date.now() + 60_000);
  await row(page, subject).waitFor();
  expect(await threads.nth(1).innerText()).toBe(seen);
  await press();
  expect(new URL(page.url()).search).toBe("");
  await page.clock.fastForward(1000);
  await page.clock.resume();
  await press();
  await page.getByRole("heading", { name: subject }).waitFor();
});
