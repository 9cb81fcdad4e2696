import { useDeferredValue, useMemo, useRef } from "react";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { useCore, useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { getOpenConversation } from "../../core/navigation/view";
import { useMessageSettings } from "../message/MessageSettings";
import { slashResponses } from "../slash-commands/responses";
import { buildPendingRows, groupResponses } from "./added-rows";
import { MessageBlock } from "./MessageBlock";
import { OwnPendingMessage, OwnResponse } from "./OwnCards";
import { PlaceWhileDrawing } from "./PlaceWhileDrawing";
import { findScreenStart, type TimelineRow } from "./rows";
import type { ShownRows } from "./shown-messages";
import { findMarksAmong, useMessageMarks } from "./useMessageMarks";
import { useSettledList } from "./useTimelineScroll";
import { useVisibleMessages } from "./useVisibleMessages";

const noResponses: SlashCommandResponse[] = [];
const noGroups: ReturnType<typeof groupResponses> = new Map();

/** The rows from a sequence on: the same list where that is all of them. */
function cutBefore(sequence: number, rows: readonly TimelineRow[]): readonly TimelineRow[] {
  const [first] = rows;
  if (first === undefined || first.message.sequence >= sequence) return rows;
  return rows.filter(({ message }) => message.sequence >= sequence);
}

/** The messages with their days, what is being sent, and the answers to commands that only the person sees. */
export function MessageRows({ rows, blocks }: ShownRows) {
  const core = useCore();
  const { clock } = useMessageSettings();
  const user = useSlice(({ team }) => team.bootstrap.user);
  const conversationId = useSlice((state) => getOpenConversation(state.view)?.id);
  const isLoading = useSlice(({ timeline }) => timeline.loadingFirstPage);
  const hasGoneUp = useSlice(({ timeline }) => timeline.hasGoneUp);
  const pending = useSlice(({ sending }) => sending.pending);
  const responses = useFeatureState(
    slashResponses,
    (byConversation) => (conversationId && byConversation[conversationId]) || noResponses,
  );
  const list = useRef<HTMLDivElement>(null);
  const marks = useMessageMarks("timeline", rows, useVisibleMessages(list, rows));
  const groups = useMemo(
    () => (responses.length === 0 ? noGroups : groupResponses(rows, responses)),
    [rows, responses],
  );
  const latestResponses = groups.get(undefined);
  // Whatever stands below an answer begins a group of its own.
  const lastRow = latestResponses ? undefined : rows.at(-1);
  const pendingRows = buildPendingRows(pending, conversationId ?? "", user, lastRow, clock.timeZone);
  useSettledList(rows, pendingRows.length, responses.length, isLoading);

  // The end of a long list is seen at once; the rest follows while the reader already reads, or as soon as they go up.
  const loadedId = isLoading ? undefined : conversationId;
  const isDrawn = useDeferredValue(loadedId) === loadedId;
  const isOpening = !isDrawn && !hasGoneUp && marks.targetId === undefined;
  const drawnFrom = isOpening ? findScreenStart(rows, screen.height) : 0;

  return (
    <div ref={list} className="message-rows">
      <PlaceWhileDrawing core={core} rows={rows} drawnFrom={drawnFrom} />
      {blocks.map(({ number, rows: blockRows }) => (
        <MessageBlock
          key={number}
          rows={cutBefore(drawnFrom, blockRows)}
          marks={findMarksAmong(marks, blockRows)}
          responses={groups}
        />
      ))}
      {latestResponses?.map((response) => (
        <OwnResponse key={`${response.invocationId} ${response.createdAt}`} response={response} />
      ))}
      {pendingRows.map(({ message, lead }) => (
        <OwnPendingMessage key={message.id} message={message} lead={lead} />
      ))}
    </div>
  );
}
