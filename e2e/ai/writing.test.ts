/*
 * Drives the AI writing panel in a browser, once on a desktop and once on a phone held sideways.
 * The first journey passes one panel through a draft, its undo, follow-up wishes, a refusal and a
 * reply to a message, so each part starts from what the one before left in the panel and the
 * composer. The server's switches supply the refusals. Keys are often typed without clicking a
 * field first, so the focus is under test as well.
 */
import type { Locator } from "playwright-core";
import { expect } from "vitest";
import { actOn } from "../support/act-on";
import { journey, phone } from "../support/journey";

journey(
  "the AI rewrites a text and answers a message; what it wrote can be undone",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/design");
    const field = page.getByRole("textbox", { name: "메시지 보내기" });
    const panel = page.getByRole("region", { name: "AI 글쓰기" });
    // Nothing is clicked before the typing that follows, so the words arrive only if the panel
    // takes the focus as it opens.
    await page.getByRole("button", { name: "AI 글쓰기" }).click();
    // What is typed at once is for the AI, and for nobody else.
    await page.keyboard.type("공지 써 줘\n");
    const instruction = panel.getByRole("textbox", { name: "AI에게 직접 요청" });
    await expect.poll(() => instruction.inputValue()).toContain("공지 써 줘");
    await instruction.fill("");
    // With the instruction emptied and no draft in the composer there is nothing to write from, so
    // the button has to be off.
    await expect.poll(() => panel.getByRole("button", { name: "공지 작성" }).isDisabled()).toBe(true);
    await field.fill("시안을 내일까지 봐 주세요.");
    // Whoever ticks with Enter, as other programs let them, sends nothing half-written.
    await panel.getByRole("checkbox", { name: "현재 대화 맥락 참고" }).press("Enter");
    await panel.getByRole("button", { name: "할 일로 정리" }).press("Enter");
    await panel.getByText("- [ ] 시안을 내일까지 봐 주세요.").waitFor();
    // A key that is held a little too long does not send the draft as well.
    await page.keyboard.down("Enter");
    // A second down without an up between them reaches the page as a key repeat, which is what a
    // held key produces.
    await page.keyboard.down("Enter");
    await page.keyboard.up("Enter");
    // The first Enter puts the draft in place of the text. Had the repeat sent it, the composer
    // would be empty here.
    await expect.poll(() => field.inputValue()).toBe("- [ ] 시안을 내일까지 봐 주세요.");
    // One undo has to bring back the whole earlier text, not a part of it.
    await page.keyboard.press("Control+z");
    await expect.poll(() => field.inputValue()).toBe("시안을 내일까지 봐 주세요.");

    // What was asked for gives way to the next wish, at once and when the panel opens again.
    await page.getByRole("button", { name: "AI 글쓰기" }).click();
    // The first two wishes follow each other in an open panel, the third after closing and opening
    // it. An exact match shows that each replaced the last: "정중하게짧게" would fail.
    for (const wish of ["정중하게", "짧게", "영어로"]) {
      await page.keyboard.type(wish, { delay: 70 });
      expect(await instruction.inputValue()).toBe(wish);
      // Waiting starts before the key is pressed, so a quick answer cannot slip by.
      const drafted = page.waitForResponse(/\/ai-writing$/);
      await page.keyboard.press("Control+Enter");
      await drafted;
      await expect
        .poll(() => panel.getByRole("button", { name: "직접 요청으로 작성" }).isEnabled())
        .toBe(true);
      if (wish !== "짧게") continue;
      await panel.getByRole("button", { name: "닫기" }).click();
      await page.getByRole("button", { name: "AI 글쓰기" }).click();
    }
    await instruction.fill("");
    await panel.getByRole("button", { name: "닫기" }).click();

    // Whoever looks at the conversation meanwhile is told on their return.
    const path = "/api/v1/conversations/*/ai-writing";
    // The answer is held until refuse() is called, which leaves time to close the panel while the
    // request is still open.
    const refuse = server.switches.hold({ path, status: 429 });
    const refused = page.waitForResponse((response) => response.status() === 429);
    await page.getByRole("button", { name: "AI 글쓰기" }).click();
    await panel.getByRole("button", { name: "더 공손하게" }).click();
    await panel.getByRole("button", { name: "닫기" }).click();
    refuse();
    await refused;
    await page.getByRole("button", { name: "AI 글쓰기" }).click();
    await panel.getByText("AI 요청이 많습니다. 잠시 후 다시 시도해 주세요.").waitFor();
    await panel.getByRole("button", { name: "닫기" }).click();

    const message = page.getByRole("article").filter({ hasText: "밝은 테마 최종본입니다." });
    await actOn(message, "더보기");
    await page.getByRole("menuitem", { name: "AI 답변 작성" }).click();
    // How it is to be is for the AI, too, and for nobody in the thread.
    await page.keyboard.type("short\n");
    // Enter adds a line to the instruction here. The text stays as typed and is not submitted.
    await expect.poll(() => instruction.inputValue()).toBe("short\n");
    await panel.getByRole("button", { name: "참조 메시지에 답변 작성" }).click();
    await panel.getByText("내용 확인했습니다").waitFor();
    await panel.getByRole("button", { name: "커서 위치에 삽입" }).click();
    const thread = page.getByRole("complementary", { name: "스레드" });
    // The reply belongs in the composer of the thread, not in that of the channel.
    await expect.poll(() => thread.getByRole("textbox").inputValue()).toContain("내용 확인했습니다");
  },
);

journey("on a phone held sideways a draft shows with what can be done with it", async ({ open, server }) => {
  const sideways = { ...phone, viewport: { width: 844, height: 390 } };
  const page = await open("김서연", "/channels/design", sideways);
  const panel = page.getByRole("region", { name: "AI 글쓰기" });
  await page.getByText("밝은 테마 최종본입니다.").tap();
  await page.getByRole("button", { name: "더보기", exact: true }).tap();
  await page.getByRole("menuitem", { name: "AI 답변 작성" }).tap();
  // Gives the bottom edge of a part, so y 300 and height 40 make 340. A part without a box gives
  // NaN, which fails every comparison below instead of passing unnoticed.
  const findEnd = async (part: Locator) => {
    const { y, height } = (await part.boundingBox()) ?? { y: Number.NaN, height: 0 };
    return y + height;
  };
  const write = panel.getByRole("button", { name: "참조 메시지에 답변 작성" });
  // Only the first tap meets the refusal. The second tap gets a draft without anything being
  // reset.
  server.switches.disturb({ path: "/api/v1/conversations/*/ai-writing", status: 429 });
  await write.tap();
  expect(await findEnd(panel.getByRole("alert"))).toBeLessThanOrEqual(await findEnd(panel));
  await write.tap();
  const apply = panel.getByRole("button", { name: "작성창에 적용" });
  await apply.waitFor();
  expect(await findEnd(apply)).toBeLessThanOrEqual(await findEnd(panel));
  await panel.getByRole("button", { name: "닫기" }).tap();
  await expect.poll(() => panel.count()).toBe(0);
});
