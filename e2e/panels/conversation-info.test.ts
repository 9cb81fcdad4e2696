/*
 * Tests the panel beside a conversation: pinned messages, files, links, members, the editing of a
 * channel's purpose, and the channel menu with archiving and leaving. Each journey opens a
 * conversation as a named person and then changes things from elsewhere, through the server's
 * switches, direct requests or a colleague's page, to see whether the panel follows. Failures are
 * set up before the click that meets them, and listeners before the action that triggers them.
 * Several checks read a state just once, so they come after a wait which proves that the view is
 * drawn.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";
import { pathOf } from "../support/path-of";

const panel = (page: Page) => page.locator(".side-panel");
const back = (page: Page) => panel(page).getByRole("button", { name: "채널 정보로 돌아가기" }).click();

journey("a pinned message stays until it is really unpinned", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  // The count is part of the name, so this button stands for one pinned message: it must remain
  // after the refused removal and vanish after the real one.
  const pin = page.getByRole("button", { name: "고정된 메시지 1" });
  await pin.click();
  const message = panel(page).getByRole("article").filter({ hasText: "출시 전 점검표" });
  const unpin = message.getByRole("button", { name: "고정 해제" });

  // Without `times` the failure is used up by one request, so the second click on the same button
  // gets through.
  server.switches.disturb({ path: "/api/v1/channels/general/pins/*", method: "DELETE", status: 503 });
  await unpin.click();
  await page.getByText("메시지 고정 상태를 변경하지 못했습니다.").waitFor();
  await pin.waitFor();

  await unpin.click();
  await message.waitFor({ state: "detached" });
  await panel(page).getByText("고정된 메시지가 없습니다.").waitFor();
  await pin.waitFor({ state: "detached" });

  // A message pinned while the list shows joins it.
  const other = page.getByRole("article").filter({ hasText: "점심 비빔밥 드실 분?" });
  await other.hover();
  await other.getByRole("button", { name: "더보기" }).click();
  await page.getByRole("menuitem", { name: "고정", exact: false }).click();
  // Bound to the panel because the same text now stands in the conversation too, and `other` would
  // match both.
  await panel(page).getByRole("article").filter({ hasText: "점심 비빔밥 드실 분?" }).waitFor();
});

journey("what a conversation has shared is found in its panel", async ({ open, server }) => {
  const page = await open("김서연", "/channels/support");
  await page.getByRole("button", { name: "채널 정보" }).click();
  const show = (name: string) => panel(page).getByRole("menuitem", { name }).click();
  // The entry that was pressed has gone, and so has the way back: the keys go on in the panel.
  await panel(page).getByRole("menuitem", { name: "멤버" }).press("Enter");
  // When a focused element is removed the browser moves the focus to the body, where the next key
  // would be lost; some element within the panel must have it instead.
  await panel(page).locator(":focus").waitFor();
  await panel(page).getByRole("button", { name: "채널 정보로 돌아가기" }).press("Enter");
  await panel(page).locator(":focus").waitFor();
  // The header's buttons lead into it as they do where none is open.
  const isInPanel = () => page.evaluate(() => document.activeElement?.matches(".side-panel"));
  await page.getByRole("button", { name: "파일", exact: true }).click();
  // `isInPanel` asks whether the panel element itself has the focus, whereas the `:focus` locators
  // above look for something inside it.
  await expect.poll(isInPanel).toBe(true);
  await back(page);

  server.switches.disturb({ path: "/api/v1/channels/support/files", status: 503 });
  await show("파일");
  await panel(page).getByRole("alert").getByText("파일 목록을 불러오지 못했습니다.").waitFor();
  await back(page);
  await show("파일");
  const summary = panel(page).getByText("자주 묻는 질문 네 가지와 답변입니다.");
  const withSummaries = panel(page).getByRole("checkbox", { name: "요약 함께 보기" });
  await withSummaries.waitFor();
  // The counts do not wait, so the checkbox is awaited first. They show that the earlier error is
  // gone and that summaries are hidden until asked for.
  expect([await panel(page).getByRole("alert").count(), await summary.count()]).toEqual([0, 0]);
  await withSummaries.check();
  await page.reload();
  // Nothing is ticked again after the reload, so the choice itself must have been kept.
  await summary.waitFor();
  // The blocked file must not be offered as a button. The visible summary shows that the files are
  // listed, so 0 does not come from an empty panel.
  expect(
    await panel(page)
      .getByRole("button", { name: /접속-기록-4.*악성 파일로 차단됨/ })
      .count(),
  ).toBe(0);
  await panel(page)
    .getByRole("button", { name: /접속-기록-3/ })
    .click();
  await page.getByRole("dialog", { name: "접속-기록-3.txt" }).waitFor();
  await page.keyboard.press("Escape");

  const author = { id: "u", displayName: "외부인", kind: "human" };
  const link = { messageId: "m", author, createdAt: "2026-03-02T00:00:00.000Z" };
  // One message carries two addresses: an encoded one, to see it shown readably, and one with a
  // script scheme, which must not become a link.
  const urls = ["https://wiki.haeon.example/%EC%95%88%EB%82%B4", "javascript:alert(1)"];
  // The browser gets this answer in place of the server's, so the list can hold addresses which
  // nobody has to write in a message first.
  await page.route("**/channels/support/links", (route) =>
    route.fulfill({ json: { links: [{ ...link, urls }], nextCursor: null } }),
  );
  await back(page);
  await show("링크");
  await panel(page).getByText("javascript:alert(1)").waitFor();
  const targets = await panel(page).getByRole("link").allInnerTexts();
  // The array has one entry, so a second link would fail the comparison. `%EC%95%88%EB%82%B4` is
  // the UTF-8 encoding of `안내`, which is what the reader sees.
  expect(targets).toEqual([expect.stringContaining("https://wiki.haeon.example/안내")]);
});

