import type { Message } from "../../contracts/messages";
import { useActions, useSlice } from "../../core/context";
import { buildMessageMenuKey, type MessageSurface } from "../../core/navigation/overlays";
import {
  canAnnounceMessages,
  canDeleteMessage,
  canEditMessage,
  canPinMessages,
} from "../../core/team/rights";
import { isSameUser } from "../../lib/people";
import { MessageActionBar } from "../message-actions/MessageActionBar";

interface MessageActionsProps {
  message: Message;
  surface: MessageSurface;
  canReply: boolean;
}

/** All that can be done with a message. Only the few messages at hand have it, so it may follow what it needs. */
export function MessageActions({ message, surface, canReply }: MessageActionsProps) {
  const actions = useActions();
  const { id } = message;
  const key = buildMessageMenuKey(surface, id);
  const reactionPickerOpen = useSlice(({ overlays }) => overlays.reactionPickerKey === key);
  const moreOpen = useSlice(({ overlays }) => overlays.messageMenuKey === key);
  const customEmojis = useSlice(({ team }) => team.customEmojis);
  const pinned = useSlice(({ conversation }) => conversation.pinnedIds.has(id));
  const announced = useSlice(({ conversation }) => conversation.notices.some((one) => one.message.id === id));
  const canPin = useSlice(canPinMessages);
  const canAnnounce = useSlice(canAnnounceMessages);
  const canEdit = useSlice(
    (state) => state.view.editingMessageId === undefined && canEditMessage(state, message),
  );
  const canDelete = useSlice((state) => canDeleteMessage(state, message));
  const canViewReadReceipt = useSlice(
    ({ conversation, team }) =>
      conversation.receiptsEnabled && isSameUser(message.author, team.bootstrap.user),
  );

  return (
    <MessageActionBar
      message={message}
      customEmojis={customEmojis}
      reactionPickerOpen={reactionPickerOpen}
      moreOpen={moreOpen}
      canReply={canReply}
      canPin={canPin}
      pinned={pinned}
      canAnnounce={canAnnounce}
      announced={announced}
      canEdit={canEdit}
      canDelete={canDelete}
      canViewReadReceipt={canViewReadReceipt}
      onToggleReaction={(emoji) => void actions.toggleReaction(message, emoji)}
      onToggleReactionPicker={() => actions.toggleReactionPicker(key)}
      onManageCustomEmojis={actions.manageCustomEmojis}
      onToggleSaved={() => void actions.toggleSaved(message)}
      onReply={surface === "thread" ? actions.writeReply : () => actions.openThread(message)}
      onForward={() => actions.askToForward(message)}
      onMarkUnread={() => void actions.markUnreadFrom(message)}
      onRemind={(offsetMs) => void actions.setMessageReminder(message, offsetMs)}
      onCancelReminder={() => void actions.cancelMessageReminder(message)}
      onCopyLink={() => void actions.copyMessageLink(message)}
      onCopyText={() => void actions.copyMessageText(message)}
      onToggleMore={() => actions.toggleMessageMenu(key)}
      onTogglePin={() => void actions.setMessagePinned(message, !pinned)}
      onToggleAnnouncement={() => void actions.toggleChannelNotice(message)}
      onEdit={() => actions.startEditing(message)}
      onDelete={() => actions.askToDelete(message)}
      onViewReadReceipt={() => void actions.openReadReceiptDetail(id)}
    />
  );
}
