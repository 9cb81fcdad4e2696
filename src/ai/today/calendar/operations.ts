import { confirmAiCalendarOperation, previewAiCalendarOperation } from "../../../api/ai/calendar";
import { serverNow } from "../../../api/server-clock";
import { doOnce } from "../../../api/unanswered";
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import type {
  CalendarOperationPreview,
  CalendarOperationRequest,
} from "../../../contracts/ai/calendar-operations";
import type { Core } from "../../../core/core";
import { isSame } from "../../../lib/is-same";
import { dayMs } from "../../dates/zoned-dates";
import { refreshToday, today } from "../today";
import { rebaseUpdate } from "./event-draft";

/** Prepares a change of a calendar. Of an event that was opened here, only what was changed since is sent. */
export async function prepareOperation(
  request: CalendarOperationRequest,
  opened: CalendarEvent | undefined,
  timeZone: string,
): Promise<CalendarOperationPreview> {
  const preview = await previewAiCalendarOperation(request);
  if (request.kind !== "update" || opened === undefined || preview.before === null) return preview;
  const rebased = rebaseUpdate(request, opened, preview.before, timeZone);
  return isSame(rebased.event, request.event) ? preview : previewAiCalendarOperation(rebased);
}

/** Carries out what a preview has shown: once, however often it is approved. */
export async function approveOperation(core: Core, approved: CalendarOperationPreview): Promise<void> {
  const confirm = () => confirmAiCalendarOperation(approved.operationId);
  const { status, event } = await doOnce(confirm, confirm);
  if (status === "failed") throw new Error("The calendar has not taken the change");
  today.patch(core, ({ briefing }) =>
    briefing
      ? { briefing: { ...briefing, calendarEvents: applyChange(briefing.calendarEvents, approved, event) } }
      : {},
  );
  refreshToday(core);
}

/** The events of the day with what has been approved: a calendar can take its time to tell of it. */
function applyChange(
  events: readonly CalendarEvent[],
  { kind, provider, before }: CalendarOperationPreview,
  changed: CalendarEvent | null,
): CalendarEvent[] {
  if (changed === null && kind !== "delete") return [...events];
  const isOther = ({ id, ...event }: CalendarEvent) =>
    event.provider !== provider || (id !== before?.id && id !== changed?.id);
  const isNear = changed !== null && Date.parse(changed.startAt) < serverNow() + dayMs;
  return [...events.filter(isOther), ...(isNear ? [changed] : [])].toSorted(
    (one, other) => Date.parse(one.startAt) - Date.parse(other.startAt),
  );
}
