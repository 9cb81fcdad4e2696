/*
 * Fills the general welcome panel for a channel: its name as the title, a line on its origin, a
 * sentence on who can see or join it, and buttons for the first steps. Everything shown is derived
 * on each render from the channel, the creation message and the person's rights, with no state
 * kept here. The buttons hand over to the settings, info and editing features through `core`.
 */
import "./ChannelWelcome.css";
import type { Channel } from "../../contracts/conversations";
import type { Message } from "../../contracts/messages";
import { useCore, useSlice } from "../../core/context";
import { canManageConversation } from "../../core/team/rights";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { editChannel } from "../../panels/channels/feature";
import { changeChannelSettings } from "../../panels/channels/own-settings";
import { openInfo } from "../../panels/info/feature";
import { Button } from "../../ui/Button";
import { Icon } from "../../ui/Icon";
import { useMessageSettings } from "../message/MessageSettings";
import { describeChannelSystemEvent } from "../message/system-events";
import { ConversationWelcome } from "./ConversationWelcome";

interface ChannelWelcomeProps {
  channel: Channel;
  /** The message that records the channel's creation, where it is known. */
  creation: Message | undefined;
}

/** Introduces a channel in which nobody has written yet, with the first things to do. */
export function ChannelWelcome({ channel, creation }: ChannelWelcomeProps) {
  const t = useTranslate();
  const core = useCore();
  const { clock } = useMessageSettings();
  // Decides whether the buttons for adding members and setting the header are there; the favourite
  // and notification buttons don't depend on it.
  const canManage = useSlice(canManageConversation);
  const { displayName, visibility, favorite } = channel;
  // Any visibility other than "private" is treated as public, in the icon as well as in both
  // texts.
  const isPrivate = visibility === "private";
  const kind = isPrivate ? t("비공개 채널") : t("공개 채널");
  // Stays undefined without a creation message, and the line then falls back to `kind`: a private
  // channel shows the time and the event when they are known, otherwise just that it is a private
  // channel. `createdAt` is text, so it is parsed before formatting.
  const origin =
    creation &&
    `${dateTimeFormat("date-time", clock).format(Date.parse(creation.createdAt))} · ${describeChannelSystemEvent(creation, t)}`;
  // The favourite button sends the opposite of the current value and doesn't flip by itself: its
  // label, fill and pressed state follow `favorite`, so they change once a new `channel` comes in.
  return (
    <ConversationWelcome
      label={t("채널 시작 안내")}
      mark={<Icon name="message" size={22} />}
      title={displayName}
      actions={
        <>
          <Button
            icon="star"
            filled={favorite}
            aria-pressed={favorite}
            onClick={() => void changeChannelSettings(core, { favorite: !favorite })}
          >
            {favorite ? t("즐겨찾기됨") : t("즐겨찾기")}
          </Button>
          {canManage && (
            <>
              <Button icon="person-plus" onClick={() => openInfo(core, "members")}>
                {t("구성원 추가")}
              </Button>
              <Button icon="pencil" onClick={() => editChannel(core, channel, "header")}>
                {t("헤더 설정")}
              </Button>
            </>
          )}
          <Button icon="bell" onClick={() => openInfo(core, "notifications")}>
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
