import { useSlice } from "../../core/context";
import { getThreadRootId } from "../../core/navigation/view";
import { hasStopped } from "../../core/sending/pending-messages";
import { PendingMessageCard } from "../message/PendingMessageCard";

/** The open thread's replies that were not sent: their composer is empty by now, so here alone stands their text. */
export function UnsentReplies() {
  const rootId = useSlice(({ view }) => getThreadRootId(view));
  const pending = useSlice(({ sending }) => sending.pending);
  return pending
    .filter((message) => message.replyToMessageId === rootId && hasStopped(message))
    .map((message) => <PendingMessageCard key={message.id} message={message} lead />);
}
