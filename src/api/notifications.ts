import { Notification, NotificationList, usualNotificationCount } from "../contracts/notifications";
import { get, post, send, url } from "./request";

/** Notifications of new mail belong to the whole list, never to the mentions. */
export const listNotifications = (limit = usualNotificationCount, mentionsOnly = false) =>
  get(NotificationList, "/api/v1/notifications", {
    query: mentionsOnly ? { limit, mentionsOnly } : { limit, includeMail: true },
  });

export const markNotificationRead = (notificationId: string) =>
  post(Notification, url`/api/v1/notifications/${notificationId}/read`);

export const markAllNotificationsRead = () => send("POST", "/api/v1/notifications/read-all?includeMail=true");
