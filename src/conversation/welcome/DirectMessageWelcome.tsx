/*
 * Introduces a direct message with its avatars, its name, two buttons and a sentence on who takes
 * part. The conversation comes in as a prop, while the person's own ids come from the core and
 * serve to sort out the people in it. Both buttons hand the core to panel operations; the favorite
 * button keeps no state here and draws what the conversation record says.
 */
import type { DirectConversation } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { getDirectMessageIdentity } from "../../lib/direct-messages";
import { toggleDirectMessageFavorite } from "../../panels/direct-messages/direct-messages";
import { openInfo } from "../../panels/info/feature";
import { Button } from "../../ui/Button";
import { DirectMessageAvatars } from "../direct-message/DirectMessageAvatars";
import { ConversationWelcome } from "./ConversationWelcome";

/** Says at the top of a direct message who can read it. */
export function DirectMessageWelcome({ conversation }: { conversation: DirectConversation }) {
  const t = useTranslate();
  const core = useCore();
  const { displayName, favorite } = conversation;
  // The two lists serve different ends: counterparts fill the avatars, participants decide the
  // wording. Three participants give the group text with the number 3; two or fewer give the
  // private one.
  const { participants, counterparts } = getDirectMessageIdentity(conversation, core.userId, core.accountKey);
  return (
    <ConversationWelcome
      label={t("다이렉트 메시지 안내")}
      people={<DirectMessageAvatars participants={counterparts} />}
      title={displayName}
      actions={
        <>
          <Button
            icon="star"
            filled={favorite}
            aria-pressed={favorite}
            onClick={() => void toggleDirectMessageFavorite(core)}
          >
            {t(favorite ? "즐겨찾기 해제" : "즐겨찾기")}
          </Button>
          <Button icon="user" onClick={() => openInfo(core, "members")}>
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
