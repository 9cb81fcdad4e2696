import { useEffect, useRef } from "react";
import { useSlice } from "../../core/context";
import { getThreadRootId } from "../../core/navigation/view";
import { hasStopped, type PendingMessage } from "../../core/sending/pending-messages";
import { PendingMessageCard } from "../message/PendingMessageCard";

/** The open thread's replies that were not sent: their composer is empty by now, so here alone stands their text. */
export function UnsentReplies() {
  const rootId = useSlice(({ view }) => getThreadRootId(view));
  const pending = useSlice(({ sending }) => sending.pending);
  return pending
    .filter((message) => message.replyToMessageId === rootId && hasStopped(message))
    .map((message) => <UnsentReply key={message.id} message={message} />);
}

function UnsentReply({ message }: { message: PendingMessage }) {
  const card = useRef<HTMLDivElement>(null);
  // Whoever wrote it may be reading further up. What the browser answers is a promise, not a clean-up.
  useEffect(() => void card.current?.scrollIntoView({ block: "nearest" }), []);
  return (
    <div ref={card}>
      <PendingMessageCard message={message} lead />
    </div>
  );
}
