import { listNotifications, markAllNotificationsRead, markNotificationRead } from "../../api/messages";
import type { Notification } from "../../contracts/notifications";
import { buildMessageLink } from "../../lib/message-links";
import { buildChannelPath, buildDirectMessagePath } from "../../lib/routes";
import type { Core } from "../core/core";
import { navigate } from "./navigate";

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

/** The path that shows what a notification is about. */
export function buildNotificationPath(notification: Notification): string {
  if (notification.type === "mail") {
    return `/mail?account=${notification.accountId}&message=${notification.messageId}`;
  }
  const { conversationType, channelId, messageId, messageSequence, rootMessageId } = notification;
  const path =
    conversationType === "direct" ? buildDirectMessagePath(channelId) : buildChannelPath(channelId);
  return buildMessageLink(path, messageId, messageSequence, rootMessageId);
}

/** Opens what a notification is about, which counts as read from then on. */
export async function openNotification(core: Core, notification: Notification): Promise<void> {
  navigate(core, buildNotificationPath(notification));
  if (notification.readAt !== null) return;
  try {
    const read = await markNotificationRead(notification.id);
    changeNotifications(core, (entry) => (entry.id === read.id ? read : entry));
    core.patch("notices", ({ unreadCount }) => ({ unreadCount: Math.max(0, unreadCount - 1) }));
    void refreshNotifications(core);
  } catch {
    // It stays unread, and can be opened again.
  }
}

/** Marks all notifications as read; a failure is for their panel to show. */
export async function readAllNotifications(core: Core): Promise<void> {
  await markAllNotificationsRead();
  const readAt = new Date().toISOString();
  changeNotifications(core, (entry) => (entry.readAt === null ? { ...entry, readAt } : entry));
  core.patch("notices", { unreadCount: 0 });
  void refreshNotifications(core);
}

function changeNotifications(core: Core, change: (notification: Notification) => Notification): void {
  // A list that is on its way is older than this change.
  core.guards.bump("notifications");
  core.patch("notices", ({ notifications, mentions }) => ({
    notifications: notifications.map(change),
    mentions: mentions.map(change),
  }));
}
