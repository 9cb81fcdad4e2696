/*
 * Drives the workspace by keyboard and checks where the address, the typed text and the focus end
 * up. Most steps are confirmed by polling something visible before the next key is pressed, since
 * a key sent too early would go to the screen before. Where a colleague has to act, the local
 * server does it directly, without a second browser. The later parts of each journey build on the
 * state that the earlier ones leave.
 */
import { expect } from "vitest";
import { conversationsIn } from "../../local-server/conversation/conversation";
import { actOn } from "../support/act-on";
import { startInputMethod } from "../support/input-method";
import { journey } from "../support/journey";
import { pathOf } from "../support/path-of";
import { seeMessages } from "../support/see-messages";

journey("the keyboard leads through the conversations, and Escape back to them", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await page.getByRole("article").filter({ hasText: "rc.3 확인" }).click();
  const path = () => pathOf(page);

  // The set starts with the first conversation and gains one for each of three steps, so a size of
  // 4 means that no step led back to one already seen.
  const visited = new Set([await path()]);
  for (let step = 0; step < 3; step++) {
    const before = await path();
    await page.keyboard.press("Alt+ArrowDown");
    // The next press must wait for the new address, or `before` would be read from the
    // conversation that is being left.
    await expect.poll(path).not.toBe(before);
    await seeMessages(page);
    visited.add(await path());
  }
  expect(visited.size).toBe(4);

  const conversation = await path();
  await page.keyboard.press("Control+Shift+L");
  await page.keyboard.type("여기서 바로 씁니다");
  // The keys that led on above are expected to leave the conversation alone once something has
  // been typed in its composer.
  await page.keyboard.press("Alt+ArrowDown");
  await expect.poll(() => path()).toBe(conversation);

  await page.keyboard.press("Control+Shift+A");
  await expect.poll(() => path()).toBe("/profile");
  await page.keyboard.press("Escape");
  await expect.poll(() => path()).toBe(conversation);
  await expect.poll(() => page.locator("#message-input").inputValue()).toBe("여기서 바로 씁니다");
});

journey(
  "a key that is held a little too long does no more than it was pressed for",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/design");
    const composer = page.locator("#message-input");
    await composer.fill("시안은 아직");
    await page.keyboard.press("Control+k");
    await page.keyboard.type("제품 기획");
    await page.getByRole("option", { selected: true }).getByText("제품 기획").waitFor();
    await page.keyboard.press("Enter");
    // The draft belongs to the first conversation, so an empty composer shows that the other one
    // has come.
    await expect.poll(() => composer.inputValue()).toBe("");
    await page.keyboard.press("Control+k");
    await page.keyboard.type("디자인");
    await page.getByRole("option", { selected: true }).getByText("디자인").waitFor();
    // The key stays down while the conversation changes. Playwright reports a further `down`
    // without an `up` as a repeat, which is how the held key reaches the composer that has just
    // come.
    await page.keyboard.down("Enter");
    await expect.poll(() => composer.inputValue()).toBe("시안은 아직");
    // It repeats in the field that has come.
    await page.keyboard.down("Enter");
    await page.keyboard.up("Enter");
    // Had the repeated Enter counted as a press, the draft would have been sent and the field
    // would be empty.
    expect(await composer.inputValue()).toBe("시안은 아직");
    await page.keyboard.press("Enter");
    // A fresh press does send. The server's own data is asked, as the page could show a message
    // before it has arrived there.
    await expect
      .poll(() => conversationsIn(server.company).get("design")?.messages.at(-1)?.text)
      .toBe("시안은 아직");

    const info = page.locator(".side-panel");
    await page.keyboard.down("Control");
    // The first of the four is a press and the other three are repeats. If each switched the
    // panel, an even number would leave it closed; taken once, it is open.
    for (let times = 0; times < 4; times++) await page.keyboard.down(".");
    await page.keyboard.up(".");
    await page.keyboard.up("Control");
    await info.waitFor();
    const { compose, pressWithControl } = await startInputMethod(page);
    await composer.focus();
    await compose("네");
    // The same press is reported twice, first as the input method's and then as the key. The panel
    // is open, so acting on one report closes it, while acting on both would open it again.
    await pressWithControl(".", "Period");
    await info.waitFor({ state: "detached" });
  },
);

