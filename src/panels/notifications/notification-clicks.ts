import * as z from "zod/mini";
import type { Core } from "../../core/core";
import { openNotificationTarget } from "../../core/team/teams";
import { type DesktopNotification, getDesktopBridge } from "../../lib/desktop";

type NotificationClick = Pick<DesktopNotification, "target" | "organizationId">;

const WorkerMessage = z.object({
  type: z.literal("pellora:notification-open"),
  target: z.string(),
  organizationId: z.string(),
});

/** What the service worker tells of a click on a notification; undefined for whatever else it may say. */
export function readNotificationClick(message: unknown, origin: string): NotificationClick | undefined {
  const { data } = WorkerMessage.safeParse(message);
  if (data === undefined || !URL.canParse(data.target, origin)) return undefined;
  const url = new URL(data.target, origin);
  if (url.origin !== origin) return undefined;
  return { target: url.pathname + url.search + url.hash, organizationId: data.organizationId };
}

/** Opens what the person clicks among the notifications of the system, whoever has shown them. */
export function startNotificationClicks(core: Core): () => void {
  const open = ({ target, organizationId }: NotificationClick) =>
    // The worker names no team where the notification named none.
    void openNotificationTarget(core, target, organizationId || core.organizationId);
  const follow = ({ data }: MessageEvent) => {
    const click = readNotificationClick(data, location.origin);
    if (click !== undefined) open(click);
  };
  // Pages without a secure origin have no service workers.
  const worker: ServiceWorkerContainer | undefined = navigator.serviceWorker;
  worker?.addEventListener("message", follow);
  const unsubscribe = getDesktopBridge()?.onNotificationClick?.(open);
  return () => {
    worker?.removeEventListener("message", follow);
    unsubscribe?.();
  };
}
