/*
 * Draws the side panel of a channel by choosing the content for the current view and putting it
 * into the common conversation frame. The edit and member hooks run here, above the views, and
 * their results are handed down. For pins, media, files and links this panel supplies just the
 * title.
 */
import type { Channel } from "../../contracts/conversations";
import { useSlice } from "../../core/context";
import { canManageConversation } from "../../core/team/rights";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { ChannelMemberList } from "./ChannelMemberList";
import { ChannelNotificationLevel } from "./ChannelNotificationLevel";
import { ChannelOverview } from "./ChannelOverview";
import { ConversationInfoFrame } from "./ConversationInfoFrame";
import { type InfoPanelView, useInfoView } from "./info-panel";
import { useChannelMembers } from "./useChannelMembers";
import { useDetailEdit } from "./useDetailEdit";

/**
 * Each view needs a title here, or the record does not type-check.
 */
const titles: Readonly<Record<InfoPanelView, KnownText>> = {
  info: "채널 정보",
  notifications: "알림 설정",
  members: "멤버",
  pins: "고정된 메시지",
  media: "미디어",
  files: "파일",
  links: "링크",
};

/** The panel beside an open channel. Each channel gets a new one: mount it with the channel's id as its key. */
export function ChannelInfoPanel({ channel }: { channel: Channel }) {
  const t = useTranslate();
  const view = useInfoView();
  // Goes to the frame as the right to unpin and to the overview as the right to manage.
  const canManage = useSlice(canManageConversation);
  // What was typed or loaded stays while the person looks at another view.
  const edit = useDetailEdit(channel);
  // The flag is true while the member view is showing. The overview and the member list share this
  // one result, so both work from the same members.
  const members = useChannelMembers(channel, view === "members");
  return (
    <ConversationInfoFrame
      conversation={channel}
      title={t(titles[view])}
      backLabel={t("채널 정보로 돌아가기")}
      canUnpin={canManage}
    >
      {edit.isWritten && <span hidden data-unsaved />}
      {view === "info" && (
        <ChannelOverview channel={channel} canManage={canManage} edit={edit} members={members} />
      )}
      {view === "notifications" && <ChannelNotificationLevel level={channel.notificationLevel} />}
      {view === "members" && <ChannelMemberList channel={channel} members={members} />}
    </ConversationInfoFrame>
  );
}
