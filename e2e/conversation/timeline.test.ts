/*
 * Checks where a message list stands and what it counts as read while messages arrive, load late
 * or are reached by a link. Some journeys fill the server's conversation directly before a page
 * opens, others let somebody write through `server.switches` while it is open. Routes and holds
 * delay chosen requests, so that the awkward order of events comes about on purpose and not by
 * luck. Positions are measured in the page before and after such an event and then compared, and
 * the unread count is read from the server or from the channel's button.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { teamAndUserSettings } from "../../local-server/console/policies";
import { conversationsIn } from "../../local-server/conversation/conversation";
import { addMessage } from "../../local-server/conversation/message";
import { actOn } from "../support/act-on";
import { journey } from "../support/journey";
import { seeMessages } from "../support/see-messages";

/**
 * Tells whether the last row with this text lies wholly inside the list. A row that is missing or
 * has no height yet counts as out of sight, as does one cut off at either edge.
 */
const inSight = (page: Page, text: string) =>
  page.evaluate((wanted) => {
    const list = document.querySelector(".message-scroll")?.getBoundingClientRect();
    const row = [...document.querySelectorAll("article")].findLast((one) =>
      one.textContent?.includes(wanted),
    );
    const box = row?.getBoundingClientRect();
    return Boolean(list && box && box.height > 0 && box.top >= list.top && box.bottom <= list.bottom);
  }, text);

/**
 * Gives the distance from the top of the window, or undefined when no element has the id.
 */
const place = (page: Page, id: string) =>
  page.evaluate((elementId) => document.getElementById(elementId)?.getBoundingClientRect().top, id);

journey("a reader of old messages keeps the place while earlier and new ones come", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  const colleague = await open("박민준", "/channels/general");
  await seeMessages(page);
  const loaded = await page.getByRole("article").count();

  let sendEarlier = () => {};
  // The promise hands its `resolve` out, so the test decides when the earlier messages may come.
  const sent = new Promise<void>((resolve) => {
    sendEarlier = resolve;
  });
  // Requests for earlier messages wait here until `sendEarlier` is called. The promise stays
  // resolved afterwards, so later ones pass without delay.
  await page.route("**/messages?beforeSequence=*", (route) => sent.then(() => route.continue()));
  // The wheel turns whatever lies under the pointer, so the pointer has to be over the list first.
  await page.mouse.move(400, 300);
  const loading = page.getByRole("button", { name: "이전 메시지를 불러오는 중…" });
  const top = (await page.locator(".message-scroll").boundingBox())?.y ?? 0;
  let id: string | null = null;
  let before: number | undefined;
  // One turn of the wheel may stop short of the top: messages take their height only when they come into sight.
  await expect
    .poll(async () => {
      // The round ends the wait only if the earlier messages are being fetched, the first row has
      // not moved since the last round and it is not above the list's top edge. With that edge at
      // 100, tops of -3000, 120 and 120 would end it at the third round; the others turn the wheel
      // again.
      const last = before;
      id = await page.getByRole("article").first().getAttribute("id");
      before = await place(page, id ?? "");
      if ((await loading.isVisible()) && before === last && (before ?? 0) >= top) return true;
      await page.mouse.wheel(0, -100_000);
      return false;
    })
    .toBe(true);
  sendEarlier();
  // More rows than at the start prove that the earlier messages are in the list, so the place is
  // compared after they were put in and not before.
  await expect.poll(() => page.getByRole("article").count()).toBeGreaterThan(loaded);
  // On a busy machine the rows above may take their height a moment later.
  await expect.poll(() => place(page, id ?? "")).toBeCloseTo(before ?? 0, 0);

  const field = colleague.getByRole("textbox", { name: "메시지 보내기" });
  await field.fill("새 소식이 있어요");
  await field.press("Enter");
  // Attached is enough here: the new row is below what the reader sees and may have no height yet.
  await page.getByRole("article").filter({ hasText: "새 소식이 있어요" }).waitFor({ state: "attached" });
  // With precision 0 the row may be off by less than half a pixel. The colleague, who was at the
  // end, must see the new message, while the reader must not be pulled down to it.
  expect(await place(page, id ?? "")).toBeCloseTo(before ?? 0, 0);
  expect(await inSight(colleague, "새 소식이 있어요")).toBe(true);
});

