/*
 * Checks what fits on the screen and what has the focus, on desktops, narrow windows and phones.
 * The journeys open, resize and close panels and dialogs, then measure boxes, read the focused
 * element or look for inert parts. Sizes are often polled because layout settles after the action.
 * Some journeys change the server's data before opening the page, so that the first load already
 * shows the case in question.
 */
import type { Locator } from "playwright-core";
import { expect } from "vitest";
import { conversationsIn } from "../../local-server/conversation/conversation";
import { holdCode } from "../support/hold-code";
import { journey, phone } from "../support/journey";
import { pathOf } from "../support/path-of";

journey("one panel at a time stands beside the conversation, as wide as it was left", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  const path = () => pathOf(page);
  const panels = page.locator(".side-panel");
  const openThread = () =>
    page
      .getByRole("article")
      .filter({ hasText: "지난주 지표" })
      .getByRole("button", { name: /개의 답글/ })
      .click();

  await openThread();
  await page.getByRole("complementary", { name: "스레드" }).waitFor();
  // One key press on the separator sets the width that must still hold after the other panel, the
  // small window and the reload.
  await page.getByRole("separator", { name: "우측 패널 너비 조절" }).press("ArrowLeft");
  await page.locator("#thread-message-input").fill("반쯤 쓴 답글");

  await page.locator("#global-header").getByRole("button", { name: "나중에 보기" }).click();
  await page.getByRole("complementary", { name: "나중에 보기" }).waitFor();
  // The address and the number of panels are read together: the saved list has to take the
  // thread's place and not stand next to it.
  expect([await path(), await panels.count()]).toEqual(["/saved", 1]);

  await openThread();
  expect([await path(), await panels.count()]).toEqual(["/channels/general", 1]);
  await expect.poll(() => page.locator("#thread-message-input").inputValue()).toBe("반쯤 쓴 답글");

  // A laptop away from its large screen has less room for a while.
  const width = async () => (await panels.boundingBox())?.width;
  const screen = page.viewportSize();
  if (screen === null) throw new Error("A screen");
  // Narrows the window but keeps its height. The panel has to give way below 400 pixels here, yet
  // this forced width must not replace the chosen one, which is 434 again once the window is wide
  // and the page reloaded.
  await page.setViewportSize({ ...screen, width: 940 });
  await expect.poll(width).toBeLessThan(400);
  await page.setViewportSize(screen);
  await page.reload();
  await expect.poll(width).toBe(434);
  await page.getByRole("button", { name: "스레드 닫기" }).press("Enter");

  await openThread();
  // The selector matches the field only while it has the focus, so this also requires that opening
  // the thread puts the keyboard there.
  await page.locator("#thread-message-input:focus").press("Escape");
  await panels.waitFor({ state: "detached" });
  // Closing with Escape has to return the focus to the button that opened the thread, which is
  // recognised by its text.
  const focused = await page.evaluate(() => document.activeElement?.textContent);
  expect(focused, "where the keyboard goes on").toContain("개의 답글");
});

journey("the edge of the channel list follows the mouse, also after a double click", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  const edge = page.getByRole("separator", { name: "채널 패널 너비 조절" });
  await edge.dblclick();
  // Measured after the double click, since that may move the edge and an earlier position would
  // miss it.
  const { x, y } = (await edge.boundingBox()) ?? { x: 0, y: 0 };
  await page.mouse.move(x + 4, y + 200);
  await page.mouse.down();
  // The mouse goes from x + 4 to x + 44, which is 40 pixels. For an edge that follows it, ending
  // at 280 means it stood at 240 after the double click.
  await page.mouse.move(x + 44, y + 200, { steps: 4 });
  await page.mouse.up();
  await expect.poll(() => edge.getAttribute("aria-valuenow")).toBe("280");
});

