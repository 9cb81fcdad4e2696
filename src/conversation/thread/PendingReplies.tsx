import { useEffect, useRef } from "react";
import { useSlice } from "../../core/context";
import { getThreadRootId } from "../../core/navigation/view";
import { hasStopped, type PendingMessage } from "../../core/sending/pending-messages";
import { PendingMessageCard } from "../message/PendingMessageCard";

/** The open thread's replies that have not arrived yet: their composer is empty by now, so here alone stands their text. */
export function PendingReplies() {
  const rootId = useSlice(({ view }) => getThreadRootId(view));
  const pending = useSlice(({ sending }) => sending.pending);
  return pending
    .filter((message) => message.replyToMessageId === rootId)
    .map((message) => <PendingReply key={message.id} message={message} />);
}

function PendingReply({ message }: { message: PendingMessage }) {
  const card = useRef<HTMLDivElement>(null);
  const isUnsent = hasStopped(message);
  // Whoever wrote it may be reading further up. What the browser answers is a promise, not a clean-up.
  // biome-ignore lint/correctness/useExhaustiveDependencies: a card that says why it was not sent is taller
  useEffect(() => void card.current?.scrollIntoView({ block: "nearest" }), [isUnsent]);
  return (
    <div ref={card}>
      <PendingMessageCard message={message} lead />
    </div>
  );
}
