/*
 * Draws one direct conversation as a sidebar row, with either a person's avatar or the number of
 * participants as its mark. Which of the two it is depends on whether the conversation's identity
 * yields a face, and the hidden text for screen readers follows the same choice: presence for a
 * face, a description of the group otherwise. The selection and other row state passes through to
 * the shared row untouched.
 */
import { memo } from "react";
import type { DirectConversation } from "../../contracts/conversations";
import { describeDirectMessage } from "../../conversation/direct-message/describe-direct-message";
import { useCore, useSlice } from "../../core/context";
import { openConversation } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { getDirectMessageIdentity } from "../../lib/direct-messages";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { ConversationRow, type ConversationRowState } from "./ConversationRow";

/**
 * Korean source texts, handed to the translation function only when a row is drawn.
 */
const presenceNames = { active: "온라인", away: "자리 비움", offline: "오프라인" } as const;

interface DirectMessageRowProps extends ConversationRowState {
  conversation: DirectConversation;
  /** It stands in a section that has an order of its own. */
  isOrdered?: boolean;
  /** Describes how it moves; without it, it cannot be dragged now. */
  movingHelpId?: string | undefined;
}

export const DirectMessageRow = memo(function DirectMessageRow({
  conversation,
  isOrdered = false,
  movingHelpId,
  ...state
}: DirectMessageRowProps) {
  const t = useTranslate();
  const core = useCore();
  // Without a face the row falls back to participants.length, both in the mark and in the hidden
  // text.
  const { face, participants } = getDirectMessageIdentity(conversation, core.userId, core.accountKey);
  // Selects a single person's presence, not the whole map, so a change in somebody else's presence
  // does not redraw this row. It may be undefined, and then no presence is read out.
  const presence = useSlice(({ people }) => (face ? people.presence[face.id] : undefined));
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
      onClick={() => openConversation(core, conversation.id, "direct")}
    >
      <span className="visually-hidden">
        {face
          ? presence && t(presenceNames[presence])
          : ` · ${describeDirectMessage(participants.length, t)}`}
      </span>
    </ConversationRow>
  );
});
