/*
 * Connects one message's action bar to the state and to the operations behind it. Selectors work
 * out which menus are open, what the person may do and whether the message is pinned or announced;
 * the bar receives the results as flags. Its callbacks pass the core and the message on to the
 * operations, whose changes to the state come back through the same selectors.
 */
import type { Message } from "../../contracts/messages";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { markUnreadFrom } from "../../core/messages/read";
import { openThread } from "../../core/navigation/navigate";
import {
  canAnnounceMessages,
  canDeleteMessage,
  canEditMessage,
  canPinMessages,
} from "../../core/team/rights";
import { toggleSaved } from "../../panels/saved-messages/saved-messages";
import { noticeState, toggleChannelNotice } from "../channel-notices/channel-notices";
import { MessageActionBar } from "../message-actions/MessageActionBar";
import type { MessageSurface } from "../message-actions/message-menus";
import {
  buildMessageMenuName,
  manageCustomEmojis,
  toggleMessageMenu,
  writeReply,
} from "../message-actions/message-menus";
import {
  askToDelete,
  askToForward,
  cancelMessageReminder,
  copyMessageLink,
  copyMessageText,
  setMessageReminder,
  startEditing,
  toggleReaction,
} from "../message-actions/operations";
import { pinState, setMessagePinned } from "../pins/pins";
import { openReadReceipts } from "../receipts/open-receipts";
import { receiptState } from "../receipts/receipts";

interface MessageActionsProps {
  message: Message;
  /**
   * Where the message is shown. It goes into the menu names and decides what replying does.
   */
  surface: MessageSurface;
  /**
   * Decided by the caller, unlike the other rights, which are worked out here.
   */
  canReply: boolean;
}

/** All that can be done with a message. Only the few messages at hand have it, so it may follow what it needs. */
export function MessageActions({ message, surface, canReply }: MessageActionsProps) {
  const core = useCore();
  const { id } = message;
  // The state holds one menu name at a time, so opening the other menu replaces this one. The
  // surface and the id are both given to the name, to tell apart the same message shown in two
  // places.
  const reactionPickerOpen = useSlice(
    ({ view }) => view.menu === buildMessageMenuName("reactions", surface, id),
  );
  const moreOpen = useSlice(({ view }) => view.menu === buildMessageMenuName("more", surface, id));
  const customEmojis = useSlice(({ team }) => team.customEmojis);
  const pinned = useFeatureState(pinState, ({ messageIds }) => messageIds.has(id));
  const announced = useFeatureState(noticeState, ({ list }) => list.some((one) => one.message.id === id));
  const canPin = useSlice(canPinMessages);
  const canAnnounce = useSlice(canAnnounceMessages);
  // Editing is withdrawn from every message while any one is being edited, since the view keeps a
  // single editingMessageId.
  const canEdit = useSlice(
    (state) => state.view.editingMessageId === undefined && canEditMessage(state, message),
  );
  const canDelete = useSlice((state) => canDeleteMessage(state, message));
  // Not enough by itself: the bar offers read receipts only if the person also wrote the message.
  const hasReceipts = useFeatureState(receiptState, ({ isEnabled }) => isEnabled);

  // In a thread, replying calls writeReply; elsewhere it opens the message's thread. The pin
  // callback sends the opposite of the state drawn here, while the notice callback passes only the
  // message.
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
      canViewReadReceipt={hasReceipts && core.isMe(message.author)}
      onToggleReaction={(emoji) => void toggleReaction(core, message, emoji)}
      onToggleReactionPicker={() => toggleMessageMenu(core, "reactions", surface, id)}
      onManageCustomEmojis={() => manageCustomEmojis(core)}
      onToggleSaved={() => void toggleSaved(core, message)}
      onReply={surface === "thread" ? () => writeReply(core) : () => openThread(core, message)}
      onForward={() => askToForward(core, message)}
      onMarkUnread={() => void markUnreadFrom(core, message)}
      onRemind={(offsetMs) => void setMessageReminder(core, message, offsetMs)}
      onCancelReminder={() => void cancelMessageReminder(core, message)}
      onCopyLink={() => void copyMessageLink(core, message)}
      onCopyText={() => void copyMessageText(core, message)}
      onToggleMore={() => toggleMessageMenu(core, "more", surface, id)}
      onTogglePin={() => void setMessagePinned(core, message, !pinned)}
      onToggleAnnouncement={() => void toggleChannelNotice(core, message)}
      onEdit={() => startEditing(core, message)}
      onDelete={() => askToDelete(core, message)}
      onViewReadReceipt={() => void openReadReceipts(core, message)}
    />
  );
}