journey("a failure shows even where a panel hides the composer", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general", phone);
  await page
    .getByRole("article")
    .filter({ hasText: "지난주 지표" })
    .getByRole("button", { name: /개의 답글/ })
    .tap();
  // Set once the thread has been opened, and for reactions alone, so the page and its messages
  // load as usual and just the tap below fails.
  server.switches.disturb({ path: "/api/v1/conversations/general/messages/*/reaction", status: 503 });
  const thread = page.getByRole("complementary", { name: "스레드" });
  await thread.getByRole("group", { name: "메시지 반응" }).getByRole("button", { name: "🎉" }).tap();
  // A press would reach it: nothing lies over it.
  await page
    .getByRole("alert")
    .filter({ hasText: "메시지 반응을 변경하지 못했습니다." })
    .click({ trial: true });
});

journey("a mailbox that is slow to come says so", async ({ open }) => {
  // A service worker could answer for the code itself, out of reach of a hold on the page's own
  // requests.
  const page = await open("김서연", "/channels/general", { serviceWorkers: "block" });
  // Has to be in place before the mailbox is pressed, or the code might arrive before the loading
  // notice can be seen.
  const bring = await holdCode(page, "MailWorkspace");
  await page.getByRole("button", { name: /^메일함/ }).click();
  await page.getByRole("status").filter({ hasText: "로딩…" }).waitFor();
  bring();
  await page.getByRole("button", { name: "메일 쓰기" }).waitFor();
});

journey("a phone shows one pane at a time", async ({ open, server }) => {
  const channel = conversationsIn(server.company).get("design");
  const longName = "[2027 상반기] 글로벌 물류 플랫폼 고도화 디자인";
  // Renamed on the server before the page opens, so the long name is there from the first load.
  // The check of the kind is needed because other kinds of conversation share the map.
  if (channel?.kind === "channel") channel.displayName = longName;
  const page = await open("김서연", "/channels/general", phone);
  const composer = page.locator("#message-input");
  await composer.waitFor();
  expect(await page.getByRole("complementary").count()).toBe(0);

  await page.getByRole("button", { name: "채널 목록 열기" }).tap();
  const list = page.getByRole("complementary", { name: "채널 목록" });
  // Others begin like it: only its end tells which one it is.
  const isWhole = (name: Element) =>
    name.scrollWidth <= name.clientWidth && name.scrollHeight <= name.clientHeight;
  // A text that is cut off has more content than room, in width on a single line or in height over
  // several. Both are compared, so neither kind of shortening passes.
  await expect.poll(() => list.getByText(longName).evaluate(isWhole)).toBe(true);
  await list.getByRole("button", { name: longName }).tap();
  await list.waitFor({ state: "hidden" });
  await expect.poll(() => composer.getAttribute("placeholder")).toContain("디자인");

  const panel = page.getByRole("complementary", { name: "채널 정보" });
  await page.getByRole("button", { name: "채널 정보" }).tap();
  await panel.waitFor();
  // On a phone the panel would cover the conversation, so a reload must come back to the
  // conversation. The composer is awaited first because count does not wait.
  await page.reload();
  await composer.waitFor();
  expect(await panel.count()).toBe(0);

  await page.getByRole("button", { name: "검색", exact: true }).tap();
  await page.getByRole("button", { name: "검색 닫기" }).tap();
  const focused = page.locator(":focus");
  // Closing the search removes the field that had the focus; the button that opened it must have
  // it again.
  await expect.poll(() => focused.getAttribute("aria-label")).toBe("검색");

  const pageWidth = await page.evaluate(() => document.documentElement.scrollWidth);
  // The phone is 390 pixels wide, and anything that stuck out sideways would make the document
  // wider than that.
  expect(pageWidth).toBe(390);
});

journey("whoever has no conversation is led to the channels", async ({ open, server }) => {
  for (const { teamId, seats } of conversationsIn(server.company).values()) {
    // Only the seats in this team are taken away; those in other teams stay. It must happen before
    // the page opens, so that the person arrives to an empty team.
    if (teamId === "haeon") seats.delete("user-minjun");
  }
  const page = await open("박민준", "/", phone);
  await page.getByText("이 팀에서 참여 중인 대화가 없습니다.").waitFor();
  await page.getByRole("button", { name: "채널 보기" }).tap();
  const channels = page.getByRole("dialog", { name: "채널 보기" });
  await channels.getByRole("listitem").filter({ hasText: "디자인" }).getByRole("button").tap();
  await page.locator("#message-input").waitFor();
  expect(await page.getByText("이 팀에서 참여 중인 대화가 없습니다.").count()).toBe(0);
});

