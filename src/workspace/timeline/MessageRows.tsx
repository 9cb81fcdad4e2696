/*
 * Draws the open conversation as rows, then the messages still being sent, then the answers that
 * belong before no row. It reads the marks, polls and receipts from the state and resolves them
 * here, so that each row gets only its own poll, receipt and flags.
 */
import { Fragment, useMemo } from "react";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { translate } from "../../language/translate";
import { dateTimeFormat } from "../../lib/format";
import { useSlice } from "../core/context";
import { PendingMessageCard } from "../screen/PendingMessageCard";
import { buildPendingRows, groupResponses } from "../state/sending";
import { getLinkTarget, getOpenConversation, getSearchTarget } from "../state/view";
import { MessageRow } from "./MessageRow";
import type { TimelineRow } from "./rows";
import { findLastMessageBy } from "./shown-messages";
import { EphemeralResponseCard } from "./stand-ins";
import type { MessageView } from "./useMessageView";
import { useSettledList } from "./useTimelineScroll";

/**
 * One shared array for every render: a fresh [] in the selector below would be a new value each
 * time, and the answers would be grouped again although nothing had changed.
 */
const noResponses: SlashCommandResponse[] = [];

/** The messages with their days, what is being sent, and the answers to commands that only the person sees. */
export function MessageRows({ rows, view }: { rows: readonly TimelineRow[]; view: MessageView }) {
  const { clock } = view;
  const { language } = clock;
  const user = useSlice(({ team }) => team.bootstrap.user);
  const conversationId = useSlice((state) => getOpenConversation(state.view)?.id);
  const isLoading = useSlice(({ timeline }) => timeline.loadingFirstPage);
  const markedId = useSlice(({ conversation }) => conversation.unreadMarker?.messageId);
  // The target of a search goes before that of a link. With neither it is undefined, which equals
  // no row's id.
  const targetId = useSlice(
    (state) => getSearchTarget(state.view)?.id ?? getLinkTarget(state.view)?.messageId,
  );
  const highlightId = useSlice((state) => state.view.highlightId);
  const editedId = useSlice((state) => state.view.editingMessageId);
  const receipts = useSlice(({ conversation }) => conversation.receipts);
  const polls = useSlice(({ conversation }) => conversation.polls);
  const busyPoll = useSlice(({ conversation }) => conversation.busyPoll);
  const pending = useSlice(({ sending }) => sending.pending);
  const responses = useSlice(
    ({ sending }) => (conversationId && sending.responses[conversationId]) || noResponses,
  );

  // A map, because each row asks for its poll. If two polls name the same message, the later one
  // in the list wins.
  const pollsByMessage = useMemo(() => new Map(polls.map((poll) => [poll.messageId, poll])), [polls]);
  const responsesByMessage = useMemo(() => groupResponses(rows, responses), [rows, responses]);
  // Only this row gets a receipt. If the person wrote m1 and m4 and somebody else m5, it is m4; a
  // system event does not count, even with the person as its author.
  const lastOwnId = useMemo(
    () =>
      findLastMessageBy(
        user,
        rows.map(({ message }) => message),
      )?.id,
    [user, rows],
  );
  // Built anew at each render, unlike the values above. The hook below therefore gets the number
  // of pending rows and not the array, which would differ every time.
  const pendingRows = buildPendingRows(pending, conversationId ?? "", user, rows.at(-1), clock.timeZone);
  useSettledList(rows, pendingRows.length, responses.length, isLoading);

  // Called with each row's id, and once with undefined for the answers after the last row. Where
  // there is no group the result is undefined, which React draws as nothing.
  const drawResponses = (messageId: string | undefined) =>
    responsesByMessage
      .get(messageId)
      ?.map((response) => (
        <EphemeralResponseCard
          key={`${response.invocationId} ${response.createdAt}`}
          response={response}
          language={language}
          timeLabel={dateTimeFormat("time", clock).format(Date.parse(response.createdAt))}
        />
      ));

  return (
    <div className="message-rows">
      {rows.map((row) => {
        const { id } = row.message;
        // The check for undefined below is needed: with poll?.id alone, a message without a poll
        // would count as busy whenever busyPoll is undefined too.
        const poll = pollsByMessage.get(id);
        return (
          <Fragment key={id}>
            {row.divider && <div className="day-divider">{row.divider}</div>}
            {drawResponses(id)}
            {id === markedId && (
              <div className="message-unread-divider" role="status">
                {translate(language, "여기서부터 읽지 않음")}
              </div>
            )}
            <MessageRow
              row={row}
              view={view}
              poll={poll}
              isPollBusy={poll !== undefined && poll.id === busyPoll}
              receipt={id === lastOwnId ? receipts.get(id) : undefined}
              isTarget={id === targetId}
              isHighlighted={id === highlightId}
              isEdited={id === editedId}
            />
          </Fragment>
        );
      })}
      {pendingRows.map(({ message, lead }) => (
        <PendingMessageCard key={message.id} message={message} lead={lead} clock={clock} />
      ))}
      {drawResponses(undefined)}
    </div>
  );
}
