import { confirmAiCalendarOperation, previewAiCalendarOperation } from "../../../api/ai/calendar";
import { doOnce } from "../../../api/unanswered";
import type { CalendarEvent } from "../../../contracts/ai/calendar";
import type {
  CalendarOperationPreview,
  CalendarOperationRequest,
} from "../../../contracts/ai/calendar-operations";
import { isSame } from "../../../lib/is-same";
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
export async function approveOperation({ operationId }: CalendarOperationPreview): Promise<void> {
  const confirm = () => confirmAiCalendarOperation(operationId);
  const { status } = await doOnce(confirm, confirm);
  if (status === "failed") throw new Error("The calendar has not taken the change");
}
