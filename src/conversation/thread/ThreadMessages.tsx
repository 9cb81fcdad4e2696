/*
 * Draws the thread held in the state as one list: root, divider with the reply count, replies, and
 * last the person's pending ones. The root and the replies are joined into one array, from which
 * the rows, the visible messages and the marks are worked out. Where more pages are to come, the
 * list is split at the sequence loaded so far and the button for more stands in the gap. An error
 * is shown by that button if there is one, otherwise by a callout.
 */
import "./ThreadMessages.css";
import { Fragment, useMemo, useRef } from "react";
import type { Message } from "../../contracts/messages";
import { useCore, useSlice } from "../../core/context";
import { retryOpening } from "../../core/messages/open";
import { loadMoreThreadReplies } from "../../core/messages/thread";
import { useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { Loading } from "../../ui/Loading";
import { MoreButton } from "../../ui/MoreButton";
import { UnreadDivider } from "../timeline/UnreadDivider";
import { findOwnMarks, useMessageMarks } from "../timeline/useMessageMarks";
import { useVisibleMessages } from "../timeline/useVisibleMessages";
import { describeReplies } from "./describe-replies";
import { PendingReplies } from "./PendingReplies";
import { ThreadMessage } from "./ThreadMessage";

/** The open thread: the message that began it, and its replies. */
export function ThreadMessages() {
  const t = useTranslate();
  const core = useCore();
  const list = useRef<HTMLDivElement>(null);
  const { thread, loading, loadingMore, error } = useSlice((state) => state.thread);
  // The root comes first, and draw relies on it: index 0 is the root and index 1 the first reply.
  // The memo keeps the same array until the thread object changes, so that rows need not be built
  // anew on other renders.
  const messages = useMemo(() => (thread === undefined ? [] : [thread.root, ...thread.replies]), [thread]);
  const rows = useMemo(() => messages.map((message) => ({ message, lead: true })), [messages]);
  const marks = useMessageMarks("thread", rows, useVisibleMessages(list, messages));
  // The loose comparison covers both a thread that is not loaded (undefined) and one with no
  // further page (null).
  const hasMore = thread?.nextAfterSequence != null;
  // With 40 here, replies up to 40 stand above the button and a newly arrived 57 below it. With no
  // further page the end is infinite, so the first filter takes everything and the second nothing.
  const end = thread?.nextAfterSequence ?? Number.POSITIVE_INFINITY;
  // The divider goes before the first reply, so a thread without replies has none. It shows the
  // root's own count, which can exceed the replies loaded; the number of loaded ones stands in
  // only where that count is missing.
  const draw = (message: Message) => (
    <Fragment key={message.id}>
      {message === messages[1] && (
        <div className="thread-reply-divider">
          {describeReplies(thread?.root.replyCount ?? messages.length - 1, t)}
        </div>
      )}
      {message.id === marks.unreadFromId && <UnreadDivider />}
      <ThreadMessage message={message} isRoot={message === messages[0]} {...findOwnMarks(marks, message)} />
    </Fragment>
  );
  return (
    <div ref={list} className="thread-message-list" aria-busy={loading}>
      {loading && <Loading text={t("답글을 불러오는 중…")} shape="people" />}
      {error && !hasMore && (
        <Callout
          kind="danger"
          className="info-resource-error"
          onRetry={thread === undefined ? () => retryOpening(core) : undefined}
        >
          {error}
        </Callout>
      )}
      {messages.filter(({ sequence }) => sequence <= end).map(draw)}
      {hasMore && (
        <MoreButton
          className="thread-load-more"
          loading={loadingMore}
          label={t("답글 더 보기")}
          failure={error}
          onMore={() => void loadMoreThreadReplies(core)}
        />
      )}
      {/* What has come since stands behind those that are still to be loaded. */}
      {messages.filter(({ sequence }) => sequence > end).map(draw)}
      <PendingReplies />
    </div>
  );
}
