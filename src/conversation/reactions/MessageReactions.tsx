import "./MessageReactions.css";
import type { Message } from "../../contracts/messages";
import { type Language, translate } from "../../language/translate";
import { ReactionChip } from "./ReactionChip";

interface MessageReactionsProps {
  message: Message;
  language: Language;
  onToggle: (emoji: string) => void;
}

/** What people felt about a message. */
export function MessageReactions({ message, language, onToggle }: MessageReactionsProps) {
  const { id, channelId, reactions = [] } = message;
  if (reactions.length === 0) return null;
  return (
    <fieldset className="message-reactions" aria-label={translate(language, "메시지 반응")}>
      {reactions.map((reaction) => (
        <ReactionChip
          key={reaction.emoji}
          conversationId={channelId}
          messageId={id}
          reaction={reaction}
          language={language}
          onToggle={onToggle}
        />
      ))}
    </fieldset>
  );
}
