import "./PollSettings.css";
import { useTranslate } from "../../language/useTranslate";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import { listFilledOptions, type PollDraft } from "./poll-draft";

interface PollSettingsProps {
  draft: PollDraft;
  onChange: (part: Partial<PollDraft>) => void;
}

/** How people answer, who sees what, and when it ends. */
export function PollSettings({ draft, onChange }: PollSettingsProps) {
  const t = useTranslate();
  return (
    <div className="poll-settings">
      <SelectField
        label={t("응답 방식", "Response type")}
        options={[
          { value: "single", label: t("하나만 선택", "Single choice") },
          { value: "multiple", label: t("복수 선택", "Multiple choice") },
        ]}
        value={draft.kind}
        onChange={(kind) => onChange({ kind })}
      />
      {draft.kind === "multiple" && (
        <TextField
          type="number"
          label={t("최대 선택 수", "Maximum choices")}
          min={1}
          max={Math.max(1, listFilledOptions(draft).length)}
          value={draft.maxSelections}
          onChange={(maxSelections) => onChange({ maxSelections })}
        />
      )}
      <SelectField
        label={t("결과 공개", "Show results")}
        options={[
          { value: "always", label: t("항상 공개", "Always") },
          { value: "after_vote", label: t("응답 후 공개", "After voting") },
          { value: "after_close", label: t("마감 후 공개", "After closing") },
        ]}
        value={draft.resultsVisibility}
        onChange={(resultsVisibility) => onChange({ resultsVisibility })}
      />
      <SelectField
        label={t("자동 마감", "Automatic close")}
        options={[
          { value: "none", label: t("사용 안 함", "Never") },
          { value: "hour", label: t("1시간 후", "In 1 hour") },
          { value: "day", label: t("24시간 후", "In 24 hours") },
          { value: "week", label: t("7일 후", "In 7 days") },
          { value: "custom", label: t("직접 설정", "Custom") },
        ]}
        value={draft.closing}
        onChange={(closing) => onChange({ closing })}
      />
      {draft.closing === "custom" && (
        <TextField
          type="datetime-local"
          label={t("마감 일시", "Closing date and time")}
          value={draft.closingTime}
          onChange={(closingTime) => onChange({ closingTime })}
        />
      )}
      <div className="poll-settings-checks">
        <CheckRow
          label={t("익명 설문", "Anonymous poll")}
          note={t("응답자 이름을 표시하지 않습니다.", "Voter names are hidden.")}
          checked={draft.anonymous}
          onChange={(anonymous) => onChange({ anonymous })}
        />
        <CheckRow
          label={t("응답 변경 허용", "Allow vote changes")}
          note={t("마감 전까지 선택을 바꿀 수 있습니다.", "Choices can be changed before closing.")}
          checked={draft.allowVoteChange}
          onChange={(allowVoteChange) => onChange({ allowVoteChange })}
        />
      </div>
    </div>
  );
}

interface CheckRowProps {
  label: string;
  note: string;
  checked: boolean;
  onChange: (checked: boolean) => void;
}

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
