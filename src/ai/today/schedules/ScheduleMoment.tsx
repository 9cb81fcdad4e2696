/*
 * Shows the fields that say when a task comes, as its recurrence asks for them: a date and time
 * for a single run, otherwise a time of day, with a weekday or a day of the month where needed. It
 * keeps no state: values come from the form, and edits go back through onChange.
 */
import { type AiScheduleFields, lastScheduleDay } from "../../../contracts/ai/schedules";
import { useTranslate } from "../../../language/useTranslate";
import { formatDeviceDateTimeInput, parseDeviceDateTimeInput } from "../../../lib/device-date-time";
import { DateField } from "../../../ui/DateField";
import { SelectField } from "../../../ui/SelectField";
import { TextField } from "../../../ui/TextField";
import { TimeZoneField } from "../../../ui/TimeZoneField";

/**
 * The order matters: the weekday field finds its entry at dayOfWeek minus one, so 3 reads index 2,
 * which is Wednesday. A null day counts as 1 and shows Monday.
 */
const weekdays = [
  ["1", "월", "Mon"],
  ["2", "화", "Tue"],
  ["3", "수", "Wed"],
  ["4", "목", "Thu"],
  ["5", "금", "Fri"],
  ["6", "토", "Sat"],
  ["7", "일", "Sun"],
] as const;

interface ScheduleMomentProps {
  form: AiScheduleFields;
  /**
   * Gets just the fields that were edited; the receiver lays them over the rest of the form.
   */
  onChange: (change: Partial<AiScheduleFields>) => void;
}

/** When the task is due. A single run keeps to this device's clock, a repeated one to that of its time zone. */
export function ScheduleMoment({ form, onChange }: ScheduleMomentProps) {
  const t = useTranslate();
  const { recurrence, runOnceAt, deliveryTime, dayOfWeek, dayOfMonth, timeZone } = form;
  return (
    <>
      {recurrence === "once" ? (
        <DateField
          label={t("실행 시각(기기 시간)")}
          type="datetime-local"
          value={formatDeviceDateTimeInput(runOnceAt)}
          onChange={(value) => onChange({ runOnceAt: parseDeviceDateTimeInput(value) })}
        />
      ) : (
        <TextField
          label={t("실행 시간")}
          type="time"
          required
          value={deliveryTime}
          onChange={(value) => onChange({ deliveryTime: value })}
        />
      )}
      {recurrence === "weekly" && (
        <SelectField
          label={t("요일")}
          options={weekdays.map(([value, korean, english]) => ({ value, label: t(korean, english) }))}
          value={weekdays[(dayOfWeek ?? 1) - 1]?.[0] ?? "1"}
          onChange={(value) => onChange({ dayOfWeek: Number(value) })}
        />
      )}
      {recurrence === "monthly" && (
        <TextField
          label={t("매월 날짜")}
          type="number"
          min={1}
          max={lastScheduleDay}
          value={String(dayOfMonth ?? 1)}
          onChange={(value) => onChange({ dayOfMonth: Number(value) })}
        />
      )}
      <TimeZoneField value={timeZone} onChange={(value) => onChange({ timeZone: value })} />
    </>
  );
}
