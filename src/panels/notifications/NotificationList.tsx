/*
 * Renders the given notifications as a list in the order they arrive, one card each, keyed by id;
 * an empty array gives an empty `ul`.
 */
import "./NotificationList.css";
import type { Notification } from "../../contracts/notifications";
import { NotificationCard } from "./NotificationCard";

export function NotificationList({ notifications }: { notifications: readonly Notification[] }) {
  return (
    <ul className="notification-list">
      {notifications.map((notification) => (
        <li key={notification.id}>
          <NotificationCard notification={notification} />
        </li>
      ))}
    </ul>
  );
}
