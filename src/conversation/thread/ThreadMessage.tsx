/*
 * Draws one message of a thread as an article with picture, author, content and, where useTouch
 * grants it, an action bar. The marks arrive as separate props beside the message, so memo can
 * skip a row whose message and marks are all unchanged. The element's id and classes are also read
 * from outside: useFollowReplies finds messages by them.
 */
import { memo, Suspense } from "react";
import type { Message } from "../../contracts/messages";
import { MessagePriorityLabel } from "../../ui/MessagePriorityLabel";
import { AuthorName } from "../message/AuthorName";
import { AuthorPicture } from "../message/AuthorPicture";
import { DatedTime } from "../message/DatedTime";
import { MessageContent } from "../message/MessageContent";
import { MessageActionBar } from "../message-actions/feature";
import { ReadReceiptButton } from "../receipts/ReadReceiptButton";
import type { OwnMarks } from "../timeline/useMessageMarks";
import { useTouch } from "../timeline/useTouch";

interface ThreadMessageProps extends OwnMarks {
  message: Message;
  isRoot: boolean;
}

/** One message of the open thread. Each shows its author: replies seldom follow each other closely. */
export const ThreadMessage = memo(function ThreadMessage({
  message,
  isRoot,
  receipt,
  isHighlighted,
  isEdited,
  hasActions,
  hasMenu,
}: ThreadMessageProps) {
  // The handlers go on the whole article, while hasBar decides alone whether the lazily loaded bar
  // is drawn.
  const { hasBar, handlers } = useTouch("thread", message, { hasActions, hasMenu });
  const { id, author, priority, createdAt, systemEvent } = message;
  // Conditions that fail leave false or undefined here, which filter(Boolean) drops: a highlighted
  // root becomes "thread-message thread-root-message search-target". holdPlace tells replies from
  // the root by the first two names.
  const classes = [
    "thread-message",
    isRoot && "thread-root-message",
    isEdited && "being-edited",
    isHighlighted && "search-target",
    hasMenu && "message-touched",
  ];
  return (
    <article
      id={`thread-message-${id}`}
      className={classes.filter(Boolean).join(" ")}
      data-message-sequence={message.sequence}
      {...handlers}
    >
      <AuthorPicture author={author} />
      <div className="thread-message-content">
        <div className="message-meta">
          <AuthorName author={author} />
          {systemEvent === undefined && <DatedTime time={createdAt} />}
          {receipt && <ReadReceiptButton channelId={message.channelId} receipt={receipt} />}
          <MessagePriorityLabel priority={priority} />
        </div>
        <MessageContent message={message} />
      </div>
      {hasBar && (
        <Suspense>
          <MessageActionBar message={message} surface="thread" />
        </Suspense>
      )}
    </article>
  );
});