journey("where there is no room for both, a panel takes the conversation's place", async ({ open }) => {
  const page = await open("김서연", "/channels/general", { viewport: { width: 853, height: 600 } });
  const composer = page.locator("#message-input");
  const opener = page.getByRole("button", { name: "채널 정보" });
  await composer.fill("반쯤 쓴 말");
  await opener.click();
  const panel = page.getByRole("complementary", { name: "채널 정보" });
  await panel.waitFor();
  // No key reaches what lies under it.
  await composer.focus();
  // An element inside an inert part ignores focus, so the composer must not have become the active
  // element.
  expect(await composer.evaluate((field) => field === document.activeElement)).toBe(false);
  // The promise is wrapped in an object because a bare one would be awaited on the spot, before
  // Escape is pressed. The handle keeps it in the page, with its listener already in place, until
  // it is awaited further down.
  const mouse = await page.evaluateHandle(() => ({
    hasFoundOpener: new Promise((resolve) => {
      addEventListener("pointerover", resolve, { once: true });
      // A busy browser may look only when the mouse moves.
      setTimeout(resolve, 3000);
    }),
  }));
  await page.keyboard.press("Escape");
  // The opener was hidden with the conversation, so it has to be usable again before it can take
  // the focus back.
  await expect.poll(() => opener.evaluate((button) => button === document.activeElement)).toBe(true);
  // It has come under a mouse that rests, which then leaves and comes back to press it.
  await mouse.evaluate(({ hasFoundOpener }) => hasFoundOpener);
  await composer.click();

  await opener.click();
  await panel.waitFor();
  const list = page.getByRole("complementary", { name: "채널 목록" });
  // Choosing a conversation while the panel stands in its place must also put the panel away, or
  // the choice would seem to do nothing.
  await list.getByRole("button", { name: "디자인" }).click();
  await panel.waitFor({ state: "hidden" });
  await expect.poll(() => composer.getAttribute("placeholder")).toContain("디자인");

  await list.getByRole("button", { name: /^메일함/ }).click();
  const title = page.locator("#mailbox-title");
  await title.waitFor();
  await page.locator("#global-search-input").fill("회의");
  await page.keyboard.press("Enter");
  await page.getByRole("complementary", { name: "검색 결과" }).waitFor();
  // The title stays in the page under the search results, so its presence says nothing. An inert
  // ancestor shows that it can no longer be reached.
  expect(await title.evaluate((heading) => heading.closest("[inert]") !== null)).toBe(true);
});

