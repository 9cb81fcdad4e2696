/*
 * Checks how a person moves between teams: reordering them with the keyboard, going back through
 * the history, writing in two tabs, typing while a switch is under way, and joining by invitation.
 * The locators take the page as a parameter because some journeys work with two pages at once. A
 * press on a team button returns before that team has come, so the journeys then wait for a sign
 * of the opened team, such as its welcome text or heading. Where timing matters, the server holds
 * the switch until the test lets it go.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey, phone } from "../support/journey";
import { loseAnswer } from "../support/lose-answer";
import { pathOf } from "../support/path-of";

const rail = (page: Page) => page.getByRole("navigation", { name: "팀 전환" });
/**
 * A name given as a string matches part of the label, so whatever else the label says does not
 * matter.
 */
const team = (page: Page, name: string) => rail(page).getByRole("button", { name });
const dialog = (page: Page) => page.getByRole("dialog", { name: "팀 초대" });

/**
 * Reads the labels in page order and cuts each at the first " · ", so "A · B" counts as "A" and a
 * change in the rest does not look like a new order. A button without a label gives undefined.
 */
const order = (page: Page) =>
  rail(page)
    .getByRole("button")
    .evaluateAll((buttons) => buttons.map((button) => button.ariaLabel?.split(" · ")[0]));

async function openInvitations(page: Page): Promise<void> {
  await page.getByRole("button", { name: /^추가/ }).click();
  await page.getByRole("menuitem", { name: /^사용자 초대/ }).click();
  await dialog(page).waitFor();
}

journey("a person's teams stand in their own order, a press away", async ({ open }) => {
  const page = await open("김서연", "/channels/general");
  await team(page, "Haeon Global").focus();
  const [first, second, ...others] = await order(page);
  // Starts listening before the key is pressed, since a quick answer would otherwise be missed and
  // the wait would time out.
  const saved = page.waitForResponse("**/teams/order");
  await page.keyboard.press("Alt+ArrowUp");
  await saved;
  await rail(page).getByText("팀 순서 변경 중").waitFor({ state: "detached" });
  // Checks the start and the result together: the focused team was second, so [A, B, C] must have
  // become [B, A, C].
  expect([second, await order(page)]).toEqual(["Haeon Global", [second, first, ...others]]);
  // The team is at the top already, so this press may change nothing but must say so. The text has
  // to be in the page, whether or not it is visible.
  await page.keyboard.press("Alt+ArrowUp");
  await rail(page).getByText("맨 위입니다.").waitFor({ state: "attached" });

  // Opens the team that was moved, which works only if it has kept the focus through the
  // reordering.
  await page.keyboard.press("Enter");
  await page.getByText("Welcome to the partners").waitFor();
  expect(await order(page)).toEqual([second, first, ...others]);
  await expect.poll(() => team(page, "Haeon Global").getAttribute("aria-current")).toBe("page");

  // Where they do not all have room, the open one is in sight.
  const height = 260;
  // The same height sets the window and is the limit below: the button's lower edge may lie at 260
  // pixels at most.
  await page.setViewportSize({ width: 1280, height });
  const last = rail(page).getByRole("button").last();
  await last.click();
  await expect.poll(() => last.getAttribute("aria-current")).toBe("page");
  // The click has scrolled the button into sight by itself. After a reload, its position shows
  // what the page does on its own.
  await page.reload();
  await team(page, "Haeon Global").waitFor();
  const bottom = () => last.evaluate((button) => button.getBoundingClientRect().bottom);
  await expect.poll(bottom).toBeLessThanOrEqual(height);
});

journey("Back leads through the teams as they were opened", async ({ open, server }) => {
  const page = await open("김서연");
  const title = page.getByRole("heading", { level: 1 });
  const first = await title.innerText();
  await team(page, "Haeon Global").click();
  await page.getByText("Welcome to the partners").waitFor();
  await team(page, "해온 연구소").click();
  await page.getByRole("heading", { level: 2, name: "해온 연구소" }).waitFor();
  // Two teams were opened after the start, so the first Back leads to the one before the last, and
  // the second to the heading noted at the start.
  await page.goBack();
  await page.getByText("Welcome to the partners").waitFor();
  await page.goBack();
  await expect.poll(() => title.innerText()).toBe(first);

  // Whoever writes on before the other team has come stays, and so does the address.
  const address = await pathOf(page);
  const release = server.switches.hold({ path: "/api/v1/teams/*/switch", method: "POST" });
  await page.goForward();
  // The address moves on while the switch is held. Waiting for that makes sure that the typing
  // falls between the new address and the new team.
  await expect.poll(() => pathOf(page)).not.toBe(address);
  await page.getByRole("textbox", { name: "메시지 보내기" }).click();
  await page.keyboard.type("잠깐만요");
  release();
  await expect.poll(() => pathOf(page)).toBe(address);
  expect(await page.getByRole("textbox", { name: "메시지 보내기" }).inputValue()).toBe("잠깐만요");
});

