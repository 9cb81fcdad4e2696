import { buildFaviconUrl } from "../../api/site";
import { type DesktopNotification, getDesktopBridge } from "../../lib/desktop";
import type { Core } from "../core";
import { openNotificationTarget } from "../team/notification-target";

const badge = "/pellora-mark.svg";

/** What goes with a notification: where it leads, and when it was shown by this device's clock. */
interface Shown {
  target: string;
  organizationId: string;
  shownAt: number;
}

/** Those that the page shows by itself. */
const shownByPage = new Map<Notification, Shown>();

interface SystemNotification extends DesktopNotification {
  /** Leaves the sound to the page. */
  silent?: boolean;
}

/** Shows a notification of the operating system, through the shell or the browser, if the person allows any. */
export async function showSystemNotification(
  core: Core,
  { silent = false, ...notification }: SystemNotification,
): Promise<void> {
  if (await isShownByShell(notification)) return;
  if (!("Notification" in globalThis) || Notification.permission !== "granted") return;
  const { title, body, tag, target, organizationId } = notification;
  const data: Shown = { target, organizationId, shownAt: Date.now() };
  const options = { body, tag, silent, icon: buildFaviconUrl(core.props.branding) };
  try {
    const worker = await navigator.serviceWorker?.getRegistration();
    if (worker !== undefined) {
      await worker.showNotification(title, { ...options, badge, data });
      return;
    }
  } catch {
    // The page shows it itself, for as long as it is open.
  }
  showPageNotification(core, title, data, options);
}

async function isShownByShell(notification: DesktopNotification): Promise<boolean> {
  try {
    return (await getDesktopBridge()?.showNotification?.(notification)) === true;
  } catch {
    return false;
  }
}

function showPageNotification(core: Core, title: string, data: Shown, options: NotificationOptions): void {
  try {
    const shown = new Notification(title, options);
    shownByPage.set(shown, data);
    shown.addEventListener("close", () => shownByPage.delete(shown));
    shown.addEventListener("click", () => {
      focus();
      void openNotificationTarget(core, data.target, data.organizationId);
      shown.close();
    });
  } catch {
    // Some browsers leave notifications to the service worker alone.
  }
}

/**
 * Takes away what the browser has shown so far, or only some by their tag and what goes with them, also from where the system
 * collects them.
 */
export async function closeSystemNotifications(
  isOver: (tag: string, shown: Shown) => boolean = () => true,
): Promise<void> {
  const worker = await navigator.serviceWorker?.getRegistration().catch(() => undefined);
  for (const shown of [...shownByPage.keys(), ...((await worker?.getNotifications()) ?? [])]) {
    const data = { target: "", organizationId: "", shownAt: 0, ...(shownByPage.get(shown) ?? shown.data) };
    if (isOver(shown.tag, data)) shown.close();
  }
}
