import "./NotificationList.css";
import type { Notification } from "../../contracts/notifications";
import { NotificationEntry } from "./NotificationEntry";

export function NotificationList({ notifications }: { notifications: readonly Notification[] }) {
  return (
    <ul className="notification-list">
      {notifications.map((notification) => (
        <li key={notification.id}>
          <NotificationEntry notification={notification} />
        </li>
      ))}
    </ul>
  );
}
