/*
 * Opens the workspace in a real browser and checks that people who see, hear, point or type
 * differently can use it. The screens in two tables go through `lookAt`, which brings each one up
 * by its buttons and has axe judge it in light and dark colours. The other journeys measure what
 * axe is not asked here: forced colours, magnified pages, double touches and what live regions
 * tell. Axe must be evaluated in a page before `findFaults` is called, and again after the page
 * has loaded anew.
 */
import axe from "axe-core";
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { journey, phone } from "../support/journey";
import { listTold } from "../support/list-told";

/** The heading that shows, the address, and the buttons that lead on from there. */
type Screen = readonly [heading: string, path: string, ...buttons: (string | RegExp)[]];

/**
 * The heading also decides how much is judged: only under "스레드" does `lookAt` include the
 * messages, so without that row no message would be looked at.
 */
const wideScreens: Screen[] = [
  ["스레드", "/channels/general", /개의 답글/],
  ["채널 정보", "/channels/support", "채널 정보"],
  ["검색 결과", "/channels/general", "검색 필터"],
  ["조직도", "/channels/general", "조직도", "조직 관리"],
  ["AI 도우미", "/channels/support", "AI 도우미"],
  ["채널 관리", "/channels/general/settings"],
  ["다이렉트 메시지", "/dm/new"],
  ["알림", "/notifications"],
  ["마이 페이지", "/profile"],
  ["설정", "/settings/notifications"],
  ["받은 편지함", "/mail"],
];

/**
 * These have to be opened with the options of `phone`, since the buttons named here are looked for
 * in the narrow layout.
 */
const phoneScreens: Screen[] = [
  ["해온", "/channels/general", "채널 목록 열기"],
  ["전체", "/channels/general", "채널 메뉴"],
  ["알림", "/notifications"],
];

// Colours that are still changing would count as faint.
const still = { reducedMotion: "reduce" } as const;

