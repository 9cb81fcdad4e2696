import { Suspense, useState } from "react";
import type { Channel, ChannelManagement, UpdateChannelSettingsRequest } from "../../contracts/conversations";
import { withEnglish } from "../../language/english-tables";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";
import { MenuItem } from "../../ui/MenuItem";
import type { ChannelDetails } from "../channels/channel-details";
import { ChannelMemberList } from "./ChannelMemberList";
import { ChannelOverview } from "./ChannelOverview";
import { ConversationInfoFrame } from "./ConversationInfoFrame";
import type { InfoPanelProps, InfoPanelView } from "./info-panel";
import { NotificationLevels } from "./NotificationLevels";
import { ResourceMenu } from "./ResourceMenu";
import { useChannelMembers } from "./useChannelMembers";
import { useChannelResourceCounts } from "./useChannelResourceCounts";
import { useDetailEdit } from "./useDetailEdit";

const ChannelMemberInviteDialog = lazyScreen(
  () => withEnglish(import("../channels/ChannelMemberInviteDialog"), () => import("../channels/english")),
  (module) => module.ChannelMemberInviteDialog,
);

const titles: Readonly<Record<InfoPanelView, KnownText>> = {
  info: "채널 정보",
  notifications: "알림 설정",
  members: "멤버",
  pins: "고정된 메시지",
  media: "미디어",
  files: "파일",
  links: "링크",
};

interface ChannelInfoPanelProps extends InfoPanelProps {
  channel: Channel;
  currentUserId: string;
  memberCount?: number | undefined;
  /** May write what the channel tells about itself, and unpin its messages. */
  canManage: boolean;
  canManageMembers: boolean;
  canManageRoles: boolean;
  onChannelChanged: (answer: ChannelManagement) => void;
  onUpdateSettings: (change: UpdateChannelSettingsRequest) => void;
  /** Its failure shows beside the field. */
  onUpdateDetails: (details: ChannelDetails) => Promise<unknown>;
}

/** The panel beside an open channel. Each channel gets a new one: mount it with the channel's id as its key. */
export function ChannelInfoPanel({ channel, initialView: view, ...props }: ChannelInfoPanelProps) {
  const t = useTranslate();
  const { canManage, canManageMembers, canManageRoles } = props;
  const [error, setError] = useState<string>();
  const [isInviting, setInviting] = useState(false);
  const counts = useChannelResourceCounts(channel.id, view === "info");
  const edit = useDetailEdit(channel, props.onUpdateDetails);
  const members = useChannelMembers({
    channel,
    isShown: view === "members",
    canManage: canManageMembers || canManageRoles,
    onChannelChanged: props.onChannelChanged,
    onStart: () => setError(undefined),
    onFailure: () => setError(t("구성원 목록을 불러오지 못했습니다.")),
  });

  return (
    <>
      <ConversationInfoFrame
        {...props}
        conversation={channel}
        view={view}
        title={t(titles[view])}
        backLabel={t("채널 정보로 돌아가기")}
        canUnpin={canManage}
        error={error}
        onError={setError}
      >
        {view === "info" && (
          <ChannelOverview
            channel={channel}
            canManage={canManage}
            edit={edit}
            onUpdateSettings={props.onUpdateSettings}
            onInvite={canManageMembers ? () => setInviting(true) : undefined}
          >
            <ResourceMenu {...props} label={t("채널 정보")} counts={counts}>
              <MenuItem
                icon="bell"
                label={t("알림 설정")}
                onChoose={() => props.onViewChange("notifications")}
              />
              <MenuItem
                icon="user"
                label={t("멤버")}
                badge={members.rows?.length ?? props.memberCount}
                onChoose={() => props.onViewChange("members")}
              />
            </ResourceMenu>
          </ChannelOverview>
        )}
        {view === "notifications" && (
          <NotificationLevels
            level={channel.notificationLevel}
            onChange={(notificationLevel) => props.onUpdateSettings({ notificationLevel })}
          />
        )}
        {view === "members" && (
          <ChannelMemberList
            {...props}
            members={members}
            hasFailed={error !== undefined}
            onInvite={() => setInviting(true)}
          />
        )}
      </ConversationInfoFrame>
      {isInviting && (
        <Suspense>
          <ChannelMemberInviteDialog
            channel={channel}
            onClose={() => setInviting(false)}
            onAdded={members.takeAnswer}
          />
        </Suspense>
      )}
    </>
  );
}
