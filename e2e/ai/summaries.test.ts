/*
 * Checks summaries of selected messages and of files as a reader meets them. A real text selection
 * in the channel brings up the button, which opens the assistant's panel, or a panel for the
 * summary alone where asking is switched off. Failure, retry and cancelling are provoked through
 * the server's switches or the page's own buttons. The three journeys open their own pages, while
 * the steps within each depend on what the earlier ones left on the screen.
 */
import { expect } from "vitest";
import { aiSettingsOf } from "../../local-server/ai/settings";
import { journey } from "../support/journey";

journey("selected messages are summarized, with the way to each of them", async ({ open, server }) => {
  const page = await open("김서연", "/channels/design");
  const latest = page.locator("article[data-summary-selectable]", { hasText: "밝은 테마 최종본입니다." });
  const button = page.getByRole("button", { name: /^요약하기/ });
  const panel = page.getByRole("complementary", { name: "AI 도우미" });
  // Selects by script from the third-last message to the end of the last one, as a drag across
  // them would: at(-3) leaves three messages, which the panel later counts as "3개 메시지 요약".
  const select = async () => {
    await latest.scrollIntoViewIfNeeded();
    await latest.evaluate((last) => {
      const all = [...document.querySelectorAll("article[data-summary-selectable] .message-said")];
      const first = all.at(-3);
      if (first) getSelection()?.setBaseAndExtent(first, 0, last, last.childNodes.length);
    });
  };
  // Pictures that arrive meanwhile may move the text away from the pointer.
  await expect
    .poll(async () => {
      await latest.getByText("밝은 테마 최종본입니다.").click({ clickCount: 3 });
      return page.evaluate(() => String(getSelection()).trim());
    })
    .not.toBe("");
  await page.getByRole("button", { name: "요약하기 1", exact: true }).waitFor();
  await select();

  const path = "/api/v1/channels/design/local-ai/selection-summary";
  // The first request is refused, so that the panel shows the server's message and offers another
  // try, which then has to succeed.
  server.switches.disturb({ path, status: 503, message: "AI 제공자가 바쁩니다." });
  await button.click();
  const question = panel.getByRole("textbox", { name: "질문 입력" });
  // Typed at the page and not into a field: the words arrive in the question only if opening the
  // panel has put the focus there.
  await page.keyboard.type("급한 건?");
  await expect.poll(() => question.inputValue()).toBe("급한 건?");
  expect(await button.count()).toBe(0);
  await panel.getByText("3개 메시지 요약").waitFor();
  await panel.getByRole("alert").getByText("AI 제공자가 바쁩니다.").waitFor();
  await panel.getByRole("button", { name: "다시 시도" }).click();
  await panel.getByRole("heading", { name: "미해결 질문" }).waitFor();
  const finding = panel.getByRole("listitem").filter({ hasText: "밝은 테마 최종본입니다." });
  await finding.getByRole("button", { name: "원문 1" }).click();
  await page.locator(".search-target").waitFor();

  // Whoever reads it loses sight of it by no answer: that stands below.
  await question.fill("로고는?");
  await question.press("Enter");
  await panel.getByRole("article").last().getByText("로고는?").waitFor();

  // The answer is held back until the summary has been cancelled. Let go afterwards, it must not
  // leave the cancelled summary standing in the panel.
  const release = server.switches.hold({ path });
  await select();
  await button.click();
  await panel.getByRole("button", { name: "요약 취소" }).click();
  // The button has gone, and whoever types on asks something else.
  await question.and(page.locator(":focus")).waitFor();
  release();
  await panel.getByText("선택 영역 요약").waitFor({ state: "detached" });
});

journey("without an assistant to ask, a summary is all that opens", async ({ open, server }) => {
  // Changed in the server's own settings before the page opens, so that the page starts without
  // the feature.
  const asking = aiSettingsOf(server.company).features.find(
    ({ featureKey }) => featureKey === "assistant.ask",
  );
  if (asking) asking.enabled = false;
  const page = await open("김서연", "/channels/design");
  await expect
    .poll(async () => {
      // The click is repeated until the button is there, since one that comes while the page is
      // still moving may select nothing.
      await page.getByText("밝은 테마 최종본입니다.").click({ clickCount: 3 });
      return page.getByRole("button", { name: /^요약하기/ }).count();
    })
    .toBe(1);
  await page.getByRole("button", { name: /^요약하기/ }).click();
  const panel = page.getByRole("complementary", { name: "AI 요약" });
  await panel.getByRole("heading", { name: "미해결 질문" }).waitFor();
  expect(await panel.getByRole("textbox").count()).toBe(0);
  await panel.getByRole("button", { name: "요약 닫기" }).click();
  await expect.poll(() => panel.count()).toBe(0);
});

journey("the summaries of files are read, asked for again and folded away", async ({ open }) => {
  const page = await open("김서연", "/channels/support");
  const summaries = page.getByRole("region", { name: "AI 파일 요약" });
  const ready = summaries.filter({ hasText: "자주 묻는 질문 네 가지와 답변입니다." });
  await ready.getByRole("button", { name: "자세히" }).click();
  await ready.getByText("알림 안내를 첫 화면에 추가합니다.").waitFor();
  const message = page.getByRole("article").filter({ hasText: "고객사에서 받은 기록과" });
  await message.getByRole("button", { name: "보기", exact: true }).last().click();
  const preview = page.getByRole("dialog").getByRole("region", { name: "AI 파일 요약" });
  await preview.getByRole("button", { name: "요약하기" }).click();
  await preview.getByText("내용 추출 및 색인 중").waitFor();
  // Whoever has gone to the button by keyboard is still there when the summary has moved on.
  await preview.getByRole("button", { name: "취소" }).focus();
  await preview.getByText("AI 요약 생성 중").waitFor();
  // Enter goes to whatever has the focus. The summary is cancelled only if the cancel button kept
  // it while the status above changed.
  await page.keyboard.press("Enter");
  await preview.getByText("파일 요약이 취소되었습니다.").waitFor();
  await page.keyboard.press("Escape");

  await summaries.getByRole("button", { name: "다시 시도" }).click();
  const extracting = summaries.filter({ hasText: "내용 추출 및 색인 중" });
  await extracting.getByText(/예상 \d+초/).waitFor();
  await extracting.getByRole("button", { name: "취소" }).click();
  await expect.poll(() => summaries.getByText("파일 요약이 취소되었습니다.").count()).toBe(2);

  await ready.getByRole("button", { name: "AI 파일 요약 닫기" }).click();
  // Closing one summary folds the others away with it, so no region is left. After the reload they
  // have to be asked for by a button, so the folding outlasts the page.
  expect(await summaries.count()).toBe(0);
  await page.reload();
  await message.getByRole("button", { name: "AI 요약 보기" }).last().click();
  await ready.waitFor();
});
