/*
 * Edits the daily run within the draft of the retention rules: whether it is on, at what time and
 * in which time zone. The draft belongs to the caller, and changes go to it as partial edits.
 * Switching the schedule off only disables the other fields, so their values stay in the draft.
 */
import { useTranslate } from "../../../language/useTranslate";
import { Field } from "../../../ui/Field";
import { SwitchRow } from "../../../ui/SwitchRow";
import { TimeZoneField } from "../../../ui/TimeZoneField";
import { ConsoleCard } from "../../frame/ConsoleCard";
import type { RetentionRulesProps } from "./GlobalRetention";
import { parseTimeOfDay } from "./retention-texts";

/**
 * A time input takes only the form `HH:MM`: hour 9 and minute 5 must become `09:05`, as it would
 * show `9:5` as empty.
 */
const twoDigits = (number: number) => String(number).padStart(2, "0");

/** When the rules are applied every day without anybody asking. */
export function RetentionSchedule({ draft, onEdit }: RetentionRulesProps) {
  const t = useTranslate();
  // A half-filled time reports `badInput` and leaves the draft alone, whereas a fully cleared one
  // is a valid empty value and becomes 02:30.
  return (
    <ConsoleCard title={t("예약 실행")}>
      <SwitchRow
        title={t("매일 자동 삭제")}
        description={t("지정 시간 이후 하루 한 번 실행하며, 여러 워커가 있어도 작업은 하나만 생성됩니다.")}
        checked={draft.scheduleEnabled}
        onChange={(scheduleEnabled) => onEdit({ scheduleEnabled })}
      />
      <Field label={t("실행 시간")}>
        {(control) => (
          <input
            {...control}
            type="time"
            disabled={!draft.scheduleEnabled}
            value={`${twoDigits(draft.scheduleHour)}:${twoDigits(draft.scheduleMinute)}`}
            onChange={({ target }) => {
              // Whoever takes out only the minutes means another time of the same hour.
              if (!target.validity.badInput) onEdit(parseTimeOfDay(target.value));
            }}
          />
        )}
      </Field>
      <TimeZoneField
        disabled={!draft.scheduleEnabled}
        value={draft.scheduleTimezone}
        onChange={(scheduleTimezone) => onEdit({ scheduleTimezone })}
      />
    </ConsoleCard>
  );
}
