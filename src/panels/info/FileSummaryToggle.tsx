import "./FileSummaryToggle.css";
import { type Language, translate } from "../../language/translate";
import { Icon } from "../../ui/Icon";

interface FileSummaryToggleProps {
  checked: boolean;
  language: Language;
  onChange: (checked: boolean) => void;
}

/** Shows the AI summaries under the files of a list, or hides them. */
export function FileSummaryToggle({ checked, language, onChange }: FileSummaryToggleProps) {
  return (
    <label
      className="file-summary-toggle"
      title={translate(language, "파일 카드 아래에 AI 요약을 함께 표시합니다.")}
    >
      <input type="checkbox" checked={checked} onChange={(event) => onChange(event.target.checked)} />
      <Icon name="sparkles" size={14} />
      {translate(language, "요약 함께 보기")}
    </label>
  );
}
