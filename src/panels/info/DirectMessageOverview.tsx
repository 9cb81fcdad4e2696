/*
 * Sums up a direct message: quick actions, the name with a line on its size, and a menu of further
 * views. The conversation prop supplies what is shown, while the favorite and close actions
 * receive only core and no id. The look of the favorite button follows the prop, with no local
 * state. The member list is reached through openInfo, both from the button and from the menu
 * entry.
 */
import "./ConversationOverview.css";
import type { DirectConversation } from "../../contracts/conversations";
import { describeDirectMessage } from "../../conversation/direct-message/describe-direct-message";
import { useCore } from "../../core/context";
import { closePanel } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { buildDirectMessagePath } from "../../lib/routes";
import { Button } from "../../ui/Button";
import { closeDirectMessage } from "../direct-messages/close-direct-message";
import { toggleDirectMessageFavorite } from "../direct-messages/direct-messages";
import { ConversationActions } from "./ConversationActions";
import { CopyLinkButton } from "./CopyLinkButton";
import { openInfo } from "./feature";
import { ResourceMenu } from "./ResourceMenu";
import { ViewItem } from "./ViewItem";

/** Who talks in a direct message, with the quickest things to do with it. */
export function DirectMessageOverview({ conversation }: { conversation: DirectConversation }) {
  const core = useCore();
  const t = useTranslate();
  // The length of participants feeds both the description and the badge, so the two agree. The id
  // goes into the copied link, which needs location.origin in front to be a full address.
  const { id, displayName, favorite, participants } = conversation;
  // The panel is closed at once, before the conversation; closeDirectMessage is then started
  // without being awaited.
  const closeConversation = () => {
    closePanel(core);
    void closeDirectMessage(core);
  };
  return (
    <div className="conversation-overview">
      <ConversationActions>
        <Button
          icon="star"
          filled={favorite}
          aria-pressed={favorite}
          onClick={() => void toggleDirectMessageFavorite(core)}
        >
          {t(favorite ? "즐겨찾기됨" : "즐겨찾기")}
        </Button>
        <Button icon="user" onClick={() => openInfo(core, "members")}>
          {t("구성원")}
        </Button>
        <CopyLinkButton url={location.origin + buildDirectMessagePath(id)} />
        <Button className="danger" icon="close" onClick={closeConversation}>
          {t("대화 닫기")}
        </Button>
      </ConversationActions>
      <div className="conversation-overview-summary">
        <strong>{displayName}</strong>
        <p>{describeDirectMessage(participants.length, t)}</p>
        <p className="conversation-overview-id">ID: {id}</p>
      </div>
      <ResourceMenu label={t("대화 정보")} conversationId={id}>
        <ViewItem view="members" icon="user" label={t("구성원")} badge={participants.length} />
      </ResourceMenu>
    </div>
  );
}
