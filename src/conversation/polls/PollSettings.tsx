import "./PollSettings.css";
import { pickText } from "../../language/pick-text";
import type { Language } from "../../language/translate";
import { SelectField } from "../../ui/SelectField";
import { TextField } from "../../ui/TextField";
import { listFilledOptions, type PollDraft } from "./poll-draft";

interface PollSettingsProps {
  draft: PollDraft;
  language: Language;
  onChange: (part: Partial<PollDraft>) => void;
}

/** How people answer, who sees what, and when it ends. */
export function PollSettings({ draft, language, onChange }: PollSettingsProps) {
  const text = (korean: string, english: string) => pickText(language, korean, english);
  return (
    <div className="poll-settings">
      <SelectField
        label={text("응답 방식", "Response type")}
        options={[
          { value: "single", label: text("하나만 선택", "Single choice") },
          { value: "multiple", label: text("복수 선택", "Multiple choice") },
        ]}
        value={draft.kind}
        onChange={(kind) => onChange({ kind })}
      />
      {draft.kind === "multiple" && (
        <TextField
          type="number"
          label={text("최대 선택 수", "Maximum choices")}
          min={1}
          max={Math.max(1, listFilledOptions(draft).length)}
          value={draft.maxSelections}
          onChange={(maxSelections) => onChange({ maxSelections })}
        />
      )}
      <SelectField
        label={text("결과 공개", "Show results")}
        options={[
          { value: "always", label: text("항상 공개", "Always") },
          { value: "after_vote", label: text("응답 후 공개", "After voting") },
          { value: "after_close", label: text("마감 후 공개", "After closing") },
        ]}
        value={draft.resultsVisibility}
        onChange={(resultsVisibility) => onChange({ resultsVisibility })}
      />
      <SelectField
        label={text("자동 마감", "Automatic close")}
        options={[
          { value: "none", label: text("사용 안 함", "Never") },
          { value: "hour", label: text("1시간 후", "In 1 hour") },
          { value: "day", label: text("24시간 후", "In 24 hours") },
          { value: "week", label: text("7일 후", "In 7 days") },
          { value: "custom", label: text("직접 설정", "Custom") },
        ]}
        value={draft.closing}
        onChange={(closing) => onChange({ closing })}
      />
      {draft.closing === "custom" && (
        <TextField
          type="datetime-local"
          label={text("마감 일시", "Closing date and time")}
          value={draft.closingTime}
          onChange={(closingTime) => onChange({ closingTime })}
        />
      )}
      <div className="poll-settings-checks">
        <CheckRow
          label={text("익명 설문", "Anonymous poll")}
          note={text("응답자 이름을 표시하지 않습니다.", "Voter names are hidden.")}
          checked={draft.anonymous}
          onChange={(anonymous) => onChange({ anonymous })}
        />
        <CheckRow
          label={text("응답 변경 허용", "Allow vote changes")}
          note={text("마감 전까지 선택을 바꿀 수 있습니다.", "Choices can be changed before closing.")}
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
