import axe, { type AxeResults } from "axe-core";
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "../support/journey";

/** An address, and the buttons that lead on from there. */
type Screen = readonly [path: string, ...buttons: (string | RegExp)[]];

const wideScreens: Screen[] = [
  ["/channels/general", /개의 답글/],
  ["/channels/support", "채널 정보"],
  ["/channels/general", "검색 필터"],
  ["/channels/general", "조직도", "조직 관리"],
  ["/channels/general/settings"],
  ["/dm/new"],
  ["/notifications"],
  ["/profile"],
  ["/settings/notifications"],
];

const narrowScreens: Screen[] = [
  ["/channels/general", "채널 목록 열기"],
  ["/channels/general", "채널 메뉴"],
  ["/notifications"],
];

async function findFaults(page: Page): Promise<string[]> {
  await page.evaluate(axe.source);
  const { violations } = await page.evaluate<AxeResults>("axe.run()");
  return violations
    .filter(({ impact }) => impact === "serious" || impact === "critical")
    .flatMap(({ id, nodes }) => nodes.map(({ target }) => `${id}: ${target}`));
}

/** The serious faults of each screen, in the light and in the dark. */
async function visitAll(page: Page, screens: Screen[]) {
  const faults: Record<string, string[]> = {};
  for (const [path, ...buttons] of screens) {
    await page.goto(path);
    for (const name of buttons) await page.getByRole("button", { name }).first().click();
    await page.waitForLoadState("networkidle");
    for (const colorScheme of ["light", "dark"] as const) {
      await page.emulateMedia({ colorScheme, reducedMotion: "reduce" });
      const found = await findFaults(page);
      if (found.length > 0) faults[[path, ...buttons, colorScheme].join(" ")] = found;
    }
  }
  return faults;
}

journey("nothing keeps anybody out of the main screens", { timeout: 120_000 }, async ({ open }) => {
  expect(await visitAll(await open("김서연"), wideScreens)).toEqual({});
  const phone = { viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true };
  expect(await visitAll(await open("김서연", "/", phone), narrowScreens)).toEqual({});
});
