/*
 * Turns a channel into a conversation row with a lock or "#" as its mark, its unread count, and a
 * quiet look when it is archived or muted. With a group id the row can be dragged and carries the
 * ids of group and channel in data attributes; without one it does neither.
 */
import { memo } from "react";
import type { Channel } from "../../contracts/conversations";
import { useCore } from "../../core/context";
import { openConversation } from "../../core/navigation/navigate";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { ConversationRow, type ConversationRowState } from "./ConversationRow";

interface ChannelRowProps extends ConversationRowState {
  channel: Channel;
  /** The group in which it can be moved. */
  groupId?: string;
}

/**
 * Props are compared shallowly, so an object made anew at each render of the parent would defeat
 * the memo.
 */
export const ChannelRow = memo(function ChannelRow({ channel, groupId, ...state }: ChannelRowProps) {
  const t = useTranslate();
  const core = useCore();
  const isArchived = channel.archivedAt !== null;
  return (
    <ConversationRow
      {...state}
      className={isArchived || channel.muted ? "quiet" : undefined}
      mark={channel.visibility === "private" ? <Icon name="lock" size={15} /> : "#"}
      name={channel.displayName}
      unreadCount={channel.unreadCount}
      draggable={groupId !== undefined}
      data-group={groupId}
      data-row={groupId && channel.id}
      onClick={() => openConversation(core, channel.id, "channel")}
    >
      {isArchived && <span className="sidebar-row-note"> · {t("보관됨")}</span>}
    </ConversationRow>
  );
});
