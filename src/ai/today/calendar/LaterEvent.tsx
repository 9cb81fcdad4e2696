/*
 * Tells the person that an approved event was saved although the day's list does not show it, and
 * renders nothing in other cases.
 */
import { serverNow } from "../../../api/server-clock";
import type { CalendarOperationPreview } from "../../../contracts/ai/calendar-operations";
import { usePreferences } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { dateTimeFormat } from "../../../lib/format";
import { Callout } from "../../../ui/Callout";
import { dayMs } from "../../dates/zoned-dates";

/** Says where an event has gone that is too far ahead for the list. */
export function LaterEvent({ approved: { after } }: { approved: CalendarOperationPreview }) {
  // Both hooks run before the early return, since React needs the same hooks on each render.
  const t = useTranslate();
  const preferences = usePreferences();
  // The counterpart of isNear in applyChange: a start exactly 24 hours ahead is not listed there,
  // so it is announced here; one minute earlier gives null.
  if (after === null || Date.parse(after.startAt) < serverNow() + dayMs) return null;
  const time = dateTimeFormat("written-date-time", preferences).format(Date.parse(after.startAt));
  return (
    <Callout kind="success">
      {t(
        `‘${after.title}’ 일정을 캘린더의 ${time}에 저장했습니다. 시작 24시간 전부터 이 목록에 보입니다.`,
        `“${after.title}” is in your calendar, on ${time}. It joins this list 24 hours before it begins.`,
      )}
    </Callout>
  );
}
