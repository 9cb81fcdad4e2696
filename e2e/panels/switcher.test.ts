/*
 * Drives the conversation switcher in a real browser: Control+k opens it, typing narrows its
 * options, and Enter or a click opens the selected one. The first journey is one long session on a
 * single page, so a step starts where the one before it left off. The second lets another person
 * write while an option is chosen. The two locators look the dialog up again whenever they are
 * used, so they stay valid while it closes, opens and changes its options.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { startInputMethod } from "../support/input-method";
import { journey } from "../support/journey";
import { pathOf } from "../support/path-of";
import { seeMessages } from "../support/see-messages";

const switcher = (page: Page) => page.getByRole("dialog", { name: "대화 찾기" });
/**
 * Goes by the selected state and not by position, so it follows the choice when the options are
 * reordered.
 */
const active = (page: Page) => switcher(page).getByRole("option", { selected: true });

journey("a few letters and Enter, or a click, lead to any conversation", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  await seeMessages(page);

  await page.keyboard.press("Control+k");
  await page.keyboard.type("권나연");
  await active(page).filter({ hasText: "선택하여 새 대화 시작" }).waitFor();
  await page.keyboard.press("Enter");
  await page.waitForURL("**/dm/*");
  await page.getByRole("heading", { level: 1, name: "권나연" }).waitFor();

  const path = await pathOf(page);
  await page.keyboard.press("Control+k");
  const { compose, finish, pressEnter } = await startInputMethod(page);
  for (const syllable of ["ㄹ", "리", "릴"]) await compose(syllable);
  // Enter still belongs to the input method while a syllable is being composed. The switcher must
  // stay open, hence the count of 1, and the path must be the one read before it was opened.
  await pressEnter();
  expect([await switcher(page).count(), await pathOf(page)]).toEqual([1, path]);
  await finish("릴");
  // Enter takes whatever is selected at that moment, so the finished syllable must have narrowed
  // the list first.
  await active(page).filter({ hasText: "릴리스" }).waitFor();
  await page.keyboard.press("Enter");
  await page.waitForURL("**/channels/release");
  expect(await switcher(page).count()).toBe(0);

  // A group in which she is has more to tell.
  await page.keyboard.press("Control+k");
  await page.keyboard.type("하은", { delay: 70 });
  await page.keyboard.press("Enter");
  await page.getByRole("heading", { level: 1, name: "이하은" }).waitFor();

  // Everybody whom one may write to takes a while to come, and is known from the last time.
  const people = server.switches.hold({ path: "/api/v1/direct-messages/candidates" });
  await page.keyboard.press("Control+k");
  await page.keyboard.type("디자", { delay: 70 });
  await page.keyboard.press("Enter");
  await page.waitForURL("**/channels/design");
  // Lets the answer go after the navigation, which shows that the choice did not depend on it.
  people();

  await page.keyboard.press("Control+k");
  const first = await active(page).innerText();
  // Up and Down must cancel out. If Up did nothing at the top of the list, Down would end on the
  // option after it and the texts would differ.
  await page.keyboard.press("ArrowUp");
  await page.keyboard.press("ArrowDown");
  await expect.poll(() => active(page).innerText()).toBe(first);
  await page.keyboard.press("Control+/");
  await page.getByRole("dialog", { name: "키보드 단축키" }).waitFor();
  await page.keyboard.press("Escape");
  // Counts any dialog, so one Escape must leave neither the shortcuts nor the switcher open.
  await expect.poll(() => page.getByRole("dialog").count()).toBe(0);

  await page.keyboard.press("Control+k");
  const release = switcher(page).getByRole("option", { name: "릴리스" });
  await release.hover();
  // Pointing at an option must already select it, before the click.
  await expect.poll(() => active(page).innerText()).toContain("릴리스");
  await release.click();
  await page.waitForURL("**/channels/release");
});

journey(
  "a message that comes between an arrow and Enter changes nobody's choice",
  async ({ open, server }) => {
    const page = await open("김서연", "/channels/general");
    await seeMessages(page);
    await page.keyboard.press("Control+k");
    const names = switcher(page).getByRole("option").locator(".switcher-option-name");
    await names.first().waitFor();
    await page.keyboard.press("ArrowDown");
    // Takes the name alone, so that a change in the option's other text does not count as another
    // choice.
    const chosen = (await active(page).locator(".switcher-option-name").textContent()) ?? "";

    server.switches.act({ person: "박민준", does: "write", conversation: "random", text: "커피 드실 분?" });
    // The new message has to bring its conversation to the top first. Without this wait the next
    // check could pass before the list has moved at all.
    await expect.poll(() => names.first().textContent()).toBe("잡담");
    await expect.poll(() => active(page).locator(".switcher-option-name").textContent()).toBe(chosen);
    await page.keyboard.press("Enter");
    await page.getByRole("heading", { level: 1, name: chosen }).waitFor();
  },
);
