import type { Page } from "playwright-core";

/** Loses the answer to the page's next request to the address: the server has done it, and the page never hears of it. */
export const loseAnswer = (page: Page, address: string, breakLine = async () => {}) =>
  page.route(
    address,
    async (route) => {
      await route.fetch();
      await breakLine();
      await route.abort();
    },
    { times: 1 },
  );

/** Does the same as the whole line breaks: until the page is online again, it cannot find out what has been done. */
export const loseLine = (page: Page, address: string) =>
  loseAnswer(page, address, () => page.context().setOffline(true));
