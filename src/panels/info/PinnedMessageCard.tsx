/*
 * Draws one pinned message: a header with author, priority and time, then the text, foldable and
 * rendered as Markdown. It holds no state and does not unpin by itself; PinnedMessages passes
 * onUnpin and tells through disabled when that message is being worked on. Without onUnpin the
 * button is left out altogether.
 */
import "./PinnedMessageCard.css";
import type { Message } from "../../contracts/messages";
import { MarkdownMessageWithFallback } from "../../conversation/markdown/MarkdownMessageWithFallback";
import { FoldingText } from "../../conversation/message/FoldingText";
import { useTranslate } from "../../language/useTranslate";
import { BotBadge } from "../../ui/BotBadge";
import { Button } from "../../ui/Button";
import { MessagePriorityLabel } from "../../ui/MessagePriorityLabel";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { RelativeTime } from "../../ui/RelativeTime";

interface PinnedMessageCardProps {
  message: Message;
  /** Absent for those who may not unpin. */
  onUnpin: (() => void) | undefined;
  /**
   * Touches only the unpin button, not the rest of the card.
   */
  disabled: boolean;
}

export function PinnedMessageCard({ message, onUnpin, disabled }: PinnedMessageCardProps) {
  const t = useTranslate();
  // The text and its mentions go together to the Markdown renderer. A text that is exactly empty
  // gets the attachment line instead; one of only spaces still counts as text.
  const { author, priority, text, createdAt, mentions, groupMentions, channelMention } = message;
  return (
    <article className="pinned-message-card">
      <header className="pinned-message-card-header">
        <PersonAvatar person={author} size="small" />
        <strong>{author.displayName}</strong>
        <BotBadge author={author} />
        <MessagePriorityLabel priority={priority} />
        <RelativeTime time={createdAt} />
        {onUnpin && (
          <Button kind="quiet" small icon="pin" filled disabled={disabled} onClick={onUnpin}>
            {t("고정 해제")}
          </Button>
        )}
      </header>
      {text === "" ? (
        <p className="pinned-message-card-empty">{t("첨부 파일 메시지")}</p>
      ) : (
        <FoldingText>
          <MarkdownMessageWithFallback
            text={text}
            mentions={mentions}
            groupMentions={groupMentions}
            channelMention={channelMention}
            showImagePreviews={false}
          />
        </FoldingText>
      )}
    </article>
  );
}
