/*
 * Ties the notifications to the core: what starts with it, what is shown in which place, and what
 * answers to events. A new message is first foretold in the local list, then may have the real
 * list requested, and is at last handed on for an alert. A changed message renews the previews
 * before its alert.
 */
import { startChime } from "../../core/alerts/chime";
import { closeSystemNotifications } from "../../core/alerts/system-notifications";
import type { FeaturePart } from "../../core/feature";
import { isOpenConversation } from "../../core/navigation/view";
import {
  alertNewMessage,
  catchUpOnAlerts,
  mayConcern,
  receiveNotification,
  renewAlert,
  startCatchingUpOnReminders,
} from "./alerts";
import { startBrowserAttention } from "./browser-attention";
import { CoveredToasts } from "./CoveredToasts";
import { startKeepingLevels } from "./levels-elsewhere";
import { MessageToasts } from "./MessageToasts";
import { NotificationsEntry } from "./NotificationsEntry";
import { startNotificationClicks } from "./notification-clicks";
import {
  foretell,
  forgetNotifications,
  readConversationNotifications,
  readReminders,
  refreshNotifications,
  startForgettingReadTeams,
  startForgettingSeen,
  startNotifications,
  updatePreviews,
} from "./notifications";
import { PermissionBanner } from "./PermissionBanner";
import { startFollowingPermission } from "./permission";

export const later: FeaturePart = {
  start: [
    startNotifications,
    startForgettingReadTeams,
    startForgettingSeen,
    startCatchingUpOnReminders,
    startFollowingPermission,
    startBrowserAttention,
    startNotificationClicks,
    startKeepingLevels,
    startChime,
  ],
  places: {
    mobileMenu: NotificationsEntry,
    banner: PermissionBanner,
    toasts: MessageToasts,
    overlay: CoveredToasts,
  },
  events: {
    "notification.created": receiveNotification,
    "message.updated"(core, { message }) {
      updatePreviews(core, message);
      renewAlert(core, message);
    },
  },
  on: {
    unreadMessageArrived(core, message) {
      foretell(core, message);
      const isOpen = isOpenConversation(core.state.view, message.channelId);
      // No list is requested here for a message in the open conversation. The refresh is not
      // awaited, so the alert below does not wait for the server.
      if (!isOpen && mayConcern(core, message)) void refreshNotifications(core);
      alertNewMessage(core, message);
    },
    conversationRead: readConversationNotifications,
    alertFollowed: readReminders,
    changesMissed: catchUpOnAlerts,
    messageDeleted: forgetNotifications,
    // The wrapper keeps arguments of the event from being taken for the filter that
    // closeSystemNotifications accepts.
    sessionLost: () => closeSystemNotifications(),
  },
};
