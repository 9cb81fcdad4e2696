import { listNotifications } from "../../api/messages";
import type { Core } from "../core/core";

/**
 * Loads the newest notifications again; after a failure the old ones stay. One load answers for all that happens
 * in a moment: in a busy team every message asks for it.
 */
export function refreshNotifications(core: Core): Promise<void> {
  return core.soon("notifications", async () => {
    const guard = core.guards.latest("notifications");
    try {
      const { notifications, unreadCount } = await listNotifications();
      guard.apply(() => core.patch("notices", { notifications, unreadCount }));
    } catch {
      // They are refreshed at every new message and whenever the page gains the focus.
    }
  });
}