/** Finds what seriously keeps people out. */
async function findFaults(page: Page, context: axe.ElementContext, options: axe.RunOptions = {}) {
  // The call is sent as a string because `axe` exists only as a global of the page. Context and
  // options therefore have to survive JSON: selectors can be passed, elements and functions
  // cannot.
  const { violations } = await page.evaluate<axe.AxeResults>(
    `axe.run(${JSON.stringify(context)}, ${JSON.stringify({ ...options, resultTypes: ["violations"] })})`,
  );
  // Minor and moderate violations are dropped. Each element at fault gives a line of its own, such
  // as "color-contrast: .name", so a failed comparison with the empty list names every place at
  // once.
  return violations
    .filter(({ impact }) => impact === "serious" || impact === "critical")
    .flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target}`));
}

async function lookAt(page: Page, [heading, , ...buttons]: Screen): Promise<void> {
  // Any thread will do.
  for (const name of buttons) await page.getByRole("button", { name }).first().click();
  // The heading shows that the screen has come, and the count of loading marks that its content
  // has. Axe would otherwise judge a half-filled screen and miss what arrives later.
  await page.getByRole("heading", { name: heading, exact: true, level: 2 }).waitFor();
  await expect.poll(() => page.locator(".loading").count()).toBe(0);

  // This comes after the clicks, as a script evaluated earlier would be gone if a document had
  // been loaded in between.
  await page.evaluate(axe.source);
  // Messages are many, and the same on every screen: it is enough to look at them once.
  const context = { include: ["html"], exclude: heading === "스레드" ? [] : ["article"] };
  expect(await findFaults(page, context)).toEqual([]);
  // The first run has judged all rules in the light scheme. Only the colours are judged again
  // here, which keeps the second run short.
  await page.emulateMedia({ colorScheme: "dark" });
  expect(await findFaults(page, context, { runOnly: "color-contrast" }), "in the dark").toEqual([]);
}

// `for` hands over the whole tuple as one argument and the fixtures as the second, so `lookAt` can
// take the screen as it stands.
journey.for(wideScreens)("nothing keeps anybody out of %s", async (screen, { open }) => {
  await lookAt(await open("김서연", screen[1], still), screen);
});

journey.for(phoneScreens)("nothing keeps anybody out of %s on a phone", async (screen, { open }) => {
  await lookAt(await open("김서연", screen[1], { ...still, ...phone }), screen);
});

journey("forced colours tell what is on and what is open", async ({ open, server }) => {
  // With forced colours the browser replaces the page's own backgrounds by a few system colours.
  // States that differ by background alone may then look the same, so the computed colours are
  // compared in pairs.
  const page = await open("김서연", "/settings/notifications", { ...still, forcedColors: "active" });
  const background = (element: Element) => getComputedStyle(element).backgroundColor;
  const colorOf = (name: string) => page.getByRole("switch", { name }).evaluate(background);
  // The comparison needs one of these switches to be on and the other off in the data that the
  // journey starts with.
  expect(await colorOf("알림 소리")).not.toBe(await colorOf("알림 일정 사용"));
  const sections = page.getByRole("dialog", { name: "설정" });
  expect(await sections.locator("[aria-current]").evaluate(background)).not.toBe(
    await sections.evaluate(background),
  );

  await page.goto("/channels/general");
  const colorOfDot = (presence: string) =>
    page.locator(`.conversation-sidebar .presence-dot.${presence}`).first().evaluate(background);
  expect(await colorOfDot("active"), "who is there").not.toBe(await colorOfDot("offline"));

  // What the last page still asks for is not held.
  await page.goto("about:blank");
  // From here the server keeps the answer back until `deliver` is called, so the placeholder rows
  // stay long enough to be measured. The hold must be set before the page is opened.
  const deliver = server.switches.hold({ path: "/api/v1/notifications", method: "GET" });
  await page.goto("/notifications");
  // The colour of the body serves as the ground for both comparisons below: a shape of the same
  // colour could not be seen on it.
  const ground = await page.locator("body").evaluate(background);
  const shape = page.locator(".side-panel .loading-row > span").first();
  expect(await shape.evaluate(background), "what is on its way").not.toBe(ground);
  deliver();
  const mark = page.locator(".notification-card.unread > .notification-picture").first();
  // The mark of an unread card is drawn by a pseudo-element, which no locator reaches; its style
  // has to be asked for through the picture that carries it.
  const colorOfMark = (picture: Element) => getComputedStyle(picture, "::after").backgroundColor;
  expect(await mark.evaluate(colorOfMark), "what is new").not.toBe(ground);

  await page.goto("/mail");
  await page.getByRole("button", { name: /^받은 편지함 \d/ }).waitFor();
  // The page has been loaded anew several times in this journey, and axe has not been put into it
  // yet.
  await page.evaluate(axe.source);
  // Only the chosen entry is judged. Its text has to stand out from the background that marks it
  // as chosen.
  const chosen = { include: ["[aria-current]"] };
  expect(await findFaults(page, chosen, { runOnly: "color-contrast" }), "what stands in it").toEqual([]);
});

journey("a page magnified four times and letters of twice the size have room", async ({ open }) => {
  const page = await open("김서연", "/channels/general", still);
  // A window of 1280 by 1024 magnified four times leaves 320 by 256 CSS pixels. The messages must
  // keep more than half of that height, which is 128.
  await page.setViewportSize({ width: 320, height: 256 });
  const messages = page.locator(".message-scroll");
  await expect.poll(() => messages.evaluate((list) => list.clientHeight)).toBeGreaterThan(128);
  await page.setViewportSize({ width: 1280, height: 720 });

  // Only lengths that follow the root's letter size grow with this, as when somebody chooses
  // larger letters in the browser. Heights fixed in pixels stay, and would cut the text.
  await page.addStyleTag({ content: "html { font-size: 200% }" });
  const isCut = (head: string) =>
    page.locator(head).evaluate((element) => element.scrollHeight > element.clientHeight);
  for (const head of [".sidebar-header", ".conversation-header"]) expect(await isCut(head), head).toBe(false);
  const bell = page.getByRole("button", { name: /^알림/ });
  const boxOf = (part: string) => bell.locator(part).evaluate((element) => element.getBoundingClientRect());
  const [icon, count] = [await boxOf("svg"), await boxOf(".count-badge")];
  // The count sits at the upper right of the bell, so the overlap runs from the count's left edge
  // to the icon's right, and from the icon's top to the count's bottom. With an icon of 40 by 40
  // and an overlap of 16 by 20, the share is 320 / 1600 = 0.2, which passes.
  const covered = (icon.right - count.left) * (count.bottom - icon.top);
  expect(covered / (icon.width * icon.height), "what the count covers of the bell").toBeLessThan(0.3);
  const numbers = page.getByRole("article").filter({ hasText: "지난주 지표" }).locator("ol");
  // The room is measured in letter sizes, so that it holds at any scale: a padding of 64 pixels
  // beside letters of 32 gives 2, while 40 pixels would give 1.25 and fail.
  const room = await numbers.evaluate((list) => {
    const { fontSize, paddingLeft } = getComputedStyle(list);
    return Number.parseFloat(paddingLeft) / Number.parseFloat(fontSize);
  });
  expect(room, "two digits before a line").toBeGreaterThan(1.5);
  await page.setViewportSize({ width: 780, height: 370 });
  await expect.poll(() => messages.evaluate((list) => list.clientHeight)).toBeGreaterThan(128);
  await page.setViewportSize(phone.viewport);
  await page.getByRole("button", { name: "채널 목록 열기" }).waitFor();
  expect(await isCut(".global-header")).toBe(false);

  // A name that is wider than its box has been shortened, even though its full text is still in
  // the document.
  const isShortened = (name: Locator) => name.evaluate((text) => text.scrollWidth > text.clientWidth);
  await page.getByRole("button", { name: "채널 목록 열기" }).click();
  const conversations = page.getByRole("complementary", { name: "채널 목록" });
  await conversations.getByRole("button", { name: /^최지훈/ }).click();
  const reader = page.getByRole("heading", { name: /다이렉트 메시지 메뉴/ }).getByText("최지훈");
  expect(await isShortened(reader), "to whom one writes").toBe(false);
  await page.getByRole("button", { name: "채널 목록 열기" }).click();
  await page.getByRole("button", { name: /^메일함/ }).click();
  const sender = page.getByRole("button", { name: /한빛철도/ }).getByText("한빛철도 승차권");
  expect(await isShortened(sender), "who wrote").toBe(false);
});

journey("whoever speaks to the computer reaches a search by the text that stands in it", async ({ open }) => {
  const page = await open("김서연", "/mail");
  await page.getByRole("searchbox", { name: "제목·발신자·본문 검색" }).waitFor();
  // A role locator goes by the accessible name, not by what is drawn, and so finds the field as
  // speech control would.
  await page.getByRole("button", { name: "조직도" }).click();
  await page.getByRole("searchbox", { name: "이름, 부서, 직급 검색" }).waitFor();
});

journey("a trembling finger that touches twice takes nothing back", async ({ open }) => {
  const page = await open("김서연", "/dm/new", { hasTouch: true, canLeap: true });
  const colleague = page
    .getByRole("dialog", { name: "다이렉트 메시지" })
    .getByText("박민준", { exact: true });
  await colleague.waitFor();
  // The page's clock moves on by a second and then stands still. However slowly the test runs,
  // both taps fall into the same moment for the page.
  await page.clock.pauseAt((await page.evaluate(() => Date.now())) + 1000);
  const { x, y } = (await colleague.boundingBox()) ?? { x: 0, y: 0 };
  // The two taps land 4 pixels apart across and 2 down, near enough to be one trembling touch on
  // the same name.
  await page.touchscreen.tap(x + 8, y + 8);
  await page.touchscreen.tap(x + 12, y + 6);
  // Timers that the taps have started come due now. A second tap taken as a press of its own would
  // have undone the choice, and the button that takes it back would be missing.
  await page.clock.fastForward(1000);
  await page.getByRole("button", { name: "박민준 선택 해제" }).waitFor();
});

journey("a double click opens what one click opens", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  const bell = page.getByRole("button", { name: /^알림 \d/ });
  // The first time its panel has yet to come.
  for (const _ of ["first", "later"]) {
    // If each of the two clicks switched the panel, the second would close what the first had
    // opened, and the address would not stay at the notifications.
    await bell.dblclick();
    await page.waitForURL("**/notifications");
    await page.locator(".side-panel").getByRole("button", { name: /닫기$/ }).click();
    await page.waitForURL("**/channels/general");
  }
});

journey(
  "new messages and what an action has achieved are told once, and no conversation",
  async ({ open }) => {
    const page = await open("김서연", "/channels/general");
    const colleague = await open("박민준", "/channels/general");
    const known = page.getByRole("article").filter({ hasText: "rc.3 확인" });
    await known.waitFor();
    // The stars make part of the sentence bold, so in the conversation it is split into several
    // texts.
    await colleague.getByRole("textbox", { name: "메시지 보내기" }).fill("**회의실**이 바뀌었어요");
    await colleague.keyboard.press("Enter");
    await page.getByText("회의실이 바뀌었어요").waitFor();
    await known.hover();
    await known.getByRole("button", { name: "나중에 보기로 저장" }).click();
    await expect.poll(() => listTold(page)).toContain("나중에 보기로 저장했습니다.");
    const told = (await listTold(page)).join("\n");
    // `listTold` gives one string for each text, and the pattern stops at a line's end. One match
    // with the whole sentence means that it was told once and in one piece; a live conversation
    // would add the bold word as a second match.
    expect(told.match(/회의실.*/g)).toEqual(["회의실이 바뀌었어요"]);
    expect(told).not.toContain("rc.3 확인");

    await page.getByRole("button", { name: "AI 도우미" }).click();
    const assistant = page.getByRole("complementary", { name: "AI 도우미" });
    await assistant.getByText(/· 문서 자동$/).click();
    await assistant.getByText("첨부 문서 검색").click();
    await assistant.getByRole("radio", { name: /파일 직접 선택/ }).check();
    const question = assistant.getByRole("textbox", { name: "질문 입력" });
    await question.fill("예산은 얼마야?");
    await question.press("Enter");
    // The expected words are only part of a longer text. On the list itself `toContain` would ask
    // for an entry equal to them, hence the join.
    await expect.poll(async () => (await listTold(page)).join()).toContain("색인된 파일을 검색해");

    await page.getByRole("button", { name: "조직도" }).click();
    await page.getByRole("searchbox", { name: "조직도 검색" }).fill("제품 디자이너");
    // Joined without a separator, the label and its number are found even if they stand in
    // separate text nodes.
    await expect.poll(async () => (await listTold(page)).join("")).toContain("전체 구성원 1");
    await page.keyboard.press("Escape");

    await page.getByRole("searchbox", { name: "대화 검색" }).fill("없는 대화");
    await expect.poll(() => listTold(page)).toContain("검색 결과 0개");
    await page.keyboard.press("Escape");

    const picture = { name: "배치도.txt", mimeType: "text/plain", buffer: Buffer.from("2층") };
    await page.getByLabel("첨부할 파일 선택").setInputFiles(picture);
    await expect.poll(() => listTold(page)).toContain("선택한 파일: 배치도.txt");

    await page.getByRole("button", { name: "새 다이렉트 메시지" }).click();
    await page.getByRole("searchbox", { name: "받는 사람" }).fill("정수아");
    await expect.poll(() => listTold(page)).toContain("검색 결과 1개");
    await page.keyboard.press("Enter");
    await expect.poll(() => listTold(page)).toContain("선택한 구성원: 정수아");

    await page.goto("/settings/appearance");
    await page.getByRole("radio", { name: "다크" }).check();
    await page.getByRole("button", { name: "변경사항 저장" }).press("Enter");
    // What comes with its text is passed over: it is told from where screen readers listen already.
    const saved = "변경사항을 저장했습니다.";
    await page.getByRole("status").and(page.locator("[aria-live=off]")).filter({ hasText: saved }).waitFor();
    // The filter keeps equal texts only, so the comparison fails both when nothing is told and
    // when it is told twice.
    await expect.poll(async () => (await listTold(page)).filter((text) => text === saved)).toEqual([saved]);
  },
);
