import type { Feature } from "../../core/feature";
import { receiveNotification } from "./alerts";
import { startBrowserAttention } from "./browser-attention";
import { startChime } from "./chime";
import { MentionsPanel, NotificationsPanel } from "./NotificationPanels";
import { startNotificationClicks } from "./notification-clicks";
import { refreshNotifications, startNotifications } from "./notifications";
import { startFollowingPermission } from "./permission";

const services = [
  startNotifications,
  startFollowingPermission,
  startBrowserAttention,
  startNotificationClicks,
  startChime,
];

export const notifications: Feature = {
  events: { "notification.created": receiveNotification },
  on: { changesMissed: refreshNotifications },
  panels: { notifications: NotificationsPanel, mentions: MentionsPanel },
  start(core) {
    const stops = services.map((start) => start(core));
    return () => {
      for (const stop of stops) stop();
    };
  },
};
