import "./MessageReactions.css";
import type { Message } from "../../contracts/messages";
import { useTranslate } from "../../language/useTranslate";
import { ReactionChip } from "./ReactionChip";

interface MessageReactionsProps {
  message: Message;
  onToggle: (emoji: string) => void;
}

/** What people felt about a message. */
export function MessageReactions({ message, onToggle }: MessageReactionsProps) {
  const t = useTranslate();
  const { id, channelId, reactions = [] } = message;
  if (reactions.length === 0) return null;
  return (
    <fieldset className="message-reactions" aria-label={t("메시지 반응")}>
      {reactions.map((reaction) => (
        <ReactionChip
          key={reaction.emoji}
          conversationId={channelId}
          messageId={id}
          reaction={reaction}
          onToggle={onToggle}
        />
      ))}
    </fieldset>
  );
}