journey(
  "whoever scrolls up at once finds the earlier messages, however busy the page is",
  async ({ open }) => {
    const page = await open("김서연", "/channels/random");
    await seeMessages(page);
    // The name is matched by its beginning, since an unread count can follow it.
    const row = page.getByRole("complementary", { name: "채널 목록" }).getByRole("button", { name: /^전체/ });
    await row.waitFor();
    // A busy page does not get round to what can wait.
    await page.evaluate(() => {
      // From here on nothing sent through a message port is delivered, so work put off that way is
      // not done. The click, the scrolling and the loading must manage without it. The page has to
      // be up before this, hence the wait for the row.
      MessagePort.prototype.postMessage = () => {};
    });
    await row.click();
    const latest = page.getByRole("article").filter({ hasText: "rc.3 확인" });
    // Puts the pointer over the list, where the wheel is turned next.
    await latest.hover();
    const id = await latest.getAttribute("id");
    const before = await place(page, id ?? "");
    await page.mouse.wheel(0, -300);
    await expect.poll(() => page.getByRole("article").count()).toBeGreaterThan(40);
    // Turning the wheel up by 300 moves the row down by 300, say from 500 to 800. The height of
    // the rows added above it must not show in that number.
    expect(await place(page, id ?? "")).toBeCloseTo((before ?? 0) + 300, 0);
  },
);

journey("a link leads to its message, and from there back to the latest one", async ({ open, server }) => {
  const general = conversationsIn(server.company).get("general");
  const old = general?.messages.find(({ text }) => text === "정답은 ||물회||죠?");
  const latest = general?.messages.at(-1);
  // The journey rests on messages from the seed, so it stops with a plain error if they are gone.
  if (!old || !latest) throw new Error("The seed has too few messages");
  const page = await open("김서연", "/channels/random");
  // The poll above the message takes its height only after the list has come to rest.
  await page.route("**/polls", (route) => setTimeout(() => void route.continue(), 1500));
  await page.goto(`/channels/general?message=${old.id}&sequence=${old.sequence}`);
  // The focus on the linked row is the sign that the jump has arrived.
  await expect
    .poll(() => page.locator(`#message-${old.id}`).evaluate((row) => row === document.activeElement))
    .toBe(true);
  // The button belongs to the poll that is held back for 1.5 seconds. Measuring starts once it is
  // there, when its height has already pushed at the message.
  await page.getByRole("button", { name: "응답하기" }).waitFor();
  const list = await page.locator(".message-scroll").boundingBox();
  const row = await page.locator(`#message-${old.id}`).boundingBox();
  const middle = (box: typeof row) => (box ? box.y + box.height / 2 : 0);
  // The message must still be near the middle of the list, with 60 pixels to spare either way.
  expect(Math.abs(middle(list) - middle(row))).toBeLessThan(60);

  await page.getByRole("button", { name: "최신 메시지로 이동" }).click();
  await page.locator(`#message-${latest.id}`).waitFor();
  // On the way back to the latest message the address must lose its `message` and `sequence`.
  expect(await page.evaluate(() => location.search)).toBe("");
});

journey("a channel that many have just joined opens with what was written last", async ({ open, server }) => {
  const general = conversationsIn(server.company).get("general");
  const author = general?.messages.at(-1)?.author;
  if (!general || !author) throw new Error("The seed has too few messages");
  // Join messages are switched off before the page opens, so the many entries added below are in
  // the conversation but not on the screen.
  teamAndUserSettings.of(server.company).joinLeaveMessagesDefault = false;
  for (const text of ["환영합니다", "한 분 더 오셨네요"]) {
    // Each round adds one text and 120 joins, 242 entries in all, and the newest 120 are hidden
    // ones. To fill the screen the page has to go back past them, as far as the older message that
    // is awaited at the end.
    addMessage(server.company, general, author, { text });
    for (let joined = 0; joined < 120; joined++)
      addMessage(server.company, general, author, { text: "join", systemEvent: "join" });
  }
  const page = await open("김서연", "/channels/general");
  // Two lines leave nothing to scroll by.
  await page.getByRole("article").filter({ hasText: "rc.3 확인" }).waitFor();
});

