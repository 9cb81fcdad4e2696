/*
 * Draws a run of rows. Before a message come, in this order, its day divider, the answers to
 * commands and the unread divider.
 */
import { Fragment, memo } from "react";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { MessageRow } from "./MessageRow";
import { ResponseCards } from "./ResponseCards";
import type { TimelineRow } from "./rows";
import { UnreadDivider } from "./UnreadDivider";
import { findOwnMarks, type MessageMarks } from "./useMessageMarks";
import type { MessageView } from "./useMessageView";

interface MessageBlockProps {
  /**
   * The memo compares this by identity, like the other props: an equal but new array draws the
   * block again, while one altered in place would leave the old rows on screen.
   */
  rows: readonly TimelineRow[];
  view: MessageView;
  /**
   * The marks for the block as a whole; findOwnMarks turns them into the props of each row.
   */
  marks: MessageMarks;
  /** The answers to commands that stand before a message, by its id. */
  responses: ReadonlyMap<string | undefined, SlashCommandResponse[]>;
}

/** A stretch of the conversation, with the days that begin in it. */
export const MessageBlock = memo(function MessageBlock({ rows, view, marks, responses }: MessageBlockProps) {
  return (
    <div className="message-block">
      {rows.map((row) => {
        const { id } = row.message;
        return (
          <Fragment key={id}>
            {row.divider && <div className="day-divider">{row.divider}</div>}
            <ResponseCards responses={responses.get(id)} clock={view.clock} />
            {id === marks.unreadFromId && <UnreadDivider language={view.clock.language} />}
            <MessageRow row={row} view={view} {...findOwnMarks(marks, row.message)} />
          </Fragment>
        );
      })}
    </div>
  );
});