journey(
  "the panel beside a conversation tells what has come since it was opened",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/design");
    await page.getByRole("button", { name: "채널 정보" }).click();
    const entry = (name: RegExp) => panel(page).getByRole("menuitem", { name });
    const haeun = { person: "이하은", conversation: "design" };
    // Waiting for a count makes sure that the panel has its first numbers before the message is
    // written, so the `1` at the links has to arrive while it is open.
    await entry(/^미디어 \d/).waitFor();
    server.switches.act({ ...haeun, does: "write", text: "시안입니다 https://wiki.haeon.example/first" });
    await entry(/^링크 1$/).click();
    await panel(page).getByRole("link", { name: /first/ }).waitFor();
    server.switches.act({ ...haeun, does: "write", text: "하나 더 https://wiki.haeon.example/second" });
    await panel(page)
      .getByRole("link", { name: /second/ })
      .waitFor();
    // No message is named here; the journey relies on the person's latest one being deleted,
    // `second` here and `page-25` below.
    server.switches.act({ ...haeun, does: "delete" });
    await panel(page)
      .getByRole("link", { name: /second/ })
      .waitFor({ state: "detached" });

    // Also for whoever has gone further back in it.
    for (let count = 1; count <= 25; count++)
      server.switches.act({ ...haeun, does: "write", text: `https://wiki.haeon.example/page-${count}` });
    // With `first` there are now 26 links, more than the list shows at once, so the oldest comes
    // into view only after `더 보기`.
    const link = (name: RegExp) => panel(page).getByRole("link", { name });
    await link(/page-25/).waitFor();
    await panel(page).getByRole("button", { name: "더 보기" }).click();
    await link(/first/).waitFor();
    server.switches.act({ ...haeun, does: "delete" });
    await link(/page-25/).waitFor({ state: "detached" });
    // The older links must still be there after the deletion: an update that started over with the
    // newest ones would have dropped `first`.
    await link(/first/).waitFor();

    await page.getByRole("button", { name: /^구성원 \d/ }).click();
    await panel(page).getByRole("button", { name: "박민준" }).waitFor();
    // Joins by a direct request in the colleague's own session, so the open member list has to
    // learn of it by itself.
    const joined = await (await open("윤시우")).request.post("/api/v1/channels/design/join");
    expect(joined.ok()).toBe(true);
    await panel(page).getByRole("button", { name: "윤시우" }).waitFor();
  },
);