journey("a phone's keyboard covers no button of a dialog, and sideways no words", async ({ open }) => {
  const page = await open("김서연", "/channels/general", phone);
  // Plays the keyboard by giving the visual viewport a smaller height and announcing a resize,
  // while the window keeps its size. The argument is the height left free, so a full 844 means no
  // keyboard.
  const bringKeyboard = (free: number) =>
    page.evaluate((height) => {
      // Configurable, because the property is defined again with each call and a fixed one would
      // throw the second time.
      Object.defineProperty(visualViewport, "height", { configurable: true, value: height });
      visualViewport?.dispatchEvent(new Event("resize"));
    }, free);
  // Gives the lower edge of an element, so y 380 with height 44 ends at 424 and clears a keyboard
  // that starts at 440. It gives null while there is no box, and the polls then try again.
  const endOf = async (element: Locator) => {
    const box = await element.boundingBox();
    return box && box.y + box.height;
  };
  const field = page.getByRole("textbox", { name: "메시지 보내기" });
  await field.fill("/poll ");
  await page.keyboard.press("Enter");
  const dialog = page.getByRole("dialog", { name: "설문조사 만들기" });
  await dialog.waitFor();
  await bringKeyboard(440);
  await expect.poll(() => endOf(dialog.getByRole("button", { name: "설문 게시" }))).toBeLessThan(440);
  await bringKeyboard(844);
  const answer = dialog.getByLabel("선택지 2");
  await answer.tap();
  await bringKeyboard(330);
  // Asks what lies on top at the middle of the field: a box at 20, 100 of 200 by 40 is tested at
  // 120, 120. A field that is scrolled away or covered by another part of the dialog does not get
  // itself back.
  const isInSight = (element: Element) => {
    const { x, y, width, height } = element.getBoundingClientRect();
    return document.elementFromPoint(x + width / 2, y + height / 2) === element;
  };
  await expect.poll(() => answer.evaluate(isInSight)).toBe(true);
  await page.keyboard.press("Escape");

  // Loads a new document with a viewport of its own, so the pretended keyboard is gone and must be
  // brought up again.
  await page.goto("/channels/general/settings");
  const members = page.getByRole("dialog", { name: "채널 관리" });
  const search = members.getByRole("searchbox", { name: "구성원 검색" });
  await search.tap();
  await bringKeyboard(440);
  await search.fill("정수아");
  await expect.poll(() => endOf(members.getByText("정수아", { exact: true }))).toBeLessThan(440);
  await page.keyboard.press("Escape");

  // Enlarged letters make the composer and headers take more room. More than 200 of the 360 free
  // pixels must still be left for messages; the style is removed afterwards so that later
  // measurements use normal letters.
  const largeLetters = await page.addStyleTag({ content: "html { font-size: 24px }" });
  await field.tap();
  await bringKeyboard(360);
  const messages = page.locator(".message-scroll");
  await expect.poll(() => messages.evaluate((list) => list.clientHeight)).toBeGreaterThan(200);
  await largeLetters.evaluate((style: HTMLElement) => style.remove());

  // Turns the phone sideways. The pretended height does not follow the turn; it stays at the last
  // value until bringKeyboard is called again.
  await page.setViewportSize({ width: 844, height: 390 });
  const thread = page.getByRole("article").getByRole("button", { name: /개의 답글/ });
  // A finger needs a target of some height, so the reply button must keep at least 44 pixels even
  // in the low window.
  await expect.poll(async () => (await thread.last().boundingBox())?.height).toBeGreaterThanOrEqual(44);
  await page.getByRole("article").last().tap();
  await page.getByRole("button", { name: "반응 추가", exact: true }).tap();
  await page.getByRole("combobox", { name: "이모지 검색" }).tap();
  // Leaves 180 of 390 pixels, in which the emoji search and its first result must still be
  // reachable by a tap.
  await bringKeyboard(180);
  await page.keyboard.type("하트");
  await page.getByRole("option").first().tap();
  await field.tap();
  await bringKeyboard(180);
  await expect.poll(() => endOf(field)).toBeLessThan(180);
  const [chooser] = await Promise.all([
    page.waitForEvent("filechooser"),
    page.getByRole("button", { name: "파일 첨부" }).tap(),
  ]);
  const files = ["하나", "둘", "셋"].map((name) => ({
    name: `${name}.txt`,
    mimeType: "text/plain",
    buffer: Buffer.from(name),
  }));
  // Three attachments and four lines together make the composer as tall as it is likely to get,
  // and the send button must still end above the keyboard at 180.
  await chooser.setFiles(files);
  await field.fill("첫 줄\n둘째 줄\n셋째 줄\n넷째 줄");
  const send = page.getByRole("button", { name: "보내기", exact: true });
  await expect.poll(() => endOf(send)).toBeLessThan(180);
  await bringKeyboard(390);
  // Nine lines and the empty one after the last break are more than the low window can show beside
  // everything else. Even without a keyboard the composer has to stop growing before the send
  // button leaves the 390 pixels.
  await field.fill("한 줄\n".repeat(9));
  await expect.poll(() => endOf(send)).toBeLessThan(390);
});
