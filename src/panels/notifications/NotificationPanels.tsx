import type { Notification } from "../../contracts/notifications";
import { useCore, usePreferences, useSlice } from "../../core/context";
import { returnToConversation } from "../../core/navigation/navigate";
import { useLanguage } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { openNotification, readAllNotifications } from "./notifications";

const NotificationPanel = lazyScreen(
  () => import("./NotificationPanel"),
  (module) => module.default,
);

function usePanelProps() {
  const language = useLanguage();
  const core = useCore();
  const { timeZone, timeFormat } = usePreferences();
  return {
    onClose: () => returnToConversation(core),
    onOpen: (notification: Notification) => openNotification(core, notification),
    language,
    timeZone,
    timeFormat,
  };
}

/** What has called for the person's attention. */
export function NotificationsPanel() {
  const core = useCore();
  const list = useSlice(({ notices }) => notices.notifications);
  const unreadCount = useSlice(({ notices }) => notices.unreadCount);
  return (
    <NotificationPanel
      {...usePanelProps()}
      kind="notifications"
      notifications={list}
      unreadCount={unreadCount}
      onReadAll={() => readAllNotifications(core)}
    />
  );
}

/** Only the messages that mention the person. */
export function MentionsPanel() {
  const list = useSlice(({ notices }) => notices.mentions);
  const isLoading = useSlice(({ notices }) => notices.mentionsLoading);
  const hasFailed = useSlice(({ notices }) => notices.mentionsFailed);
  return (
    <NotificationPanel
      {...usePanelProps()}
      kind="mentions"
      notifications={list}
      unreadCount={list.filter(({ readAt }) => readAt === null).length}
      loading={isLoading}
      error={hasFailed}
    />
  );
}
