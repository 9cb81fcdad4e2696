// Until the conversation folder has its own.
import "./stand-ins.css";
import type { Poll } from "../../contracts/activities";
import type { Message } from "../../contracts/messages";
import type { ReadReceipt } from "../../contracts/reading";
import type { Language } from "../../language/translate";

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
