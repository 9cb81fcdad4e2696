/*
 * Binds the shared notification state and the core to the panel that draws them. Both exported
 * components read the same feature state, one taking the full list with its unread count, the
 * other the mentions with their loading and failure flags. What they have in common, closing,
 * opening and the clock settings, comes from one hook.
 */
import type { Notification } from "../../contracts/notifications";
import { useCore, usePreferences } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { returnToConversation } from "../../core/navigation/navigate";
import { useLanguage } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { notificationState, openNotification, readAllNotifications } from "./notifications";

/**
 * The dynamic import lets the panel's code load apart from this module; the second function picks
 * the default export out of it.
 */
const NotificationPanel = lazyScreen(
  () => import("./NotificationPanel"),
  (module) => module.default,
);

/**
 * Calls hooks, so it has to run unconditionally on each render, as the spreads below do.
 */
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
  const { list, unreadCount } = useFeatureState(notificationState, (state) => state);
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
  // No `onReadAll` is passed on from here, so the mentions never offer to mark all as read, even
  // with some unread.
  const { mentions, mentionsLoading, mentionsFailed } = useFeatureState(notificationState, (state) => state);
  return (
    <NotificationPanel
      {...usePanelProps()}
      kind="mentions"
      notifications={mentions}
      unreadCount={mentions.filter(({ readAt }) => readAt === null).length}
      loading={mentionsLoading}
      error={mentionsFailed}
    />
  );
}
