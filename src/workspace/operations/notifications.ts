import { listNotifications } from "../../api/messages";
import type { Notification } from "../../contracts/notifications";
import type { Core } from "../core/core";

/** Loads the newest notifications again and gives them; after a failure the old ones stay. */
export async function refreshNotifications(core: Core): Promise<Notification[]> {
  const guard = core.guards.latest("notifications");
  try {
    const { notifications, unreadCount } = await listNotifications();
    guard.apply(() => core.patch("notices", { notifications, unreadCount }));
    return notifications;
  } catch {
    // They are refreshed at every new message and whenever the page gains the focus.
    return [];
  }
}