journey(
  "two tabs of one person write into their own teams, whichever the session was in",
  async ({ open }) => {
    const first = await open("김서연", "/channels/general");
    // A page in the same context shares its cookies, so both tabs belong to one session.
    const second = await first.context().newPage();
    await second.goto("/");
    await team(second, "Haeon Global").click();
    await second.getByText("Welcome to the partners").waitFor();

    const write = async (page: Page, text: string) => {
      await page.getByRole("textbox", { name: "메시지 보내기" }).fill(text);
      await page.keyboard.press("Enter");
      await page.getByRole("article").filter({ hasText: text }).waitFor();
      // The article appears while the message may still be on its way. This wait ends when nothing
      // is being sent, so that the next tab writes after it.
      await page.getByRole("article", { name: "전송 중인 메시지" }).waitFor({ state: "detached" });
    };
    await write(first, "우리 팀에만 하는 말");
    await write(second, "For our partners");
    // The other tab has just written into its own team, so this message shows whether the first
    // tab still reaches the team that it displays.
    await write(first, "다시 우리 팀에");
    expect(await first.getByText("For our partners").count()).toBe(0);
    expect(await first.getByRole("alert").count()).toBe(0);
  },
);

journey("what is typed while another team opens stands there, and is not sent", async ({ open, server }) => {
  const page = await open("김서연", "/channels/general");
  const message = page.getByRole("textbox", { name: "메시지 보내기" });
  await message.focus();
  const enter = server.switches.hold({ path: "/api/v1/teams/*/switch" });
  await page.keyboard.press("Control+Alt+2");
  // A line break is typed as a press of Enter, which would normally send. Here both lines must end
  // up in the field of the team that is opening.
  await page.keyboard.type("Hello partners\nHow are you?");
  enter();
  await page.getByText("Welcome to the partners").waitFor();
  await expect.poll(() => message.inputValue()).toBe("Hello partners\nHow are you?");
  await page.keyboard.press("Control+Alt+1");
  await page.getByRole("heading", { level: 2, name: "해온" }).waitFor();
  // The words belong to the other team, so the field of the first one must be empty.
  expect(await message.inputValue()).toBe("");
});

journey("on a phone the teams stand beside the list of conversations", async ({ open }) => {
  const page = await open("김서연", "/channels/general", phone);
  await page.getByRole("button", { name: "채널 목록 열기" }).tap();
  await team(page, "Haeon Global").tap();
  await page.getByText("Welcome to the partners").waitFor();
  // Once the team is open, the rail must be gone from the page along with the list.
  expect(await rail(page).count()).toBe(0);
});

journey("an invited person joins the team", async ({ open }) => {
  const [seoyeon, saebom] = await Promise.all([open("김서연", "/channels/general"), open("새봄")]);
  await openInvitations(seoyeon);
  // The typing goes to whatever has the focus, so the dialog's field must have it first.
  await dialog(seoyeon).locator("input:focus").waitFor();
  await seoyeon.keyboard.type("새봄");
  await dialog(seoyeon).getByRole("checkbox", { name: "새봄" }).check();
  // Must come before the click that sends the request to this path. The dialog is still expected
  // to report that the invitation was sent.
  await loseAnswer(seoyeon, "**/team/invitations/batch");
  await dialog(seoyeon).getByRole("button", { name: "초대 보내기 (1)" }).click();
  await dialog(seoyeon).getByText("초대를 보냈습니다.").waitFor();

  await openInvitations(saebom);
  await dialog(saebom).getByText("김서연 · 팀 구성원").waitFor();
  await loseAnswer(saebom, "**/invitations/*/accept");
  await dialog(saebom).getByRole("button", { name: "수락" }).click();
  await team(saebom, "해온").click();
  await saebom.getByRole("heading", { level: 2, name: "해온" }).waitFor();
});
