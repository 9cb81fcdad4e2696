import type { Page } from "playwright-core";

/** Where the page is at this moment; `page.url()` hears of steps within the page a little later. */
export function pathOf(page: Page): Promise<string> {
  return page.evaluate(() => location.pathname);
}
