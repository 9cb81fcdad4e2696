// Until the conversation folder has its own.
import "./stand-ins.css";
import type { Poll } from "../../contracts/activities";
import type { CustomEmoji, Message } from "../../contracts/messages";
import type { ReadReceipt } from "../../contracts/reading";
import type { Language } from "../../language/translate";
import { IconButton } from "../../ui/IconButton";

export function MessageReactions({
  message,
  onToggle,
}: {
  message: Message;
  language: Language;
  onToggle: (emoji: string) => void;
}) {
  if (!message.reactions?.length) return null;
  return (
    <div className="message-reactions">
      {message.reactions.map(({ emoji, count }) => (
        <button type="button" key={emoji} onClick={() => onToggle(emoji)}>
          {emoji} {count}
        </button>
      ))}
    </div>
  );
}

export function ReadReceiptButton({
  receipt,
  onOpen,
}: {
  receipt: ReadReceipt;
  language: Language;
  onOpen: () => void;
}) {
  return (
    <button type="button" onClick={onOpen}>
      ✓✓ {receipt.count}
    </button>
  );
}

export function PollCard({
  poll,
}: {
  poll: Poll;
  language: Language;
  busy: boolean;
  onVote: (body: { optionIds: string[] }) => Promise<void>;
  onClose: () => Promise<void>;
}) {
  return <p>{poll.question}</p>;
}

export function MessageActionBar({
  onToggleMore,
  onReply,
  onToggleReaction,
  moreOpen,
}: {
  message: Message;
  language: Language;
  customEmojis: readonly CustomEmoji[];
  reactionPickerOpen: boolean;
  moreOpen: boolean;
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
  onAiReply?: () => void;
  onForward: () => void;
  onMarkUnread: () => void;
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
}) {
  return (
    <div className="message-action-bar" role="toolbar" data-open={moreOpen}>
      <IconButton icon="thumb-up" label="좋아요" onClick={() => onToggleReaction("👍")} />
      <IconButton icon="reply" label="답글" onClick={onReply} />
      <IconButton icon="more-horizontal" label="더보기" onClick={onToggleMore} />
    </div>
  );
}
