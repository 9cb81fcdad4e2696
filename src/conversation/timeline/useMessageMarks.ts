import { useMemo } from "react";
import type { Message } from "../../contracts/messages";
import type { ReadReceipt } from "../../contracts/reading";
import { useSlice } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { findMenuMessageId, type MessageSurface } from "../message-actions/message-menus";
import { receiptState } from "../receipts/receipt-state";
import { findGroupStart, type TimelineRow } from "./rows";
import { findLastMessageBy } from "./shown-messages";
import type { MessageRange } from "./useVisibleMessages";

/** What sets single messages of a list apart. One object until some of it changes. */
export interface MessageMarks {
  /** From here on the person has marked everything as unread. */
  unreadFromId: string | undefined;
  /** A search or a link has led here. */
  targetId: string | undefined;
  highlightId: string | undefined;
  editedId: string | undefined;
  /** Who has read the person's last message, and the message beside whose time it says so. */
  receipt: ReadReceipt | undefined;
  receiptAtId: string | undefined;
  visible: MessageRange | undefined;
  /** The message whose menu is open. */
  menuId: string | undefined;
  /** All messages that one of the others names. */
  named: ReadonlySet<string | undefined>;
}

const noMarks: MessageMarks = {
  unreadFromId: undefined,
  targetId: undefined,
  highlightId: undefined,
  editedId: undefined,
  receipt: undefined,
  receiptAtId: undefined,
  visible: undefined,
  menuId: undefined,
  named: new Set(),
};

export function useMessageMarks(
  surface: MessageSurface,
  rows: readonly Pick<TimelineRow, "message" | "lead">[],
  visible: MessageRange | undefined,
): MessageMarks {
  const user = useSlice(({ team }) => team.bootstrap.user);
  const unreadFromId = useSlice(({ timeline }) => timeline.unreadMarker?.messageId);
  const targetId = useSlice(({ view }) => view.target?.messageId);
  const highlightId = useSlice(({ view }) => view.highlightId);
  const editedId = useSlice(({ view }) => view.editingMessageId);
  const receipts = useFeatureState(receiptState, ({ byMessage }) => byMessage);
  const menuId = useSlice(({ view }) => findMenuMessageId(surface, view.menu));

  const lastId = useMemo(
    () =>
      findLastMessageBy(
        user,
        rows.map(({ message }) => message),
      )?.id ?? "",
    [user, rows],
  );
  const receipt = receipts.get(lastId);
  const receiptAtId = useMemo(() => receipt && findGroupStart(rows, receipt.messageId), [rows, receipt]);
  return useMemo(
    () => ({
      unreadFromId,
      targetId,
      highlightId,
      editedId,
      receipt,
      receiptAtId,
      visible,
      menuId,
      named: new Set([receiptAtId, unreadFromId, targetId, highlightId, editedId, menuId]),
    }),
    [unreadFromId, targetId, highlightId, editedId, receipt, receiptAtId, visible, menuId],
  );
}

/** The marks for a stretch of the list: always the same ones where none of its messages is set apart. */
export function findMarksAmong(marks: MessageMarks, rows: readonly TimelineRow[]): MessageMarks {
  const isMarked = ({ message: { id, sequence } }: TimelineRow) =>
    marks.named.has(id) || isWithin(marks.visible, sequence);
  return rows.some(isMarked) ? marks : noMarks;
}

/** What sets one message apart, as properties that stay equal while nothing of its own changes. */
export interface OwnMarks {
  receipt: ReadReceipt | undefined;
  isTarget: boolean;
  isHighlighted: boolean;
  isEdited: boolean;
  /** It is in sight, or its menu is open wherever it has gone: it can be acted upon. */
  hasActions: boolean;
  hasMenu: boolean;
}

function isWithin(range: MessageRange | undefined, sequence: number): boolean {
  return range !== undefined && range.first <= sequence && sequence <= range.last;
}

export function findOwnMarks(marks: MessageMarks, { id, sequence }: Message): OwnMarks {
  return {
    receipt: id === marks.receiptAtId ? marks.receipt : undefined,
    isTarget: id === marks.targetId,
    isHighlighted: id === marks.highlightId,
    isEdited: id === marks.editedId,
    hasActions: isWithin(marks.visible, sequence) || id === marks.menuId,
    hasMenu: id === marks.menuId,
  };
}
