/*
 * Splits a message's action bar from the state behind it: flags say which choices to offer, and
 * callbacks carry the choice back. MessageActions binds the callbacks to the message, so only an
 * emoji or a reminder's delay has to be passed.
 */
import type { Message } from "../../contracts/messages";
import type { CustomEmoji } from "../../contracts/reactions";

/** What the person may do with a message, and what each choice calls. */
export interface MessageActionBarProps {
  message: Message;
  reactionPickerOpen: boolean;
  moreOpen: boolean;
  customEmojis: readonly CustomEmoji[];
  canReply: boolean;
  canPin: boolean;
  pinned: boolean;
  canAnnounce: boolean;
  announced: boolean;
  canEdit: boolean;
  canDelete: boolean;
  canViewReadReceipt: boolean;
  onToggleReaction: (emoji: string) => void;
  onToggleReactionPicker: () => void;
  onManageCustomEmojis: () => void;
  onToggleSaved: () => void;
  onReply: () => void;
  onForward: () => void;
  onMarkUnread: () => void;
  /**
   * Milliseconds from now, not a moment: 1_800_000 means in half an hour.
   */
  onRemind: (offsetMs: number) => void;
  onCancelReminder: () => void;
  onCopyLink: () => void;
  onCopyText: () => void;
  onToggleMore: () => void;
  onTogglePin: () => void;
  onToggleAnnouncement: () => void;
  onEdit: () => void;
  onDelete: () => void;
  onViewReadReceipt: () => void;
}
