import { Fragment, memo, type RefObject, useEffect, useRef, useState } from "react";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { Nearness } from "../../ui/nearness";
import { MessageRow } from "../message/MessageRow";
import { OwnResponse } from "./OwnCards";
import type { TimelineRow } from "./rows";
import { UnreadDivider } from "./UnreadDivider";
import { findOwnMarks, type MessageMarks } from "./useMessageMarks";

interface MessageBlockProps {
  rows: readonly TimelineRow[];
  marks: MessageMarks;
  /** The answers to commands that stand before a message, by its id. */
  responses: ReadonlyMap<string | undefined, SlashCommandResponse[]>;
}

/** A stretch of the conversation, with the days that begin in it. */
export const MessageBlock = memo(function MessageBlock({ rows, marks, responses }: MessageBlockProps) {
  const element = useRef<HTMLDivElement>(null);
  const isNear = useNearness(element, rows.length > 0);
  return (
    <Nearness value={isNear}>
      <div ref={element} className="message-block">
        {rows.map((row) => {
          const { id } = row.message;
          const answers = responses.get(id);
          return (
            <Fragment key={id}>
              {row.divider && <div className="day-divider">{row.divider}</div>}
              {answers?.map((response) => (
                <OwnResponse key={`${response.invocationId} ${response.createdAt}`} response={response} />
              ))}
              {id === marks.unreadFromId && <UnreadDivider />}
              <MessageRow
                // Below an answer it needs its author's name, as nobody else has said it.
                row={answers ? { ...row, lead: true } : row}
                {...findOwnMarks(marks, row.message)}
              />
            </Fragment>
          );
        })}
      </div>
    </Nearness>
  );
});

/** Whether a block is less than a screen away. What is drawn at once when the list opens is taken to be. */
function useNearness(element: RefObject<HTMLElement | null>, isFirst: boolean): boolean {
  const [isNear, setNear] = useState(isFirst);
  useEffect(() => {
    const block = element.current;
    if (block === null) return;
    // A quick jump there and back is told at once, the latest last.
    const approach = new IntersectionObserver((moves) => setNear(moves.at(-1)?.isIntersecting ?? true), {
      root: block.closest(".message-scroll"),
      rootMargin: "100% 0px",
    });
    approach.observe(block);
    return () => approach.disconnect();
  }, [element]);
  return isNear;
}
