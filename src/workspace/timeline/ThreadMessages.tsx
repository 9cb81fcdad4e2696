/*
 * Draws the open thread as one list, the root first and its replies after it, then a button while
 * more replies can be loaded, and the unsent replies last. ThreadMessages reads the state and
 * works out the marks; the memoized ThreadMessage gets them as props for its one message and draws
 * author, time, receipt and content.
 */
import "./ThreadMessages.css";
import { Fragment, memo } from "react";
import type { Poll } from "../../contracts/activities";
import type { Message } from "../../contracts/messages";
import type { ReadReceipt } from "../../contracts/reading";
import { translate } from "../../language/translate";
import { dateTimeFormat } from "../../lib/format";
import { Loading } from "../../ui/Loading";
import { MessagePriorityLabel } from "../../ui/MessagePriorityLabel";
import { MoreButton } from "../../ui/MoreButton";
import { Notice } from "../../ui/Notice";
import { useActions, useSlice } from "../core/context";
import { UnsentReplies } from "../screen/UnsentReplies";
import { AuthorName } from "./AuthorName";
import { AuthorPicture } from "./AuthorPicture";
import { MessageContent } from "./MessageContent";
import { findLastMessageBy } from "./shown-messages";
import { ReadReceiptButton } from "./stand-ins";
import { UnreadDivider } from "./UnreadDivider";
import { type MessageView, useMessageView } from "./useMessageView";

/** The open thread: the message that began it, and its replies. */
export function ThreadMessages() {
  const { loadMoreThreadReplies } = useActions();
  const view = useMessageView();
  const { language } = view.clock;
  // These are drawn independently of each other: while a load runs or after it has failed, the
  // messages that are already here stay in view.
  const { thread, loading, loadingMore, error } = useSlice((state) => state.thread);
  const user = useSlice(({ team }) => team.bootstrap.user);
  const markedId = useSlice(({ conversation }) => conversation.unreadMarker?.messageId);
  const highlightId = useSlice((state) => state.view.highlightId);
  const editedId = useSlice((state) => state.view.editingMessageId);
  const receipts = useSlice(({ conversation }) => conversation.receipts);
  const polls = useSlice(({ conversation }) => conversation.polls);
  const busyPoll = useSlice(({ conversation }) => conversation.busyPoll);

  // The root has index 0, so index 1 below is the first reply and carries the divider; without
  // loaded replies there is none. The divider prefers the root's replyCount, which may exceed what
  // is loaded: with 20 of 40 replies here it says 40. Without that count it takes the list less
  // the root, 21 - 1 = 20.
  const messages = thread === undefined ? [] : [thread.root, ...thread.replies];
  // Looks at the loaded messages only, the root included, so the receipt can move to a later reply
  // when more are loaded.
  const lastOwnId = findLastMessageBy(user, messages)?.id;
  return (
    <div className="thread-message-list" aria-busy={loading}>
      {loading && <Loading text={translate(language, "답글을 불러오는 중…")} />}
      {error && <Notice kind="danger">{error}</Notice>}
      {messages.map((message, index) => {
        const { id } = message;
        // Takes the first poll that names the message. It is the very object from the state, so
        // the memo below holds as long as that poll is not replaced.
        const poll = polls.find(({ messageId }) => messageId === id);
        return (
          <Fragment key={id}>
            {index === 1 && (
              <div className="thread-reply-divider">
                {thread?.root.replyCount ?? messages.length - 1} {translate(language, "개의 답글")}
              </div>
            )}
            {id === markedId && <UnreadDivider language={language} />}
            <ThreadMessage
              message={message}
              view={view}
              isRoot={index === 0}
              poll={poll}
              isPollBusy={poll !== undefined && poll.id === busyPoll}
              receipt={id === lastOwnId ? receipts.get(id) : undefined}
              isHighlighted={id === highlightId}
              isEdited={id === editedId}
            />
          </Fragment>
        );
      })}
      {thread?.nextAfterSequence != null && (
        <MoreButton
          loading={loadingMore}
          label={translate(language, "답글 더 보기")}
          onMore={() => void loadMoreThreadReplies()}
          language={language}
        />
      )}
      <UnsentReplies clock={view.clock} />
    </div>
  );
}

interface ThreadMessageProps {
  message: Message;
  view: MessageView;
  isRoot: boolean;
  poll: Poll | undefined;
  isPollBusy: boolean;
  /**
   * Given only to the person's last own message in the list; without it no button for receipts is
   * drawn.
   */
  receipt: ReadReceipt | undefined;
  /**
   * Plain flags instead of the ids they come from: when the highlight moves from one message to
   * another, only these two get changed props.
   */
  isHighlighted: boolean;
  isEdited: boolean;
}

/**
 * The memo compares props by identity. A changed message must therefore be a new object, as
 * changeThreadMessage makes it; one altered in place would stay on screen as it was.
 */
const ThreadMessage = memo(function ThreadMessage({
  message,
  view,
  isRoot,
  poll,
  isPollBusy,
  receipt,
  isHighlighted,
  isEdited,
}: ThreadMessageProps) {
  const { openReadReceiptDetail } = useActions();
  // A system event gets no time in the line beside the author; the formats for its times reach it
  // through MessageContent.
  const { id, author, priority, createdAt, systemEvent } = message;
  const { language } = view.clock;
  // Conditions that do not hold leave false in the list, which the filter takes out: a highlighted
  // reply ends up with "thread-message search-target".
  const classes = [
    "thread-message",
    isRoot && "thread-root-message",
    isEdited && "being-edited",
    isHighlighted && "search-target",
  ];
  // A tabIndex of -1 lets code move the focus here without adding each message to the tab order.
  return (
    <article id={`thread-message-${id}`} className={classes.filter(Boolean).join(" ")} tabIndex={-1}>
      <AuthorPicture author={author} language={language} />
      <div className="thread-message-content">
        <div className="message-meta">
          <AuthorName author={author} />
          {systemEvent === undefined && (
            <time dateTime={createdAt}>
              {dateTimeFormat("time", view.clock).format(Date.parse(createdAt))}
            </time>
          )}
          {receipt && (
            <ReadReceiptButton
              receipt={receipt}
              language={language}
              onOpen={() => void openReadReceiptDetail(id)}
            />
          )}
        </div>
        <MessagePriorityLabel priority={priority} language={language} />
        <MessageContent message={message} view={view} poll={poll} isPollBusy={isPollBusy} />
      </div>
    </article>
  );
});