journey("neither Escape, a shortcut nor Back takes away what was typed without asking", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await seeMessages(page);
  await page.keyboard.press("Control+Shift+A");
  // This is a queue of replies to the questions that are expected: each question takes one, and
  // what is left tells how many were asked. A question beyond them finds the queue empty and is
  // refused.
  const answers: boolean[] = [];
  page.on("dialog", (question) => {
    expect(question.message()).toBe("저장되지 않은 변경 사항을 버릴까요?");
    return answers.shift() ? question.accept() : question.dismiss();
  });
  const settings = page.getByRole("dialog", { name: "마이 페이지" });
  const title = settings.getByLabel("직책");
  await title.fill("제품 총괄");
  // The refusals are for Escape, the shortcut and Back, in that order; the last reply lets the
  // second Escape close the dialog.
  answers.push(false, false, false, true);
  await title.press("Escape");
  await title.press("Control+Shift+K");
  // This only starts the step back and does not wait for a navigation, which the refused question
  // is going to prevent.
  await page.evaluate(() => history.back());
  // One reply left of four means that all three ways out have asked. Only then can the address and
  // the field be judged.
  await expect.poll(() => answers.length).toBe(1);
  await expect.poll(() => pathOf(page)).toBe("/profile");
  await expect.poll(() => title.inputValue()).toBe("제품 총괄");
  await title.press("Escape");
  await settings.waitFor({ state: "detached" });

  await page.getByRole("button", { name: "채널 정보" }).click();
  const panel = page.locator(".side-panel");
  await panel.getByRole("button", { name: "회사 모두가 함께 보는 채널" }).click();
  await panel.getByRole("textbox").fill("모두가 보는 소식");
  answers.push(false);
  // Opening another panel would replace the one with the unsaved text, so this has to ask as well.
  await page.locator("#global-header").getByRole("button", { name: "나중에 보기" }).click();
  await expect.poll(() => answers.length).toBe(0);
  answers.push(true);
  await page.keyboard.press("Escape");
  await panel.waitFor({ state: "detached" });
  expect(answers).toEqual([]);

  const composer = page.locator("#message-input");
  // In the empty composer this key takes up an earlier message for editing, as the button for
  // cancelling the edit shows further down.
  await composer.press("ArrowUp");
  await composer.fill("고쳐 쓰던 글");
  answers.push(false);
  await composer.press("Escape");
  // Both values are compared together: the question was asked, and refusing it left the text in
  // place.
  expect([answers.length, await composer.inputValue()]).toEqual([0, "고쳐 쓰던 글"]);
  await page.getByRole("button", { name: "수정 취소" }).click();

  // What stands in a composer is kept without anybody's doing.
  const message = page.getByRole("article").filter({ hasText: "rc.3 확인" });
  await actOn(message, "답글");
  await page.locator("#thread-message-input").fill("쓰다 만 답글");
  // No reply is queued here, so a question would be refused and the panel would stay. That it goes
  // away shows that nothing was asked.
  await page.keyboard.press("Escape");
  await panel.waitFor({ state: "detached" });
});

journey("a dialog that only tells something is read to its end by keyboard", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await page.getByRole("article").first().waitFor();
  // The low window makes the text longer than its dialog; otherwise there would be nothing to
  // scroll.
  await page.setViewportSize({ width: 1280, height: 500 });
  await page.keyboard.press("Control+/");
  const dialog = page.getByRole("dialog", { name: "키보드 단축키" });
  // Tab has to lead from the button into the text itself, or End would have nothing to scroll.
  await dialog.getByRole("button", { name: "닫기" }).press("Tab");
  await page.keyboard.press("End");
  const read = () => dialog.locator(".dialog-body").evaluate(({ scrollTop }) => scrollTop);
  await expect.poll(read).toBeGreaterThan(0);
  // The next Tab comes round to the button again, so the focus stays within the dialog.
  await page.keyboard.press("Tab");
  await dialog.getByRole("button", { name: "닫기" }).and(page.locator(":focus")).waitFor();
});

