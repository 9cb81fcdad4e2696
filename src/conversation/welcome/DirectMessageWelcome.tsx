import type { DirectConversation } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import type { DirectMessageIdentity } from "../../lib/direct-messages";
import { Button } from "../../ui/Button";
import { DirectMessageAvatars } from "../direct-message/DirectMessageAvatars";
import { ConversationWelcome } from "./ConversationWelcome";

interface DirectMessageWelcomeProps {
  conversation: DirectConversation;
  identity: DirectMessageIdentity;
  onToggleFavorite: () => void;
  onViewMembers: () => void;
}

/** Says at the top of a direct message who can read it. */
export function DirectMessageWelcome({
  conversation: { displayName, favorite },
  identity: { participants, counterparts },
  onToggleFavorite,
  onViewMembers,
}: DirectMessageWelcomeProps) {
  const t = useTranslate();
  return (
    <ConversationWelcome
      label={t("다이렉트 메시지 안내")}
      people={<DirectMessageAvatars participants={counterparts} />}
      title={displayName}
      actions={
        <>
          <Button icon="star" filled={favorite} aria-pressed={favorite} onClick={onToggleFavorite}>
            {t(favorite ? "즐겨찾기 해제" : "즐겨찾기")}
          </Button>
          <Button icon="user" onClick={onViewMembers}>
            {t("구성원")}
          </Button>
        </>
      }
    >
      <p>
        {participants.length > 2
          ? t(
              `${participants.length}명이 참여하는 그룹 대화입니다. 이 대화의 모든 새 활동에 대한 알림을 받습니다.`,
              `This is a group conversation of ${participants.length} people. You are notified of everything new here.`,
            )
          : t("두 사람만 볼 수 있는 비공개 대화입니다.")}
      </p>
    </ConversationWelcome>
  );
}
