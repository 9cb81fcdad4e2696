/*
 * Draws a chip for each reaction of a message, in the order the message holds them, and no empty
 * group when there are none. The emoji is the key of its chip, so it may occur only once per
 * message.
 */
import "./MessageReactions.css";
import type { Message } from "../../contracts/messages";
import { useTranslate } from "../../language/useTranslate";
import { ReactionChip } from "./ReactionChip";

/** What people felt about a message. */
export function MessageReactions({ message }: { message: Message }) {
  const t = useTranslate();
  const { reactions = [] } = message;
  if (reactions.length === 0) return null;
  return (
    <fieldset className="message-reactions" aria-label={t("메시지 반응", "Reactions")}>
      {reactions.map((reaction) => (
        <ReactionChip key={reaction.emoji} message={message} reaction={reaction} />
      ))}
    </fieldset>
  );
}
