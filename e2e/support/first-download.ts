import type { Browser, BrowserContextOptions } from "playwright-core";
import type { LocalServer } from "../../local-server/server";
import { signedIn } from "./signed-in";

/** The most kilobytes that a page may ask for, whatever else the client learns to do. English comes on top of Korean. */
export const downloadLimits = { ko: { signIn: 150, reading: 240 }, en: { signIn: 150, reading: 320 } };

/** The compressed kilobytes of all scripts and styles that a page has asked for when it first shows an element. */
export async function measureDownload(
  browser: Browser,
  shown: string,
  options: BrowserContextOptions,
): Promise<number> {
  const context = await browser.newContext(options);
  const page = await context.newPage();
  await page.addInitScript((selector) => {
    new MutationObserver((_, observer) => {
      if (document.querySelector(selector) === null) return;
      performance.mark("shown");
      observer.disconnect();
    }).observe(document, { childList: true, subtree: true });
  }, shown);
  await page.goto("/");
  await page.waitForFunction(() => performance.getEntriesByName("shown").length > 0);
  await page.waitForLoadState("networkidle");
  const bytes = await page.evaluate(() => {
    const shownAt = performance.getEntriesByName("shown")[0]?.startTime ?? Infinity;
    return performance
      .getEntriesByType("resource")
      .filter((entry) => entry instanceof PerformanceResourceTiming)
      .filter(({ name, startTime }) => /\.(js|css)$/.test(name) && startTime < shownAt)
      .reduce((sum, { encodedBodySize }) => sum + encodedBodySize, 0);
  });
  await context.close();
  return bytes / 1000;
}

/** Measures the client's two first screens as somebody sees them who reads this language. */
export async function measureFirstScreens(
  browser: Browser,
  server: LocalServer,
  name: string,
  language: "ko" | "en",
): Promise<{ signIn: number; reading: number }> {
  const { preferences } = server.company.personNamed(name);
  const usual = preferences.language;
  preferences.language = language;
  const storageState = signedIn(server, name);
  const options = { baseURL: server.url, locale: language, storageState };
  const signedOut = { ...options, storageState: { ...storageState, cookies: [] } };
  try {
    return {
      signIn: await measureDownload(browser, ".auth-card", signedOut),
      reading: await measureDownload(browser, "article .message-text", options),
    };
  } finally {
    preferences.language = usual;
  }
}
