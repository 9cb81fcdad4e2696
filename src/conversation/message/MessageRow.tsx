/*
 * Turns a timeline row and its marks into an article: a picture or a gutter time at the side, the
 * content with its thread summary, and an action bar while useTouch asks for one. Whether the row
 * leads its group decides between picture and time, and whether a line with the author's name is
 * possible. The reply context above a text and the summary below it both open the thread.
 */
import "./MessageRow.css";
import { memo, Suspense } from "react";
import type { Message, SystemEventKind } from "../../contracts/messages";
import { useCore } from "../../core/context";
import { openThread } from "../../core/navigation/navigate";
import type { Translate } from "../../language/translate";
import { useTranslate } from "../../language/useTranslate";
import { dateTimeFormat } from "../../lib/format";
import { truncateText } from "../../lib/message-text";
import { Icon } from "../../ui/Icon";
import { MessagePriorityLabel } from "../../ui/MessagePriorityLabel";
import { RelativeTime } from "../../ui/RelativeTime";
import { readPlainText } from "../markdown/plain-text";
import { MessageActionBar } from "../message-actions/feature";
import { ReadReceiptButton } from "../receipts/ReadReceiptButton";
import { describeReplies } from "../thread/describe-replies";
import type { TimelineRow } from "../timeline/rows";
import type { OwnMarks } from "../timeline/useMessageMarks";
import { useTouch } from "../timeline/useTouch";
import { AuthorName } from "./AuthorName";
import { AuthorPicture } from "./AuthorPicture";
import { WholeText } from "./FoldingText";
import { toGutterTime } from "./gutter-time";
import { MessageContent } from "./MessageContent";
import { useMessageSettings } from "./MessageSettings";

/**
 * These events keep the name and the full-size picture above them. The sentence for a deleted
 * message, for one, names nobody, so without that line its author would be lost.
 */
const eventsOfAuthor: ReadonlySet<SystemEventKind> = new Set(["deleted", "direct_call"]);

interface MessageRowProps extends OwnMarks {
  /**
   * memo compares props by identity. A row object built anew draws the message again even with
   * equal fields, and one changed in place would not be drawn at all.
   */
  row: TimelineRow;
}

/** One message of the conversation. It is drawn again only when something of its own has changed. */
export const MessageRow = memo(function MessageRow({
  row: { message, lead, createdAt },
  receipt,
  isTarget,
  isHighlighted,
  isEdited,
  hasActions,
  hasMenu,
}: MessageRowProps) {
  const { hasBar, handlers } = useTouch("timeline", message, { hasActions, hasMenu });
  const { clock } = useMessageSettings();
  const { author, systemEvent } = message;
  // Formatted once for two uses: a lead shows it whole beside the name, the others show it cut by
  // toGutterTime, where "PM 3:05" becomes "3:05".
  const time = dateTimeFormat("time", clock).format(createdAt);
  // Most events tell in their own words who did something; a name above them would say it twice.
  const isPlainEvent = systemEvent !== undefined && !eventsOfAuthor.has(systemEvent);
  // Stands in one of two places: in the name line of a lead, or straight above the text of a row
  // that follows. A plain event that leads has no name line, and so shows no priority.
  const priority = <MessagePriorityLabel priority={message.priority} />;
  // An entry whose condition fails is false or undefined and is filtered out before the join. A
  // deleted message gets "system-event" but not "plain-event", since it is in eventsOfAuthor.
  const classes = [
    "message",
    lead && "lead",
    author.source === "incoming_webhook" && "incoming-webhook",
    systemEvent && "system-event",
    isPlainEvent && "plain-event",
    `priority-${message.priority}`,
    isEdited && "being-edited",
    isHighlighted && "search-target",
    hasMenu && "message-touched",
  ];
  // For an event data-summary-selectable is undefined, and React then leaves the attribute off
  // instead of writing "false"; a selector for its mere presence finds ordinary messages only.
  return (
    <article
      id={`message-${message.id}`}
      className={classes.filter(Boolean).join(" ")}
      data-message-id={message.id}
      data-message-sequence={message.sequence}
      data-summary-selectable={systemEvent === undefined ? true : undefined}
      {...handlers}
    >
      {lead ? (
        <AuthorPicture author={author} size={isPlainEvent ? "small" : "normal"} />
      ) : (
        <time className="message-gutter" dateTime={message.createdAt}>
          {toGutterTime(time)}
        </time>
      )}
      <div className="message-content">
        {lead && !isPlainEvent && (
          <div className="message-meta">
            <AuthorName author={author} />
            {systemEvent === undefined && <time dateTime={message.createdAt}>{time}</time>}
            {receipt && <ReadReceiptButton channelId={message.channelId} receipt={receipt} />}
            {priority}
            {message.rootMessageId && <ReplyContext message={message} />}
          </div>
        )}
        {!lead && priority}
        <div className="message-said">
          <WholeText value={isTarget}>
            <MessageContent message={message} />
          </WholeText>
          <ThreadSummary message={message} />
        </div>
      </div>
      {hasBar && (
        <Suspense>
          <MessageActionBar message={message} surface="timeline" />
        </Suspense>
      )}
    </article>
  );
});

/** More than a line has room for: every reply to a long report would read all of it. */
const maxContextLength = 300;

/** What a reply answers; it leads to the thread. A reply always starts a group, so that there is room beside the name. */
function ReplyContext({ message }: { message: Message }) {
  const t = useTranslate();
  const core = useCore();
  // May be missing even though the message has a root. The button then still leads to the thread,
  // with the general title and no excerpt.
  const { replyContext } = message;
  return (
    <button type="button" className="message-reply-context" onClick={() => openThread(core, message)}>
      <Icon name="reply" size={14} />
      <span className="message-reply-context-title">{describeReply(replyContext, t)}</span>
      {replyContext && (
        <span className="message-reply-context-text">
          {readPlainText(truncateText(replyContext.text, maxContextLength))}
        </span>
      )}
    </button>
  );
}

/**
 * Without a context there is no name to give, so the wording speaks of the thread's first message
 * in general.
 */
function describeReply(context: Message["replyContext"], t: Translate): string {
  if (!context) return t("스레드 원문에 대한 답글");
  const name = context.authorDisplayName;
  return t(`${name}님의 메시지에 대한 답글`, `Reply to ${name}`);
}

/** How many replies a message has got, and when the last one came. */
function ThreadSummary({ message }: { message: Message }) {
  const t = useTranslate();
  const core = useCore();
  // A missing count is taken as zero, and such a message gets no button. The early return has to
  // stay below the hooks, because React needs the same hooks in every draw.
  const { replyCount = 0, lastReplyAt } = message;
  if (replyCount === 0) return null;
  return (
    <button type="button" className="message-thread-summary" onClick={() => openThread(core, message)}>
      <Icon name="reply" size={14} />
      <strong>{describeReplies(replyCount, t)}</strong>
      {lastReplyAt && (
        <span>
          {t("최근 답글")} <RelativeTime time={lastReplyAt} />
        </span>
      )}
    </button>
  );
}
