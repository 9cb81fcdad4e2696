/*
 * Draws a row of header buttons from props: the open flags become pressed or expanded marks, and
 * presses go back through the callbacks. No open flag is kept here, so a button changes its look
 * only when the parent passes new props. The switch of the small window is left out while
 * messagePipMode is null and disabled while that window is opening. The bell carries the count in
 * its label, "알림 3" for three unread, while its title stays the plain word.
 */
import { Place } from "../../core/Place";
import { useTranslate } from "../../language/useTranslate";
import { CountBadge } from "../../ui/CountBadge";
import { HeaderButton } from "./HeaderButton";
import type { GlobalHeaderProps } from "./props";

/** What opens beside the conversation, and the switch of the small window. */
export function ActivityButtons({ unreadCount, ...props }: GlobalHeaderProps) {
  const t = useTranslate();
  return (
    <>
      <Place name="header" />
      <HeaderButton
        icon="bookmark"
        filled={props.savedMessagesOpen}
        label={t("나중에 보기")}
        aria-pressed={props.savedMessagesOpen}
        onClick={props.onToggleSavedMessages}
      />
      <HeaderButton
        icon="at"
        label={t("최근 멘션")}
        aria-controls="recent-mentions-panel"
        aria-expanded={props.mentionPanelOpen}
        onClick={props.onToggleMentions}
      />
      <HeaderButton
        icon="bell"
        label={`${t("알림")} ${unreadCount}`}
        title={t("알림")}
        aria-controls="notifications-panel"
        aria-expanded={props.notificationPanelOpen}
        onClick={props.onToggleNotifications}
      >
        <CountBadge count={unreadCount} urgent />
      </HeaderButton>
      {props.messagePipMode !== null && (
        <HeaderButton
          className="stays-on"
          icon="monitor"
          label={props.messagePipEnabled ? t("자동 PiP 메시지 알림 끄기") : t("자동 PiP 메시지 알림 켜기")}
          aria-pressed={props.messagePipEnabled}
          disabled={props.messagePipOpening}
          onClick={props.onToggleMessagePip}
        />
      )}
    </>
  );
}
