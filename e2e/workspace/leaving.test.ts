import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";
import { pathOf } from "../support/path-of";

/** Answers the client's questions in their order, and tells how many are left. */
function answerQuestions(page: Page): boolean[] {
  const answers: boolean[] = [];
  page.on("dialog", (question) => (answers.shift() ? question.accept() : question.dismiss()));
  return answers;
}

/** Presses a notification of the operating system. */
const pressNotification = (page: Page, target: string) =>
  page.evaluate(
    (data) => {
      navigator.serviceWorker.dispatchEvent(new MessageEvent("message", { data }));
    },
    { type: "pellora:notification-open", target, organizationId: "" },
  );

journey("whatever leads elsewhere asks before it takes written words away", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await page.getByRole("article").first().waitFor();
  const answers = answerQuestions(page);
  const poll = page.getByRole("dialog", { name: "설문조사 만들기" });
  const question = poll.getByRole("textbox", { name: "질문" });
  await page.locator("#message-input").fill("/poll");
  await page.keyboard.press("Enter");
  await question.fill("점심은 어디서 먹을까요?");

  answers.push(false, false);
  // The page hears of these presses soon after its first conversation can be read.
  await expect
    .poll(async () => {
      if (answers.length === 2) await pressNotification(page, "/channels/frontend");
      return answers.length;
    })
    .toBe(1);
  await page.keyboard.press("Control+Alt+2");
  await expect.poll(() => answers.length).toBe(0);
  expect([await pathOf(page), await question.inputValue()]).toEqual([
    "/channels/general",
    "점심은 어디서 먹을까요?",
  ]);

  answers.push(true);
  await pressNotification(page, "/channels/frontend");
  await poll.waitFor({ state: "detached" });
  expect(await pathOf(page)).toBe("/channels/frontend");
});
