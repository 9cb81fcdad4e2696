/*
 * Offers the notification levels of a channel as cards and saves the one that is picked. A choice
 * goes straight to changeChannelSettings, with no state kept here. The value given to the cards
 * changes only when the parent passes a new level.
 */
import "./ChannelNotificationLevel.css";
import type { NotificationLevel } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { ChoiceCards } from "../../ui/ChoiceCards";
import { changeChannelSettings } from "../channels/own-settings";

/**
 * The Korean texts double as lookup keys, so they stand here untranslated and pass through t at
 * render. With as const they keep their literal types.
 */
const levels = [
  {
    value: "all",
    title: "모든 새 메시지",
    description: "이 채널의 모든 새 메시지를 알립니다.",
  },
  {
    value: "mentions",
    title: "나를 멘션한 메시지",
    description: "내 표시 이름을 멘션한 메시지만 알립니다.",
  },
  {
    value: "none",
    title: "알림 받지 않음",
    description: "이 채널의 배너와 소리를 끕니다.",
  },
] as const;

/** How much of a channel the person wants to hear of. */
export function ChannelNotificationLevel({ level }: { level: NotificationLevel }) {
  const core = useCore();
  const t = useTranslate();
  return (
    <div className="channel-notification-level">
      <p>{t("이 채널에서 받을 알림을 선택하세요.")}</p>
      <ChoiceCards
        label={t("알림 설정")}
        choices={levels.map(({ value, title, description }) => ({
          value,
          title: t(title),
          description: t(description),
        }))}
        value={level}
        onChange={(notificationLevel) => void changeChannelSettings(core, { notificationLevel })}
      />
    </div>
  );
}
