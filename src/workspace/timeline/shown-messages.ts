/*
 * Decides which messages of the timeline are shown and has rows built from them. A selector first
 * settles whether comings and goings count, then filters, and keeps its last result, so that an
 * unchanged state gives the same array back.
 */
import type { Message, SystemEventKind } from "../../contracts/messages";
import type { ClockSettings } from "../../lib/format";
import { isSameUser, type Person } from "../../lib/people";
import type { WorkspaceState } from "../core/core";
import { isOpenConversation } from "../state/view";
import { buildTimelineRows, type TimelineRow } from "./rows";

// The others tell who came and went, which not everybody wants to read.
const alwaysShown: ReadonlySet<SystemEventKind> = new Set(["deleted", "drawing_quiz_winner", "direct_call"]);

/**
 * The person's own choice wins even when it is false; the team's default counts only where that
 * choice is missing.
 */
function showsComingAndGoing({ account, team }: WorkspaceState): boolean {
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

/** Selects the rows of the open conversation: the same list until one of them changes. */
export function createRowSelector(clock: ClockSettings): (state: WorkspaceState) => TimelineRow[] {
  let rows: TimelineRow[] = [];
  let basis: readonly unknown[] = [];
  return (state) => {
    const comingAndGoing = showsComingAndGoing(state);
    const { timeline, view } = state;
    // What the rows depend on besides the clock, which is fixed for each selector. A new condition
    // in the filter must be added here too, or outdated rows would come back.
    const next = [
      timeline.messages,
      view.selectedChannelId,
      view.selectedDirectMessageId,
      view.mail === undefined,
      comingAndGoing,
    ];
    // Compares by identity. At the first call the basis is empty, so the message list differs from
    // undefined and the rows are built.
    if (next.every((value, index) => value === basis[index])) return rows;
    basis = next;
    rows = buildTimelineRows(listShownMessages(state, comingAndGoing), clock, rows);
    return rows;
  };
}

/** The newest message that a person wrote. */
export function findLastMessageBy(person: Person, messages: readonly Message[]): Message | undefined {
  // Searches from the end, so the messages must come oldest first.
  return messages.findLast(
    ({ author, systemEvent }) => systemEvent === undefined && isSameUser(author, person),
  );
}
