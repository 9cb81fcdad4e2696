/*
 * Gathers what a message's commands need to know: the person's rights from the core state, and
 * pins, notices and receipts from their own feature states. Each part is subscribed to separately
 * and merged into one status at the end.
 */
import { useShallow } from "zustand/react/shallow";
import type { Message } from "../../contracts/messages";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import {
  canAnnounceMessages,
  canDeleteMessage,
  canEditMessage,
  canPinMessages,
  canPostInConversation,
} from "../../core/team/rights";
import { noticeState } from "../channel-notices/notice-state";
import { pinState } from "../pins/pin-state";
import { receiptState } from "../receipts/receipt-state";
import type { MessageStatus } from "./message-commands";

export function useMessageStatus(message: Message): MessageStatus {
  const core = useCore();
  const { id, author } = message;
  // The selector builds a new object on each run; without the shallow comparison it would count as
  // changed every time.
  const rights = useSlice(
    useShallow((state) => ({
      canReply: canPostInConversation(state),
      canPin: canPinMessages(state),
      canAnnounce: canAnnounceMessages(state),
      canEdit: state.view.editingMessageId === undefined && canEditMessage(state, message),
      canDelete: canDeleteMessage(state, message),
    })),
  );
  const hasReceipts = useFeatureState(receiptState, ({ isEnabled }) => isEnabled);
  const isPinned = useFeatureState(pinState, ({ list }) => list.some((pin) => pin.message.id === id));
  const isNotice = useFeatureState(noticeState, ({ list }) =>
    list.some((notice) => notice.message.id === id),
  );
  // Readers are shown to the message's own author alone.
  return { ...rights, canSeeReaders: hasReceipts && core.isMe(author), isPinned, isNotice };
}
