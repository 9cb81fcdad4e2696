import "./ConversationOverview.css";
import type { ReactNode } from "react";
import type { DirectConversation } from "../../contracts/conversations";
import { describeDirectMessage } from "../../conversation/direct-message/describe-direct-message";
import { useTranslate } from "../../language/useTranslate";
import { buildDirectMessagePath } from "../../lib/routes";
import { Button } from "../../ui/Button";
import { CopyLinkButton } from "../../ui/CopyLinkButton";
import { ConversationActions } from "./ConversationActions";

interface DirectMessageOverviewProps {
  conversation: DirectConversation;
  onToggleFavorite: () => void;
  onShowMembers: () => void;
  onCloseConversation: () => void;
  /** The ways to the other views. */
  children: ReactNode;
}

/** Who talks in a direct message, with the quickest things to do with it. */
export function DirectMessageOverview({
  conversation,
  onToggleFavorite,
  onShowMembers,
  onCloseConversation,
  children,
}: DirectMessageOverviewProps) {
  const t = useTranslate();
  const { id, displayName, favorite, participants } = conversation;
  return (
    <div className="conversation-overview">
      <ConversationActions>
        <Button icon="star" filled={favorite} aria-pressed={favorite} onClick={onToggleFavorite}>
          {t(favorite ? "즐겨찾기됨" : "즐겨찾기")}
        </Button>
        <Button icon="user" onClick={onShowMembers}>
          {t("구성원")}
        </Button>
        <CopyLinkButton url={location.origin + buildDirectMessagePath(id)} />
        <Button className="danger" icon="close" onClick={onCloseConversation}>
          {t("대화 닫기")}
        </Button>
      </ConversationActions>
      <div className="conversation-overview-summary">
        <strong>{displayName}</strong>
        <p>{describeDirectMessage(participants.length, t)}</p>
        <p className="conversation-overview-id">ID: {id}</p>
      </div>
      {children}
    </div>
  );
}
