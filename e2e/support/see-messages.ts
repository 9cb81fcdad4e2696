import type { Page } from "playwright-core";

/** Waits until a conversation shows its messages, whichever they are. */
export const seeMessages = (page: Page): Promise<void> => page.getByRole("article").first().waitFor();
