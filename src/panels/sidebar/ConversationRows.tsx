import { memo } from "react";
import type { Channel, DirectConversation } from "../../contracts/conversations";
import { ChannelRow } from "./ChannelRow";
import { DirectMessageRow } from "./DirectMessageRow";
import type { Dragged, DropTarget } from "./reorder";

interface ConversationRowsProps {
  conversations: readonly (Channel | DirectConversation)[];
  /** The one among them that is open. */
  openId: string | undefined;
  draftedIds: ReadonlySet<string>;
  dragged: Dragged | undefined;
  target: DropTarget | undefined;
  /** The group in which channels can be moved. */
  groupId?: string;
  /** Direct messages stand in an order of the person's own. */
  isOrdered?: boolean;
  movingHelpId?: string | undefined;
}

/** The rows of one list in the sidebar: what happens in another one leaves them alone. */
export const ConversationRows = memo(function ConversationRows({
  conversations,
  openId,
  draftedIds,
  dragged,
  target,
  groupId,
  isOrdered,
  movingHelpId,
}: ConversationRowsProps) {
  return conversations.map((conversation) => {
    const { id } = conversation;
    const state = {
      id: `row-${id}`,
      isCurrent: id === openId,
      hasDraft: draftedIds.has(id),
      isDragged: id === dragged?.id,
      dropEdge: target?.rowId === id && target.groupId === groupId ? target.edge : undefined,
    };
    return "participants" in conversation ? (
      <DirectMessageRow
        key={id}
        conversation={conversation}
        isOrdered={isOrdered}
        movingHelpId={movingHelpId}
        {...state}
      />
    ) : (
      <ChannelRow key={id} channel={conversation} groupId={groupId} {...state} />
    );
  });
});