journey("what is written in the panel goes only with its writer's consent", async ({ open }) => {
  const page = await open("김서연", "/channels/product");
  await page.getByRole("button", { name: "채널 정보" }).click();
  await panel(page).getByRole("button", { name: "무엇을 왜 만드는지 정합니다" }).click();
  // Whoever has typed nothing takes back nothing of what another manager has written.
  const told = page.waitForResponse("**/api/v1/bootstrap");
  await page.request.patch("/api/v1/channels/product", { data: { purpose: "다음 분기 계획" } });
  // The page has asked for its data anew by now, while the field is still open with nothing typed
  // in it.
  await told;
  await panel(page).getByRole("button", { name: "저장" }).click();
  // The button carries the other manager's text, which shows that saving the untouched field did
  // not write the old purpose back.
  await panel(page).getByRole("button", { name: "다음 분기 계획" }).click();
  const purpose = panel(page).getByRole("textbox", { name: "채널 목적" });
  await purpose.fill("새해 로드맵");
  // Dismissing the question means staying, so the draft must still be in its field and the
  // header's field must not replace it.
  page.once("dialog", (question) => void question.dismiss());
  await panel(page).getByRole("button", { name: "채널 헤더 추가" }).click();
  await expect.poll(() => purpose.inputValue()).toBe("새해 로드맵");

  // It waits behind another view of the panel, too.
  await panel(page).getByRole("menuitem", { name: /^멤버/ }).click();
  page.once("dialog", (question) => void question.dismiss());
  // `exact` keeps this from matching `채널 정보로 돌아가기`, which begins with the same words.
  await page.getByRole("button", { name: "채널 정보", exact: true }).click();
  await back(page);
  expect(await purpose.inputValue()).toBe("새해 로드맵");
  // One character more than the limit: the field has to keep all 251 and show the excess in its
  // counter, not cut the text.
  await purpose.fill("가".repeat(251));
  await panel(page).getByText("251 / 250").waitFor();

  // Whoever looks at another conversation, however they get there, finds it in its channel, and types for nobody else.
  await purpose.fill("새해 로드맵");
  const message = page.getByRole("textbox", { name: "메시지 보내기" });
  const channels = page.getByRole("complementary", { name: "채널 목록" });
  await channels.getByRole("button", { name: "디자인" }).click();
  await purpose.waitFor({ state: "detached" });
  await page.reload();
  await message.waitFor();
  await page.goBack();
  await purpose.waitFor();
  // Typed without a click, to see where the focus is: the restored draft must not catch the
  // letter, the message box must.
  await page.keyboard.type("네", { delay: 70 });
  expect([await purpose.inputValue(), await message.inputValue()]).toEqual(["새해 로드맵", "네"]);
  await page.goForward();
  await purpose.waitFor({ state: "detached" });
  await page.goBack();
  await panel(page).getByRole("button", { name: "저장" }).click();
  await panel(page).getByRole("button", { name: "새해 로드맵" }).waitFor();
  // Forward leads to the other channel, which must not show the purpose just saved; going back
  // must show it again.
  await page.goForward();
  await panel(page).getByRole("button", { name: "새해 로드맵" }).waitFor({ state: "detached" });
  await page.goBack();
  await panel(page).getByRole("button", { name: "새해 로드맵" }).waitFor();
});

journey("a channel is archived for everybody, and left by one", async ({ open }) => {
  const page = await open("김서연", "/channels/office-move");
  const menu = async (name: string) => {
    await page.getByRole("button", { name: /채널 메뉴/ }).click();
    await page.getByRole("menuitem", { name }).click();
  };
  const path = () => pathOf(page);

  await menu("채널 이름 변경");
  await page.keyboard.press("Escape");
  // Closing with Escape has to give the focus back to the button that opened the menu, so that the
  // keyboard can go on from there.
  expect(await page.getByRole("button", { name: /채널 메뉴/ }).evaluate((it) => it.matches(":focus"))).toBe(
    true,
  );

  await menu("채널 보관");
  const question = page.getByRole("dialog", { name: "채널 보관" });
  // The menu entry, the dialog and its button share one name, so the button is looked for inside
  // the dialog.
  await question.getByRole("button", { name: "채널 보관" }).click();
  await question.waitFor({ state: "detached" });
  const colleague = await open("박민준", "/channels/office-move");
  await colleague.getByRole("status").getByText("보관된 채널").waitFor();
  expect(await colleague.locator("#message-input").count()).toBe(0);

  await menu("채널 보관 해제");
  await page.getByRole("dialog").getByRole("button", { name: "채널 보관 해제" }).click();
  await page.locator("#message-input").waitFor();

  // Leaving asks through the browser's own question, unlike archiving, which has a dialog in the
  // page; the listener must exist before the click.
  page.once("dialog", (box) => void box.accept());
  await menu("채널 나가기");
  // Where the page goes after leaving is left open; it only has to be somewhere else.
  await expect.poll(path).not.toBe("/channels/office-move");
  const sidebar = page.getByRole("complementary", { name: "채널 목록" });
  await sidebar.getByRole("button", { name: "사무실 이전" }).waitFor({ state: "detached" });
});