journey("the focus goes with what is opened, and on when something has gone", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await page.getByRole("article").first().waitFor();
  // A locator is resolved anew at each use, so this one follows the focus wherever it goes.
  const focused = page.locator(":focus");
  const info = page.getByRole("button", { name: "채널 정보", exact: true });
  await info.press("Enter");
  const panel = page.getByRole("complementary", { name: "채널 정보" });
  // The panel itself must have the focus, not something inside it.
  await panel.locator(":scope:focus").waitFor();
  await page.keyboard.press("Escape");
  await panel.waitFor({ state: "detached" });
  await expect.poll(() => focused.getAttribute("aria-label")).toBe("채널 정보");

  await page.getByRole("button", { name: "고정된 메시지" }).press("Enter");
  const pins = page.getByRole("complementary", { name: "고정된 메시지" });
  const unpin = pins.getByRole("button", { name: /고정 해제/ });
  // This takes away the very button that has the focus. The browser alone would let the focus fall
  // to the body; the count below expects it within the panel.
  await unpin.first().press("Enter");
  await pins.getByText("고정된 메시지가 없습니다.").waitFor();
  await expect.poll(() => pins.locator(":focus").count()).toBe(1);
  await page.keyboard.press("Escape");

  const composer = page.locator("#message-input");
  await composer.fill("금방 지울 말");
  await composer.press("Enter");
  const message = page.getByRole("article").filter({ hasText: "금방 지울 말" });
  await message.getByRole("button", { name: "좋아요 반응" }).press("Enter");
  await message.getByRole("button", { name: /내 반응 삭제/ }).waitFor();
  // End moves from the reaction to the last button of the same message, whose menu Enter then
  // opens.
  await page.keyboard.press("End");
  await page.keyboard.press("Enter");
  await page.getByRole("menu", { name: "더보기" }).waitFor();
  await page.keyboard.press("Escape");
  await page.getByRole("menu", { name: "더보기" }).waitFor({ state: "detached" });
  await message.getByRole("button", { name: "더보기" }).and(focused).press("Enter");
  await page.getByRole("menuitem", { name: "메시지 삭제" }).press("Enter");
  const question = page.getByRole("dialog", { name: "메시지 삭제" });
  // The description is followed to the element it refers to, so this checks what a screen reader
  // says along with the dialog's name.
  const readOut = await question.evaluate(({ ariaDescribedByElements: texts }) => texts?.[0]?.textContent);
  expect(readOut).toContain("되돌릴 수 없습니다.");
  await question.getByRole("button", { name: "삭제" }).press("Enter");
  await message.waitFor({ state: "detached" });
  // The focused element is known by the text that labels it: here the notice left by the deleted
  // message, further down a message of the colleague.
  const nameOf = (element: Element) => element.ariaLabelledByElements?.[0]?.textContent;
  await expect.poll(() => focused.evaluate(nameOf)).toContain("삭제되었습니다");
  // So it does when a colleague deletes a message whose menu is open.
  const minjun = { person: "박민준", conversation: "general" };
  server.switches.act({ ...minjun, does: "write", text: "잘못 쓴 말" });
  const mistake = page.getByRole("article").filter({ hasText: "잘못 쓴 말" });
  await mistake.getByRole("button", { name: "더보기" }).press("Enter");
  // The focus must be inside the menu before the message goes, since its loss together with the
  // menu is what is tried here.
  await page.getByRole("menuitem").and(focused).waitFor();
  server.switches.act({ ...minjun, does: "delete" });
  await mistake.waitFor({ state: "detached" });
  await expect.poll(() => focused.evaluate(nameOf)).toContain("박민준");

  // What somebody is about to open moves up when a colleague writes there.
  await page.getByRole("button", { name: "사무실 이전", exact: true }).focus();
  server.switches.act({
    person: "박민준",
    does: "write",
    conversation: "office-move",
    text: "상자가 왔어요",
  });
  // The entry now ends with a count of 1, and the focus is still on it although it has changed its
  // place.
  await focused.filter({ hasText: /사무실 이전\s*1$/ }).waitFor();

  await composer.fill("나중에 쓸 말");
  await page.getByRole("button", { name: "디자인", exact: true }).press("Enter");
  await page.getByRole("button", { name: /^초안/ }).press("Enter");
  // Changing the view by keyboard must take the focus into the new region, not leave it on the
  // button in the sidebar.
  await page.getByRole("region", { name: "초안" }).and(focused).waitFor();
  await page.getByRole("button", { name: /^메일함/ }).press("Enter");
  await page.getByRole("region", { name: "메일함" }).and(focused).waitFor();
  await page.getByRole("button", { name: "메일함 연동 설정" }).press("Enter");
  await page.getByRole("dialog", { name: "설정" }).waitFor();
  await page.keyboard.press("Escape");
  await composer.and(focused).waitFor();
  await page.getByRole("button", { name: "제품 메뉴" }).press("Enter");
  await page.getByRole("menuitem", { name: /시스템 콘솔/ }).press("Enter");
  await page.getByRole("main", { name: "시스템 콘솔" }).and(focused).waitFor();
});
