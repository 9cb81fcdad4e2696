/*
 * Draws one notification as a single large button and passes it to `openNotification` when
 * pressed. Its `type` picks the layout: one for mail, and one for everything else, reminders
 * included. Both show their time through the same `Time`. The card does not mark anything as read
 * itself; it only reflects `readAt`, so it loses its unread look once it is given a notification
 * with that field set.
 */
import "./NotificationCard.css";
import { memo } from "react";
import type { MailNotification, MessageNotification, Notification } from "../../contracts/notifications";
import { readPlainText } from "../../conversation/markdown/plain-text";
import { useCore, usePreferences, useSlice } from "../../core/context";
import { findChannel } from "../../core/team/team";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { BotBadge } from "../../ui/BotBadge";
import { Icon } from "../../ui/Icon";
import { MessagePriorityLabel } from "../../ui/MessagePriorityLabel";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { RelativeTime } from "../../ui/RelativeTime";
import { openNotification } from "./notifications";

/** One notification; a press leads to what it is about. */
export const NotificationCard = memo(function NotificationCard({
  notification,
}: {
  /**
   * `memo` compares this by reference. A change such as a new `readAt` has to come as a new
   * object, since altering the old one in place would not by itself redraw the card.
   */
  notification: Notification;
}) {
  const t = useTranslate();
  const core = useCore();
  const isUnread = notification.readAt === null;
  // The `unread` class says nothing to a screen reader, so the same fact is repeated as visually
  // hidden text.
  return (
    <button
      type="button"
      className={isUnread ? "notification-card unread" : "notification-card"}
      onClick={() => void openNotification(core, notification)}
    >
      {notification.type === "mail" ? (
        <MailContent notification={notification} />
      ) : (
        <MessageContent notification={notification} />
      )}
      {isUnread && <span className="visually-hidden">{t("읽지 않음")}</span>}
    </button>
  );
});

/**
 * A reminder is headed by a fixed label instead of the author's name, while picture and badge
 * remain the author's. A direct conversation gets a general label, as only channels are shown by
 * name.
 */
function MessageContent({ notification }: { notification: MessageNotification }) {
  const t = useTranslate();
  const { type, actor, conversationType, channelId, channelDisplayName, priority, preview } = notification;
  // The channel may be called otherwise since.
  const nameNow = useSlice(({ team }) => findChannel(team.bootstrap, channelId)?.displayName);
  // A channel stored as "ideas" and now called "design" shows `#design`; if it is not found in the
  // team any more, the stored `#ideas` is used.
  return (
    <>
      <span className="notification-picture">
        <PersonAvatar person={actor} />
      </span>
      <span className="notification-text">
        <span className="notification-meta">
          <strong>{type === "reminder" ? t("메시지 알림") : actor.displayName}</strong>
          <BotBadge author={actor} />
          <Time notification={notification} />
        </span>
        <span className="notification-place">
          {conversationType === "direct" ? (
            <>
              <Icon name="message" size={14} />
              {t("다이렉트 메시지")}
            </>
          ) : (
            `#${nameNow ?? channelDisplayName}`
          )}
          <MessagePriorityLabel priority={priority} />
        </span>
        <span className="notification-preview">{readPlainText(preview)}</span>
      </span>
    </>
  );
}

function MailContent({ notification }: { notification: MailNotification }) {
  const t = useTranslate();
  const { sender, accountEmail, preview } = notification;
  // The fallbacks use `||`, so an empty sender or preview is replaced as well as a missing one.
  // Unlike a message's preview, this one is shown without going through `readPlainText`.
  return (
    <>
      <span className="notification-picture notification-mail">
        <Icon name="mail" />
      </span>
      <span className="notification-text">
        <span className="notification-meta">
          <strong>{sender || t("메일")}</strong>
          <Time notification={notification} />
        </span>
        <span className="notification-place">
          <Icon name="mail" size={14} />
          {t("메일함")} · {accountEmail}
        </span>
        <span className="notification-preview">{preview || t("제목 없음")}</span>
      </span>
    </>
  );
}

/**
 * The visible text is relative to now; the full date and time, in the person's language, time zone
 * and format, is in the tooltip.
 */
function Time({ notification: { createdAt } }: { notification: Notification }) {
  const language = useLanguage();
  const { timeZone, timeFormat } = usePreferences();
  const format = dateTimeFormat("written-date-time", { language, timeZone, timeFormat });
  return (
    <span className="notification-time" title={format.format(Date.parse(createdAt))}>
      <RelativeTime time={createdAt} />
    </span>
  );
}
