import { memo } from "react";
import type { Message } from "../../contracts/messages";
import { useCore } from "../../core/context";
import { dateTimeFormat } from "../../lib/format";
import { MessagePriorityLabel } from "../../ui/MessagePriorityLabel";
import { AuthorName } from "../message/AuthorName";
import { AuthorPicture } from "../message/AuthorPicture";
import { MessageContent } from "../message/MessageContent";
import { MessageActionBar } from "../message-actions/MessageActionBar";
import { openReadReceipts } from "../receipts/open-receipts";
import { ReadReceiptButton } from "../receipts/ReadReceiptButton";
import type { OwnMarks } from "../timeline/useMessageMarks";
import type { MessageView } from "../timeline/useMessageView";
import { useTouch } from "../timeline/useTouch";

interface ThreadMessageProps extends OwnMarks {
  message: Message;
  view: MessageView;
  isRoot: boolean;
}

/** One message of the open thread. Each shows its author: replies seldom follow each other closely. */
export const ThreadMessage = memo(function ThreadMessage({
  message,
  view,
  isRoot,
  receipt,
  isHighlighted,
  isEdited,
  isAtHand,
}: ThreadMessageProps) {
  const core = useCore();
  const { isTouched, handlers } = useTouch();
  const { id, author, priority, createdAt, systemEvent } = message;
  const classes = [
    "thread-message",
    isRoot && "thread-root-message",
    isEdited && "being-edited",
    isHighlighted && "search-target",
  ];
  return (
    <article
      id={`thread-message-${id}`}
      className={classes.filter(Boolean).join(" ")}
      tabIndex={-1}
      data-message-sequence={message.sequence}
      {...handlers}
    >
      <AuthorPicture author={author} />
      <div className="thread-message-content">
        <div className="message-meta">
          <AuthorName author={author} />
          {systemEvent === undefined && (
            <time dateTime={createdAt}>
              {dateTimeFormat("time", view.clock).format(Date.parse(createdAt))}
            </time>
          )}
          <MessagePriorityLabel priority={priority} />
          {receipt && (
            <ReadReceiptButton receipt={receipt} onOpen={() => void openReadReceipts(core, message)} />
          )}
        </div>
        <MessageContent message={message} view={view} />
      </div>
      {(isAtHand || isTouched) && systemEvent === undefined && (
        <MessageActionBar message={message} surface="thread" />
      )}
    </article>
  );
});
