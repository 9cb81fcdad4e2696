import { Fragment, memo } from "react";
import { buildMessageMenuKey } from "../state/overlays";
import { MessageRow } from "./MessageRow";
import { ResponseCards } from "./ResponseCards";
import type { TimelineRow } from "./rows";
import { UnreadDivider } from "./UnreadDivider";
import type { MessageView } from "./useMessageView";
import type { RowMarks } from "./useRowMarks";
import type { Reach } from "./useRowsAtHand";

function isWithin(reach: Reach | undefined, sequence: number): boolean {
  return reach !== undefined && reach.first <= sequence && sequence <= reach.last;
}

interface MessageBlockProps {
  rows: readonly TimelineRow[];
  view: MessageView;
  marks: RowMarks;
}

/** A stretch of the conversation, with the days that begin in it. */
export const MessageBlock = memo(function MessageBlock({ rows, view, marks }: MessageBlockProps) {
  return (
    <div className="message-block">
      {rows.map((row) => {
        const { id, sequence } = row.message;
        const poll = marks.polls.get(id);
        return (
          <Fragment key={id}>
            {row.divider && <div className="day-divider">{row.divider}</div>}
            <ResponseCards responses={marks.responses.get(id)} clock={view.clock} />
            {id === marks.unreadFromId && <UnreadDivider language={view.clock.language} />}
            <MessageRow
              row={row}
              view={view}
              poll={poll}
              isPollBusy={poll !== undefined && poll.id === marks.busyPoll}
              receipt={id === marks.receipt?.messageId ? marks.receipt : undefined}
              isTarget={id === marks.targetId}
              isHighlighted={id === marks.highlightId}
              isEdited={id === marks.editedId}
              isAtHand={
                isWithin(marks.atHand, sequence) || marks.menuKey === buildMessageMenuKey("timeline", id)
              }
            />
          </Fragment>
        );
      })}
    </div>
  );
});
