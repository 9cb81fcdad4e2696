/*
 * Shows the settings of a draft that its parent owns; nothing is kept here. Each field reports
 * just its own key, which the parent merges into the draft. Two fields depend on another: the
 * maximum number of choices appears for a multiple choice, the date for a custom closing. Hiding
 * them does not clear their values, so switching back brings the typed text again, and
 * buildPollRequest ignores what does not apply.
 */
import "./PollSettings.css";
import { useTranslate } from "../../language/useTranslate";
import { DateField } from "../../ui/DateField";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import { listFilledOptions, type PollDraft } from "./poll-draft";

interface PollSettingsProps {
  /**
   * Read for more than the settings: the number of filled options is the upper limit of the
   * choices, and it is held at 1 or more while nothing is filled in.
   */
  draft: PollDraft;
  /**
   * Takes only the changed keys. Passing a whole draft would put back older values of the other
   * fields.
   */
  onChange: (part: Partial<PollDraft>) => void;
}

/** How people answer, who sees what, and when it ends. */
export function PollSettings({ draft, onChange }: PollSettingsProps) {
  const t = useTranslate();
  return (
    <div className="poll-settings">
      <SelectField
        label={t("응답 방식")}
        options={[
          { value: "single", label: t("하나만 선택") },
          { value: "multiple", label: t("복수 선택") },
        ]}
        value={draft.kind}
        onChange={(kind) => onChange({ kind })}
      />
      {draft.kind === "multiple" && (
        <TextField
          type="number"
          label={t("최대 선택 수")}
          min={1}
          max={Math.max(1, listFilledOptions(draft).length)}
          value={draft.maxSelections}
          onChange={(maxSelections) => onChange({ maxSelections })}
        />
      )}
      <SelectField
        label={t("결과 공개")}
        options={[
          { value: "always", label: t("항상 공개") },
          { value: "after_vote", label: t("응답 후 공개") },
          { value: "after_close", label: t("마감 후 공개") },
        ]}
        value={draft.resultsVisibility}
        onChange={(resultsVisibility) => onChange({ resultsVisibility })}
      />
      <SelectField
        label={t("자동 마감")}
        options={[
          { value: "none", label: t("사용 안 함", "Never") },
          { value: "hour", label: t("1시간 후") },
          { value: "day", label: t("24시간 후") },
          { value: "week", label: t("7일 후") },
          { value: "custom", label: t("직접 설정") },
        ]}
        value={draft.closing}
        onChange={(closing) => onChange({ closing })}
      />
      {draft.closing === "custom" && (
        <DateField
          type="datetime-local"
          label={t("마감 일시")}
          value={draft.closingTime}
          onChange={(closingTime) => onChange({ closingTime })}
        />
      )}
      <div className="poll-settings-checks">
        <CheckRow
          label={t("익명 설문")}
          note={t("응답자 이름을 표시하지 않습니다.")}
          checked={draft.anonymous}
          onChange={(anonymous) => onChange({ anonymous })}
        />
        <CheckRow
          label={t("응답 변경 허용")}
          note={t("마감 전까지 선택을 바꿀 수 있습니다.")}
          checked={draft.allowVoteChange}
          onChange={(allowVoteChange) => onChange({ allowVoteChange })}
        />
      </div>
    </div>
  );
}

/**
 * The parent holds the checked state, so the box changes only once onChange has led to a new
 * value.
 */
interface CheckRowProps {
  label: string;
  note: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
}

/**
 * The label wraps the box and both texts, so a press on the note toggles it too, without an id to
 * tie them together.
 */
function CheckRow({ label, note, checked, onChange }: CheckRowProps) {
  return (
    <label className="poll-settings-check">
      <input type="checkbox" checked={checked} onChange={(event) => onChange(event.target.checked)} />
      <span>
        {label}
        <small>{note}</small>
      </span>
    </label>
  );
}
