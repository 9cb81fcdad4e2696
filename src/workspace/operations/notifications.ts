import { listNotifications } from "../../api/messages";
import type { Core } from "../core/core";

/** Loads the newest notifications again; after a failure the old ones stay. */
export async function refreshNotifications(core: Core): Promise<void> {
  const guard = core.guards.latest("notifications");
  try {
    const { notifications, unreadCount } = await listNotifications();
    guard.apply(() => core.patch("notices", { notifications, unreadCount }));
  } catch {
    // They are refreshed at every new message and whenever the page gains the focus.
  }
}
