// Until the conversation folder has its own.
import type { Poll } from "../../contracts/activities";
import type { Message } from "../../contracts/messages";
import type { ReadReceipt } from "../../contracts/reading";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { MarkdownMessageWithFallback } from "../../conversation/MarkdownMessageWithFallback";
import type { Language } from "../../language/translate";

export function MessageBody({ message }: { message: Message; [other: string]: unknown }) {
  return <MarkdownMessageWithFallback text={message.text} />;
}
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
export function ChannelSystemMessage({
  message,
  timeFormat,
}: {
  message: Message;
  language: Language;
  timeFormat: Intl.DateTimeFormat;
  dateTimeFormat: Intl.DateTimeFormat;
}) {
  return (
    <p>
      {message.author.displayName} {message.systemEvent} {message.text}{" "}
      {timeFormat.format(Date.parse(message.createdAt))}
    </p>
  );
}
export function PollCard({ poll }: { poll: Poll; [other: string]: unknown }) {
  return <p>{poll.question}</p>;
}
export function EphemeralResponseCard({
  response,
  timeLabel,
}: {
  response: SlashCommandResponse;
  language: Language;
  timeLabel: string;
}) {
  return (
    <p>
      {timeLabel} {response.text}
    </p>
  );
}
