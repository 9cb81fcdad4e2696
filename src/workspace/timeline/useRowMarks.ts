import { useMemo } from "react";
import type { Poll } from "../../contracts/activities";
import type { ReadReceipt } from "../../contracts/reading";
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { useSlice } from "../core/context";
import { groupResponses } from "../state/sending";
import { getLinkTarget, getSearchTarget } from "../state/view";
import type { TimelineRow } from "./rows";
import { findLastMessageBy } from "./shown-messages";
import type { Reach } from "./useRowsAtHand";

/** What sets single messages of the list apart. One object until some of it changes. */
export interface RowMarks {
  /** From here on the person has marked everything as unread. */
  unreadFromId: string | undefined;
  /** A search or a link has led here. */
  targetId: string | undefined;
  highlightId: string | undefined;
  editedId: string | undefined;
  /** Who has read the person's last message. */
  receipt: ReadReceipt | undefined;
  polls: ReadonlyMap<string, Poll>;
  busyPoll: string | undefined;
  /** The messages that can be acted upon, and the one whose menu is open wherever it has gone. */
  atHand: Reach | undefined;
  menuKey: string | undefined;
  /** The answers that stand before a message, or, under no id, after the last one. */
  responses: ReadonlyMap<string | undefined, SlashCommandResponse[]>;
}

const none: RowMarks["responses"] = new Map();

export function useRowMarks(
  rows: readonly TimelineRow[],
  allResponses: readonly SlashCommandResponse[],
  atHand: Reach | undefined,
): RowMarks {
  const user = useSlice(({ team }) => team.bootstrap.user);
  const unreadFromId = useSlice(({ conversation }) => conversation.unreadMarker?.messageId);
  const targetId = useSlice(({ view }) => getSearchTarget(view)?.id ?? getLinkTarget(view)?.messageId);
  const highlightId = useSlice(({ view }) => view.highlightId);
  const editedId = useSlice(({ view }) => view.editingMessageId);
  const receipts = useSlice(({ conversation }) => conversation.receipts);
  const allPolls = useSlice(({ conversation }) => conversation.polls);
  const busyPoll = useSlice(({ conversation }) => conversation.busyPoll);
  const menuKey = useSlice(({ overlays }) => overlays.reactionPickerKey ?? overlays.messageMenuKey);

  const polls = useMemo(() => new Map(allPolls.map((poll) => [poll.messageId, poll])), [allPolls]);
  const responses = useMemo(
    () => (allResponses.length === 0 ? none : groupResponses(rows, allResponses)),
    [rows, allResponses],
  );
  const receipt = useMemo(() => {
    const last =
      receipts.size === 0
        ? undefined
        : findLastMessageBy(
            user,
            rows.map(({ message }) => message),
          );
    return last && receipts.get(last.id);
  }, [user, rows, receipts]);
  return useMemo(
    () => ({
      unreadFromId,
      targetId,
      highlightId,
      editedId,
      receipt,
      polls,
      busyPoll,
      atHand,
      menuKey,
      responses,
    }),
    [unreadFromId, targetId, highlightId, editedId, receipt, polls, busyPoll, atHand, menuKey, responses],
  );
}
