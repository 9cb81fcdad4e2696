/*
 * Draws one side panel for two lists, all notifications or just mentions, with `kind` choosing its
 * id, icon, title, subtitle and empty text. The caller owns the data and passes it in as props;
 * the panel itself keeps no more than the busy state of the read-all action. The body shows one
 * thing at a time: loading wins over an error, an error over the empty text, and the entries come
 * last.
 */
import "./NotificationPanel.css";
import { useMemo } from "react";
import type { Notification } from "../../contracts/notifications";
import { countOf } from "../../language/count-of";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import type { ClockSettings } from "../../lib/format";
import { ActionButton } from "../../ui/ActionButton";
import { EmptyState } from "../../ui/EmptyState";
import { Loading } from "../../ui/Loading";
import { Notice } from "../../ui/Notice";
import { SidePanel } from "../../ui/SidePanel";
import { useAction } from "../../ui/useAction";
import { NotificationEntry } from "./NotificationEntry";

interface NotificationPanelProps extends Omit<ClockSettings, "language"> {
  kind: "notifications" | "mentions";
  notifications: readonly Notification[];
  /**
   * Shown in the subtitle for notifications alone, as mentions give the length of their list
   * there. For either kind, zero hides the button that marks all as read.
   */
  unreadCount: number;
  loading?: boolean;
  error?: boolean;
  onClose: () => void;
  onOpen: (notification: Notification) => void;
  /**
   * Without it the panel has no button to mark all as read, whatever `unreadCount` says.
   */
  onReadAll?: () => Promise<void>;
}

/** The latest that concerns the person, or the latest messages that mention them. */
export default function NotificationPanel({
  kind,
  notifications,
  unreadCount,
  loading = false,
  error = false,
  onClose,
  onOpen,
  onReadAll,
  timeZone,
  timeFormat,
}: NotificationPanelProps) {
  const t = useTranslate();
  const language = useLanguage();
  // Keeps the same object until the language, zone or format changes, so that entries are not
  // handed a new `clock` on each render.
  const clock = useMemo(() => ({ language, timeZone, timeFormat }), [language, timeZone, timeFormat]);
  const isMentions = kind === "mentions";
  const icon = isMentions ? "at" : "bell";
  // The entries that stay unread tell of a failure.
  const readAll = useAction(
    async () => onReadAll?.(),
    () => "",
  );
  // Counts what is listed, read or not: three mentions, one of them unread, give a subtitle of 3.
  const count = notifications.length;
  return (
    <SidePanel
      id={isMentions ? "recent-mentions-panel" : "notifications-panel"}
      icon={icon}
      title={isMentions ? t("최근 멘션") : t("알림")}
      subtitle={
        isMentions
          ? t(`${count}개`, countOf(count, "mention"))
          : t(`안 읽음 ${unreadCount}개`, `${unreadCount} unread`)
      }
      headerEnd={
        onReadAll &&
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
      onClose={onClose}
    >
      {loading ? (
        <Loading text={t("멘션을 불러오는 중…")} shape="cards" />
      ) : error ? (
        <Notice kind="danger">{t("멘션을 불러오지 못했습니다.")}</Notice>
      ) : count === 0 ? (
        <EmptyState
          icon={icon}
          title={isMentions ? t("아직 나를 멘션한 메시지가 없어요.") : t("아직 알림이 없어요.")}
        />
      ) : (
        <ul className="notification-list">
          {notifications.map((notification) => (
            <li key={notification.id}>
              <NotificationEntry notification={notification} clock={clock} onOpen={onOpen} />
            </li>
          ))}
        </ul>
      )}
    </SidePanel>
  );
}
