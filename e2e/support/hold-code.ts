import type { Page } from "playwright-core";

/**
 * Keeps a file of the client from the page, as a slow line would, until the returned function is called. The page must have
 * no service worker, which may hold the file already.
 */
export async function holdCode(page: Page, name: string): Promise<() => void> {
  let bring = () => {};
  const wanted = new Promise<void>((resolve) => {
    bring = resolve;
  });
  await page.route(`**/assets/${name}-*.js`, async (route) => {
    await wanted;
    await route.continue();
  });
  return bring;
}
