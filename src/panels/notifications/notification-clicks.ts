import * as z from "zod/mini";
import type { Core } from "../../core/core";
import { openNotificationTarget } from "../../core/team/notification-target";
import { type DesktopNotification, getDesktopBridge } from "../../lib/desktop";

const NotificationClick = z.object({
  /** The service worker says what its messages are, as it may send others. */
  type: z.optional(z.literal("pellora:notification-open")),
  target: z.string(),
  organizationId: z.string(),
});

/** Where a click on a notification leads on this site; undefined for whatever else may be told. */
export function readNotificationClick(
  message: unknown,
  origin: string,
): Pick<DesktopNotification, "target" | "organizationId"> | undefined {
  const { data } = NotificationClick.safeParse(message);
  if (data === undefined || !URL.canParse(data.target, origin)) return undefined;
  const url = new URL(data.target, origin);
  if (url.origin !== origin) return undefined;
  return { target: url.pathname + url.search + url.hash, organizationId: data.organizationId };
}

/** Opens what the person clicks among the notifications of the system, whoever has shown them. */
export function startNotificationClicks(core: Core): () => void {
  const open = (message: unknown) => {
    const click = readNotificationClick(message, location.origin);
    if (click === undefined) return;
    void openNotificationTarget(core, click.target, click.organizationId);
  };
  const follow = ({ data }: MessageEvent) => open(data);
  // Pages without a secure origin have no service workers.
  const worker: ServiceWorkerContainer | undefined = navigator.serviceWorker;
  worker?.addEventListener("message", follow);
  const unsubscribe = getDesktopBridge()?.onNotificationClick?.(open);
  return () => {
    worker?.removeEventListener("message", follow);
    unsubscribe?.();
  };
}
