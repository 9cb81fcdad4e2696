import type { Feature } from "../../core/feature";
import { isOpenConversation } from "../../core/navigation/view";
import { withEnglish } from "../../language/english-tables";
import { lazyScreen } from "../../lib/lazy";
import { alertNewMessage, receiveNotification } from "./alerts";
import { startBrowserAttention } from "./browser-attention";
import { startChime } from "./chime";
import { NotificationButtons } from "./NotificationButtons";
import { NotificationsEntry } from "./NotificationsEntry";
import { startNotificationClicks } from "./notification-clicks";
import {
  readConversationNotifications,
  refreshNotifications,
  startNotifications,
  updatePreviews,
} from "./notifications";
import { PermissionBanner } from "./PermissionBanner";
import { startFollowingPermission } from "./permission";

const loadEnglish = () => import("./english");
const NotificationsPanel = lazyScreen(
  () => withEnglish(import("./NotificationsPanel"), loadEnglish),
  (module) => module.NotificationsPanel,
);
const MentionsPanel = lazyScreen(
  () => withEnglish(import("./MentionsPanel"), loadEnglish),
  (module) => module.MentionsPanel,
);

const services = [
  startNotifications,
  startFollowingPermission,
  startBrowserAttention,
  startNotificationClicks,
  startChime,
];

export const notifications: Feature = {
  panels: { notifications: NotificationsPanel, mentions: MentionsPanel },
  places: { banner: PermissionBanner, header: NotificationButtons, mobileMenu: NotificationsEntry },
  start(core) {
    const stops = services.map((start) => start(core));
    return () => {
      for (const stop of stops) stop();
    };
  },
  events: {
    "notification.created": receiveNotification,
    "message.updated": (core, { message }) => updatePreviews(core, message),
  },
  on: {
    unreadMessageArrived(core, message) {
      if (!isOpenConversation(core.state.view, message.channelId)) void refreshNotifications(core);
      alertNewMessage(core, message);
    },
    conversationRead: readConversationNotifications,
    changesMissed: refreshNotifications,
  },
};
