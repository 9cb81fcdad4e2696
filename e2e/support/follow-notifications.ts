import type { Page } from "playwright-core";

interface Shown {
  title: string;
  tag: string;
  data: unknown;
  close: () => void;
}

/**
 * Keeps the notifications that the page shows through its service worker, and gives the way to count them: a machine without
 * a desktop drops them whenever it likes.
 */
export async function followNotifications(page: Page): Promise<() => Promise<number>> {
  await page.evaluate(async () => {
    await navigator.serviceWorker.ready;
    let all: Shown[] = [];
    Object.assign(ServiceWorkerRegistration.prototype, {
      async showNotification(title: string, { tag = "", data }: NotificationOptions = {}) {
        const shown: Shown = {
          title,
          tag,
          data,
          close() {
            all = all.filter((one) => one !== shown);
          },
        };
        all = [...all.filter((one) => tag === "" || one.tag !== tag), shown];
      },
      getNotifications: async () => all,
    });
  });
  return () =>
    page.evaluate(async () => (await (await navigator.serviceWorker.ready).getNotifications()).length);
}
