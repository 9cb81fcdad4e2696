/*
 * Walks through the workspace and the console in English and collects the client's own Korean
 * texts that still show. The keys of the two translation tables serve as the list of what to look
 * for, so a text that is missing from both goes unnoticed.
 */
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { english as consoleTexts } from "../../src/console/console-english";
import { english as chatTexts } from "../../src/workspace/chat-english";
import { journey } from "../support/journey";

const ownTexts = Object.keys({ ...chatTexts, ...consoleTexts }).filter((text) => /[가-힣]/.test(text));

/** The client's own Korean on the page; what people have written and named there is short or stands in no table. */
async function findKorean(page: Page): Promise<string[]> {
  await page.waitForLoadState("networkidle");
  const shown = await page
    .locator("body *")
    .evaluateAll((elements) =>
      elements.flatMap((element) => [
        ...["aria-label", "title", "placeholder"].map((name) => element.getAttribute(name)),
        ...Array.from(element.childNodes, (node) => node.nodeValue),
      ]),
    );
  const texts = new Set(shown.map((text) => text?.trim()));
  // Only a whole text node or attribute counts as a match, and only above three characters: "채널
  // 정보" has five and is looked for, "알림" has two and is not.
  return ownTexts.filter((text) => text.length > 3 && texts.has(text));
}

journey("whoever has chosen English reads English everywhere", async ({ open }) => {
  const page = await open("김서연", "/channels/support", { standIn: "desktop-shell" });
  // The open page need not follow this change, as each screen below is loaded anew.
  await page.request.patch("/api/v1/me", { data: { language: "en" } });
  const found: Record<string, string[]> = {};
  for (const [path, ...buttons] of [
    ["/channels/support", "Channel details"],
    ["/channels/support", "Directory", "Manage units"],
    ["/channels/support", "AI assistant"],
    ["/channels/support/settings"],
    ["/dm/new"],
    ["/notifications"],
    ["/settings/messages"],
    ["/mail"],
    ["/admin_console/environment/smtp"],
  ] as const) {
    await page.goto(path);
    for (const name of buttons) await page.getByRole("button", { name }).click();
    const korean = await findKorean(page);
    // Findings are gathered by path and buttons, so one run reports every screen.
    if (korean.length > 0) found[[path, ...buttons].join(" ")] = korean;
  }
  expect(found).toEqual({});
});
