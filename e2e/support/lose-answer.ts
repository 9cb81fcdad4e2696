import type { Page } from "playwright-core";

/** Loses the answer to the page's next request to the address: the server has done it, and the page never hears of it. */
export const loseAnswer = (page: Page, address: string) =>
  page.route(
    address,
    async (route) => {
      await route.fetch();
      await route.abort();
    },
    { times: 1 },
  );
