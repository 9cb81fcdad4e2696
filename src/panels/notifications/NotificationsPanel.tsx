/*
 * Shows the notifications panel from the shared state, with ways to load the list again after a
 * failure and to mark all as read. `listStatus` decides what the body gets: the list once loaded,
 * an error text once failed, and neither before that. The unread count is kept apart from the
 * list, which may be shorter than all there is, so the panel also tells how many unread ones are
 * not listed.
 */
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { returnToConversation } from "../../core/navigation/navigate";
import { countOf } from "../../language/count-of";
import { useTranslate } from "../../language/useTranslate";
import { ActionButton } from "../../ui/ActionButton";
import { Callout } from "../../ui/Callout";
import { EmptyState } from "../../ui/EmptyState";
import { LoadState } from "../../ui/LoadState";
import { SidePanel } from "../../ui/SidePanel";
import { useAction } from "../../ui/useAction";
import { NotificationList } from "./NotificationList";
import { notificationState } from "./notification-state";
import { loadNotifications, readAllNotifications } from "./notifications";

/** The latest that concerns the person. */
export function NotificationsPanel() {
  const t = useTranslate();
  const core = useCore();
  const { list, listStatus, unreadCount } = useFeatureState(notificationState, (state) => state);
  // The second function words the failure, which reaches the person as the `error` of the side
  // panel.
  const readAll = useAction(
    () => readAllNotifications(core),
    () => t("모두 읽음으로 표시하지 못했습니다."),
  );
  return (
    <SidePanel
      id="notifications-panel"
      icon="bell"
      title={t("알림")}
      subtitle={listStatus === "loaded" ? t(`안 읽음 ${unreadCount}개`, `${unreadCount} unread`) : undefined}
      headerEnd={
        unreadCount > 0 && (
          <ActionButton
            kind="quiet"
            small
            icon="check"
            busy={readAll.busy}
            busyLabel={t("모두 읽음")}
            onClick={() => void readAll.run()}
          >
            {t("모두 읽음")}
          </ActionButton>
        )
      }
      error={readAll.error}
      onClose={() => returnToConversation(core)}
    >
      <LoadState
        data={listStatus === "loaded" ? list : undefined}
        error={listStatus === "failed" ? t("알림을 불러오지 못했습니다.") : undefined}
        onRetry={() => void loadNotifications(core)}
        loading={t("알림을 불러오는 중…")}
        shape="cards"
        empty={<EmptyState icon="bell" title={t("아직 알림이 없어요.")} />}
      >
        {(notifications) => {
          // The count covers notifications beyond the list: with 7 unread in all and 5 of them
          // listed, 2 are left to mention. Zero or less, as when the two are briefly out of step,
          // shows no callout.
          const unlisted = unreadCount - notifications.filter(({ readAt }) => readAt === null).length;
          return (
            <>
              <NotificationList notifications={notifications} />
              {unlisted > 0 && (
                <Callout>
                  {t(
                    `안 읽은 이전 알림이 ${unlisted}개 더 있습니다. 이 목록에는 최근 알림만 나옵니다.`,
                    `${countOf(unlisted, "older notification")} unread. Only the latest are listed here.`,
                  )}
                </Callout>
              )}
            </>
          );
        }}
      </LoadState>
    </SidePanel>
  );
}
