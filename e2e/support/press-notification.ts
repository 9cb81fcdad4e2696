/*
 * Dispatches a message event on the page's own service worker container, so that no worker has to
 * send it.
 */
import type { Page } from "playwright-core";

/** Presses a notification of the operating system. */
export const pressNotification = (page: Page, target: string, organizationId = ""): Promise<void> =>
  page.evaluate(
    (data) => {
      navigator.serviceWorker.dispatchEvent(new MessageEvent("message", { data }));
    },
    { type: "pellora:notification-open", target, organizationId },
  );
