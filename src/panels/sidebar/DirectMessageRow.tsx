import { memo } from "react";
import type { DirectConversation } from "../../contracts/conversations";
import type { PresenceStatus } from "../../contracts/presence";
import { describeDirectMessage } from "../../conversation/direct-message/describe-direct-message";
import { useTranslate } from "../../language/useTranslate";
import type { DirectMessageIdentity } from "../../lib/direct-messages";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { ConversationRow, type ConversationRowState } from "./ConversationRow";

const presenceNames = { active: "온라인", away: "자리 비움", offline: "오프라인" } as const;

interface DirectMessageRowProps extends ConversationRowState {
  conversation: DirectConversation;
  identity: DirectMessageIdentity;
  /** The other person's. */
  presence: PresenceStatus | undefined;
  /** It stands in a section that has an order of its own. */
  isOrdered?: boolean;
  /** Describes how it moves; without it, it cannot be dragged now. */
  movingHelpId?: string | undefined;
  onSelect: (conversationId: string) => void;
}

export const DirectMessageRow = memo(function DirectMessageRow({
  conversation,
  identity: { face, participants },
  presence,
  isOrdered = false,
  movingHelpId,
  onSelect,
  ...state
}: DirectMessageRowProps) {
  const t = useTranslate();
  return (
    <ConversationRow
      {...state}
      className="direct"
      mark={
        face ? (
          <PersonAvatar person={face} presence={presence} size="mini" />
        ) : (
          <span className="sidebar-row-people">{participants.length}</span>
        )
      }
      name={conversation.displayName}
      unreadCount={conversation.unreadCount}
      draggable={movingHelpId !== undefined}
      aria-describedby={movingHelpId}
      data-row={isOrdered ? conversation.id : undefined}
      onClick={() => onSelect(conversation.id)}
    >
      <span className="visually-hidden">
        {face
          ? presence && t(presenceNames[presence])
          : ` · ${describeDirectMessage(participants.length, t)}`}
      </span>
    </ConversationRow>
  );
});
