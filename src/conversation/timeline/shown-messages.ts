/*
 * Picks the messages of the open conversation out of the loaded timeline and turns them into rows
 * and blocks for the list. A selector remembers its last inputs and result in a closure: equal
 * inputs return the same object, otherwise the messages are filtered, built into rows and cut into
 * blocks again, with the earlier ones handed in for reuse. That memory belongs to one selector, so
 * creating a new one for each call would lose it.
 */
import type { Message, SystemEventKind } from "../../contracts/messages";
import type { WorkspaceState } from "../../core/core";
import { getOpenConversation, isOpenConversation } from "../../core/navigation/view";
import type { ClockSettings } from "../../lib/format";
import { isSameUser, type Person } from "../../lib/people";
import { buildTimelineRows, cutIntoBlocks, type RowBlock, type TimelineRow } from "./rows";

// The others tell who came and went, which not everybody wants to read.
const alwaysShown: ReadonlySet<SystemEventKind> = new Set(["deleted", "drawing_quiz_winner", "direct_call"]);

function showsComingAndGoing({ account, team }: WorkspaceState): boolean {
  // A preference of false still beats the team's default, which counts only when the preference is
  // null or undefined, as when `me` is missing.
  return (
    account.me?.preferences.joinLeaveMessages ?? team.bootstrap.teamUserSettings.joinLeaveMessagesDefault
  );
}

function listShownMessages({ timeline, view }: WorkspaceState, comingAndGoing: boolean): Message[] {
  return timeline.messages.filter(
    ({ channelId, systemEvent }) =>
      isOpenConversation(view, channelId) &&
      (systemEvent === undefined || comingAndGoing || alwaysShown.has(systemEvent)),
  );
}

export interface ShownRows {
  rows: readonly TimelineRow[];
  blocks: readonly RowBlock[];
}

/** Selects the rows of the open conversation; all that has not changed stays the same object. */
export function createRowSelector(clock: ClockSettings): (state: WorkspaceState) => ShownRows {
  let shown: ShownRows = { rows: [], blocks: [] };
  let basis: readonly unknown[] = [];
  return (state) => {
    const comingAndGoing = showsComingAndGoing(state);
    const { timeline, view } = state;
    const next = [timeline.messages, getOpenConversation(view), comingAndGoing];
    // Compared by identity, position by position. The first call can't match, because `basis` is
    // still empty and the messages are an array.
    if (next.every((value, index) => value === basis[index])) return shown;
    basis = next;
    // The earlier rows may be reused because a selector's clock never changes; another clock needs
    // another selector.
    const rows = buildTimelineRows(listShownMessages(state, comingAndGoing), clock, shown.rows);
    shown = { rows, blocks: cutIntoBlocks(rows, shown.blocks) };
    return shown;
  };
}

/** The newest message that a person wrote. */
export function findLastMessageBy(person: Person, messages: readonly Message[]): Message | undefined {
  // Searches from the end, so the list must run from oldest to newest.
  return messages.findLast(
    ({ author, systemEvent }) => systemEvent === undefined && isSameUser(author, person),
  );
}
