/*
 * Fills the shared conversation frame for a direct message. The frame draws the pinned and shared
 * views itself, so this component adds only the overview and the participant list and picks the
 * title. Both read the current view through useInfoView, which keeps title and content in step.
 */
import type { DirectConversation } from "../../contracts/conversations";
import type { KnownText } from "../../language/texts";
import { useTranslate } from "../../language/useTranslate";
import { ConversationInfoFrame } from "./ConversationInfoFrame";
import { DirectMessageOverview } from "./DirectMessageOverview";
import { type InfoPanelView, useInfoView } from "./info-panel";
import { ParticipantList } from "./ParticipantList";

/**
 * Views without an entry, info among them, take the general title where this is read.
 */
const titles: Readonly<Partial<Record<InfoPanelView, KnownText>>> = {
  members: "구성원",
  pins: "고정된 메시지",
  media: "미디어",
  files: "파일",
  links: "링크",
};

/** The panel beside an open direct message. */
export function DirectMessageInfoPanel({ conversation }: { conversation: DirectConversation }) {
  const t = useTranslate();
  const view = useInfoView();
  return (
    <ConversationInfoFrame
      conversation={conversation}
      title={t(titles[view] ?? "대화 정보")}
      backLabel={t("대화 정보로 돌아가기")}
      canUnpin
    >
      {view === "info" && <DirectMessageOverview conversation={conversation} />}
      {view === "members" && <ParticipantList participants={conversation.participants} />}
    </ConversationInfoFrame>
  );
}
