import "./ChannelWelcome.css";
import type { Channel } from "../../contracts/conversations";
import type { Message } from "../../contracts/messages";
import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";
import { describeChannelSystemEvent } from "../message/system-events";
import { ConversationWelcome } from "./ConversationWelcome";

interface ChannelWelcomeProps {
  channel: Channel;
  /** The message that records the channel's creation, where it is known. */
  creationEvent: Message | undefined;
  dateTimeFormat: Intl.DateTimeFormat;
  canManage: boolean;
  onToggleFavorite: () => void;
  onAddMember: () => void;
  onEditHeader: () => void;
  onNotifications: () => void;
}

/** Introduces a channel in which nobody has written yet, with the first things to do. */
export function ChannelWelcome({
  channel: { displayName, visibility, favorite },
  creationEvent,
  dateTimeFormat,
  canManage,
  onToggleFavorite,
  onAddMember,
  onEditHeader,
  onNotifications,
}: ChannelWelcomeProps) {
  const t = useTranslate();
  const isPrivate = visibility === "private";
  const kind = isPrivate ? t("비공개 채널") : t("공개 채널");
  const origin =
    creationEvent &&
    `${dateTimeFormat.format(Date.parse(creationEvent.createdAt))} · ${describeChannelSystemEvent(creationEvent, t)}`;
  return (
    <ConversationWelcome
      label={t("채널 시작 안내")}
      mark={<Icon name="message" size={22} />}
      title={displayName}
      actions={
        <>
          <Button icon="star" filled={favorite} aria-pressed={favorite} onClick={onToggleFavorite}>
            {favorite ? t("즐겨찾기됨") : t("즐겨찾기")}
          </Button>
          {canManage && (
            <>
              <Button icon="person-plus" onClick={onAddMember}>
                {t("구성원 추가")}
              </Button>
              <Button icon="pencil" onClick={onEditHeader}>
                {t("헤더 설정")}
              </Button>
            </>
          )}
          <Button icon="bell" onClick={onNotifications}>
            {t("알림 설정", "Notifications")}
          </Button>
        </>
      }
    >
      <p className="channel-welcome-origin">
        <Icon name={isPrivate ? "lock" : "globe"} size={14} />
        {origin ?? kind}
      </p>
      <p>
        {isPrivate
          ? t("초대받은 구성원만 이 채널의 대화와 파일을 볼 수 있습니다.")
          : t("팀 구성원이 이 채널을 찾아 참여하고 함께 대화할 수 있습니다.")}
      </p>
    </ConversationWelcome>
  );
}
