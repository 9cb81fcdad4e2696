import { useState } from "react";
import type { DirectConversation } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { MenuItem } from "../../ui/MenuItem";
import { ConversationInfoFrame } from "./ConversationInfoFrame";
import { DirectMessageOverview } from "./DirectMessageOverview";
import type { InfoPanelProps } from "./info-panel";
import { ParticipantList } from "./ParticipantList";
import { ResourceMenu } from "./ResourceMenu";
import { useChannelResourceCounts } from "./useChannelResourceCounts";

const titles = {
  info: "대화 정보",
  members: "구성원",
  pins: "고정된 메시지",
  media: "미디어",
  files: "파일",
  links: "링크",
} as const;

interface DirectMessageInfoPanelProps extends InfoPanelProps {
  conversation: DirectConversation;
  onToggleFavorite: () => void;
  onCloseConversation: () => void;
}

/** The panel beside an open direct message. Each gets a new one: mount it with the conversation's id as its key. */
export function DirectMessageInfoPanel({
  conversation,
  initialView,
  onToggleFavorite,
  onCloseConversation,
  ...props
}: DirectMessageInfoPanelProps) {
  const t = useTranslate();
  const { onViewChange } = props;
  // Only channels have levels of notification; the view may still be remembered from one.
  const view = initialView === "notifications" ? "info" : initialView;
  const [error, setError] = useState<string>();
  const counts = useChannelResourceCounts(conversation.id, view === "info");
  const showMembers = () => onViewChange("members");
  return (
    <ConversationInfoFrame
      {...props}
      conversation={conversation}
      view={view}
      title={t(titles[view])}
      backLabel={t("대화 정보로 돌아가기")}
      canUnpin
      error={error}
      onError={setError}
    >
      {view === "info" && (
        <DirectMessageOverview
          conversation={conversation}
          onToggleFavorite={onToggleFavorite}
          onShowMembers={showMembers}
          onCloseConversation={onCloseConversation}
        >
          <ResourceMenu {...props} label={t("대화 정보")} counts={counts}>
            <MenuItem
              icon="user"
              label={t("구성원")}
              badge={conversation.participants.length}
              onChoose={showMembers}
            />
          </ResourceMenu>
        </DirectMessageOverview>
      )}
      {view === "members" && (
        <ParticipantList participants={conversation.participants} onOpenProfile={props.onOpenProfile} />
      )}
    </ConversationInfoFrame>
  );
}
