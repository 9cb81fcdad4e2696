import { Suspense } from "react";
import { useActions, usePreferences, useSlice } from "../../core/context";
import { lazyScreen } from "../../lib/lazy";

const NotificationPanel = lazyScreen(
  () => import("./NotificationPanel"),
  (module) => module.default,
);

/** What has called for the person's attention, or only the messages that mention them. */
export function NotificationPanels({ kind }: { kind: "notifications" | "mentions" }) {
  const { closeOverlayRoute, openNotification, readAllNotifications } = useActions();
  const { notifications, unreadCount, mentions, mentionsLoading, mentionsFailed } = useSlice(
    ({ notices }) => notices,
  );
  const { timeZone, timeFormat } = usePreferences();
  const panel = { onClose: closeOverlayRoute, onOpen: openNotification, timeZone, timeFormat };
  return (
    <Suspense>
      {kind === "notifications" ? (
        <NotificationPanel
          {...panel}
          kind={kind}
          notifications={notifications}
          unreadCount={unreadCount}
          onReadAll={readAllNotifications}
        />
      ) : (
        <NotificationPanel
          {...panel}
          kind={kind}
          notifications={mentions}
          unreadCount={mentions.filter(({ readAt }) => readAt === null).length}
          loading={mentionsLoading}
          error={mentionsFailed}
        />
      )}
    </Suspense>
  );
}
