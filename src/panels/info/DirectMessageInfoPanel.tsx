import type { DirectConversation } from "../../contracts/conversations";
import type { Translate } from "../../language/translate";
import { useTranslate } from "../../language/useTranslate";
import { ConversationInfoFrame } from "./ConversationInfoFrame";
import { DirectMessageOverview } from "./DirectMessageOverview";
import { type InfoPanelView, useInfoView } from "./info-panel";
import { ParticipantList } from "./ParticipantList";

function listTitles(t: Translate): Record<InfoPanelView, string> {
  return {
    info: t("대화 정보"),
    // Only channels have levels of notification; the view may still be remembered from one.
    notifications: t("대화 정보"),
    members: t("구성원"),
    pins: t("고정된 메시지"),
    media: t("미디어"),
    files: t("파일"),
    links: t("링크"),
  };
}

/** The panel beside an open direct message. */
export function DirectMessageInfoPanel({ conversation }: { conversation: DirectConversation }) {
  const t = useTranslate();
  const view = useInfoView();
  return (
    <ConversationInfoFrame
      conversation={conversation}
      title={listTitles(t)[view]}
      backLabel={t("대화 정보로 돌아가기")}
      canUnpin
    >
      {(view === "info" || view === "notifications") && <DirectMessageOverview conversation={conversation} />}
      {view === "members" && <ParticipantList participants={conversation.participants} />}
    </ConversationInfoFrame>
  );
}