journey(
  "whoever comes for a late reply stays there while the earlier ones come",
  async ({ open, server }) => {
    const general = conversationsIn(server.company).get("general");
    const root = general?.messages.find(({ text }) => text === "정답은 ||물회||죠?");
    if (!general || !root) throw new Error("The seed has too few messages");
    // The replies are numbered from 0, so `replies[110]` reads "110번째 답글" and has 110 before it
    // and nine after.
    const replies = Array.from({ length: 120 }, (_, number) =>
      addMessage(server.company, general, root.author, {
        text: `${number}번째 답글`,
        rootMessageId: root.id,
      }),
    );
    const [first, late] = [replies[0], replies[110]];
    const page = await open("김서연", "/channels/random");
    // The list comes to rest before the earlier replies are there.
    await page.route(/\/threads\/(?!.*afterSequence)/, (route) =>
      setTimeout(() => void route.continue(), 1500),
    );
    await page.goto(`/channels/general?message=${late?.id}&sequence=${late?.sequence}&root=${root.id}`);
    // The route holds back thread requests without `afterSequence`, so the first reply appears
    // only after the pause. Looking sooner would measure the list before the rows above had come.
    await page.locator(`#thread-message-${first?.id}`).waitFor({ state: "attached" });
    // Measures against the window. The reply has to be there in full, not cut off at the top or
    // bottom.
    const isInSight = () =>
      page.locator(`#thread-message-${late?.id}`).evaluate((row) => {
        const { top, bottom } = row.getBoundingClientRect();
        return top >= 0 && bottom <= innerHeight;
      });
    await expect.poll(isInSight).toBe(true);

    // What somebody writes before they have read all of them does not stand among the first ones.
    await page.goto(`/channels/general?thread=${root.id}`);
    const thread = page.getByRole("complementary", { name: "메시지 스레드" });
    // This button shows that replies are still missing, which is the state the next message is
    // written in.
    await thread.getByRole("button", { name: "답글 더 보기" }).waitFor();
    await thread.getByRole("textbox").fill("저도요");
    await thread.getByRole("textbox").press("Enter");
    // The selector takes only articles that follow the button among the same siblings, so the new
    // reply must stand below the gap.
    await thread.locator(".thread-load-more ~ article", { hasText: "저도요" }).waitFor();
  },
);

journey("messages marked as unread stay so until the reader comes to the latest one", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  const marked = page.getByRole("article").filter({ hasText: "점심 비빔밥" });
  await actOn(marked, "더보기");
  await page.getByRole("menuitem", { name: "여기서부터 안 읽음 표시" }).click();
  const divider = page.getByText("여기서부터 읽지 않음");
  await divider.waitFor();

  // The mark has to outlast the page, so it is looked for again after a reload.
  await page.reload();
  await divider.waitFor();
  await marked.hover();
  await page.mouse.wheel(0, -600);
  // A picture that is still loading can put the latest message further down.
  const scrollDown = async () => {
    await page.mouse.wheel(0, 1200);
    return divider.count();
  };
  // Each round scrolls further before it counts, until the latest message is reached and the
  // divider goes.
  await expect.poll(scrollDown).toBe(0);

  // Whoever comes back and sees all of it is at its end already.
  await actOn(page.getByRole("article").filter({ hasText: "rc.3 확인" }), "더보기");
  await page.getByRole("menuitem", { name: "여기서부터 안 읽음 표시" }).click();
  await page.getByRole("button", { name: "디자인", exact: true }).click();
  // The name carries the unread count: marking from the last message on leaves one. The wait for
  // the bare name below shows that opening the channel has cleared it.
  await page.getByRole("button", { name: "전체 1", exact: true }).click();
  await page.getByRole("button", { name: "전체", exact: true }).waitFor();
  expect(await divider.count()).toBe(0);
});

