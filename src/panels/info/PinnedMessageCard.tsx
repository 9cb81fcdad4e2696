import "./PinnedMessageCard.css";
import type { Message } from "../../contracts/messages";
import { MarkdownMessageWithFallback } from "../../conversation/markdown/MarkdownMessageWithFallback";
import { FoldingText } from "../../conversation/message/FoldingText";
import { type Language, translate } from "../../language/translate";
import { BotBadge } from "../../ui/BotBadge";
import { Button } from "../../ui/Button";
import { MessagePriorityLabel } from "../../ui/MessagePriorityLabel";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { RelativeTime } from "../../ui/RelativeTime";

interface PinnedMessageCardProps {
  message: Message;
  language: Language;
  /** Absent for those who may not unpin. */
  onUnpin: ((messageId: string) => void) | undefined;
  disabled: boolean;
}

export function PinnedMessageCard({ message, language, onUnpin, disabled }: PinnedMessageCardProps) {
  const { id, author, priority, text, createdAt, mentions, groupMentions, channelMention } = message;
  return (
    <article className="pinned-message-card">
      <header className="pinned-message-card-header">
        <PersonAvatar person={author} size="small" />
        <strong>{author.displayName}</strong>
        <BotBadge author={author} />
        <MessagePriorityLabel priority={priority} language={language} />
        <RelativeTime time={createdAt} language={language} />
        {onUnpin && (
          <Button kind="quiet" small icon="pin" filled disabled={disabled} onClick={() => onUnpin(id)}>
            {translate(language, "고정 해제")}
          </Button>
        )}
      </header>
      {text === "" ? (
        <p className="pinned-message-card-empty">{translate(language, "첨부 파일 메시지")}</p>
      ) : (
        <FoldingText forceExpanded={false} language={language}>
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
