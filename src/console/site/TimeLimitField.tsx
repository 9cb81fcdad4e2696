/*
 * Lets an administrator choose between no time limit, a limit in minutes and not at all. It keeps
 * no state of its own: each change hands a whole new state to `onChange`, and the minutes are
 * shown only in the limited mode.
 */
import { maxTimeLimitSeconds } from "../../contracts/policies";
import { useTranslate } from "../../language/useTranslate";
import { SelectField } from "../../ui/SelectField";
import { ConsoleCard } from "../frame/ConsoleCard";
import { NumberField } from "../frame/NumberField";
import type { TimeLimitState } from "./time-limits";

interface TimeLimitFieldProps {
  title: string;
  description: string;
  note: string;
  state: TimeLimitState;
  /**
   * Gets the complete state, not just the part that changed. The minutes survive a change of mode:
   * from 15 minutes to unlimited and back, 15 is there again.
   */
  onChange: (state: TimeLimitState) => void;
}

/** A card that says for how long after sending something is allowed. */
export function TimeLimitField({ title, description, note, state, onChange }: TimeLimitFieldProps) {
  // The policy's maximum is in seconds and the field counts minutes, hence the division by 60
  // below: 7200 seconds would allow up to 120.
  const t = useTranslate();
  return (
    <ConsoleCard title={title} description={description}>
      {/* The page has two of them: by ear each says what it is about. */}
      <fieldset className="console-card-form" aria-label={title}>
        <SelectField<TimeLimitState["mode"]>
          label={t("허용 범위")}
          options={[
            { value: "unlimited", label: t("언제든 가능") },
            { value: "limited", label: t("보낸 직후 일정 시간 동안만") },
            { value: "disabled", label: t("허용하지 않음") },
          ]}
          value={state.mode}
          onChange={(mode) => onChange({ ...state, mode })}
        />
        {state.mode === "limited" && (
          <NumberField
            label={t("허용 시간")}
            unit={t("분")}
            min={1}
            max={maxTimeLimitSeconds / 60}
            help={t("이 시간이 지나면 본인은 더 이상 할 수 없습니다.")}
            value={state.minutes}
            onChange={(minutes) => onChange({ ...state, minutes })}
          />
        )}
      </fieldset>
      <p>{note}</p>
    </ConsoleCard>
  );
}