journey(
  "what the phone has marked as unread stays so on the laptop, whatever has come since",
  async ({ open, server }) => {
    const laptop = await open("김서연", "/channels/general", { standIn: "page-sight" });
    await laptop.getByRole("article").filter({ hasText: "rc.3 확인" }).click();
    // The laptop is left before the phone marks anything, so it lies open at the latest message
    // with nobody in front of it.
    await laptop.evaluate("pageSight.leave()");
    const mobile = await open("김서연", "/channels/general");
    await actOn(mobile.getByRole("article").filter({ hasText: "점심 비빔밥" }), "더보기");
    await mobile.getByRole("menuitem", { name: "여기서부터 안 읽음 표시" }).click();
    await mobile.getByText("여기서부터 읽지 않음").waitFor();
    // With the phone closed, only the laptop is left to react to what comes next.
    await mobile.close();

    const text = "회의실 바뀌었어요";
    server.switches.act({ person: "박민준", does: "write", conversation: "general", text });
    await laptop.getByRole("article").filter({ hasText: text }).waitFor();
    await laptop.evaluate("pageSight.comeBack()");
    // The laptop still shows the end of the list, but coming back to it must not wipe out the mark
    // set on the phone.
    await laptop.getByText("여기서부터 읽지 않음").waitFor();
  },
);

journey("only what was on the screen counts as read", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  // Asks the server instead of the page, so the number tells what has really been recorded as
  // read.
  const unread = async () => {
    const { channels } = await (await page.request.get("/api/v1/bootstrap")).json();
    return channels.find(({ id }: { id: string }) => id === "general").unreadCount;
  };
  const write = (text: string) =>
    server.switches.act({ person: "이하은", does: "write", conversation: "general", text });
  await page.getByRole("article").filter({ hasText: "rc.3 확인" }).hover();
  await expect.poll(unread).toBe(0);
  // The latest messages are now below the edge, so a new one arrives unseen and must count as 1.
  await page.mouse.wheel(0, -900);
  await page.getByRole("article").filter({ hasText: "점심 비빔밥" }).hover();
  write("아무도 못 본 말");
  await expect.poll(unread).toBe(1);
  const scrollDown = async () => {
    await page.mouse.wheel(0, 1200);
    return unread();
  };
  await expect.poll(scrollDown).toBe(0);

  await page.context().setOffline(true);
  await page.getByRole("status").filter({ hasText: "재연결 중" }).waitFor();
  write("터널에서 놓친 말");
  // The request that would fetch the missed message is held, and `release` lets it go. The wait
  // for it is set up before the connection returns, as it could go out at once.
  const release = server.switches.hold({ path: "/api/v1/channels/general/messages" });
  const asked = page.waitForRequest("**/channels/general/messages**");
  await page.context().setOffline(false);
  await asked;
  // This one arrives live while the one before it is still missing. Though it is on the screen, it
  // must not make the missed one count as read.
  write("그다음 말");
  await page.getByRole("article").filter({ hasText: "그다음 말" }).waitFor();
  await page.getByRole("button", { name: "디자인", exact: true }).click();
  // Both messages are still unread, hence the 2. Only after `release`, when the missed one is
  // shown too, may the count fall to 0.
  await page.getByRole("button", { name: "전체 2", exact: true }).click();
  release();
  await page.getByRole("article").filter({ hasText: "터널에서 놓친 말" }).waitFor();
  await expect.poll(unread).toBe(0);

  // In so narrow a window the channel's details cover the conversation. What arrives behind them
  // stays unread until Escape uncovers it.
  await page.setViewportSize({ width: 390, height: 844 });
  await page.keyboard.press("Control+.");
  await page.getByRole("complementary", { name: "채널 정보" }).waitFor();
  write("정보 뒤에 온 말");
  await expect.poll(unread).toBe(1);
  await page.keyboard.press("Escape");
  await expect.poll(unread).toBe(0);

  // A dialog over the conversation has the same effect as the panel before.
  await page.keyboard.press("Control+/");
  await page.getByRole("dialog", { name: "키보드 단축키" }).waitFor();
  write("단축키 뒤에 온 말");
  await expect.poll(unread).toBe(1);
  await page.keyboard.press("Escape");
  await expect.poll(unread).toBe(0);

  // From the mailbox the settings open over a conversation that nobody has looked at.
  await page.goto("/mail");
  write("메일을 읽을 때 온 말");
  const isLoaded = page.waitForResponse("**/channels/general/messages**");
  await page.getByRole("button", { name: "메일함 연동 설정" }).click();
  // The conversation behind the settings has loaded its messages by now, so a count of 1 at the
  // end means that loading alone did not mark them as read.
  await isLoaded;
  await page.getByRole("region", { name: "메일함 연동" }).waitFor();
  await page.goBack();
  await page.getByRole("button", { name: "메일함 연동 설정" }).waitFor();
  expect(await unread()).toBe(1);
});
