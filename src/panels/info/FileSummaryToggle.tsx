import "./FileSummaryToggle.css";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";

interface FileSummaryToggleProps {
  checked: boolean;
  onChange: (checked: boolean) => void;
}

/** Shows the AI summaries under the files of a list, or hides them. */
export function FileSummaryToggle({ checked, onChange }: FileSummaryToggleProps) {
  const t = useTranslate();
  return (
    <label className="file-summary-toggle" title={t("파일 카드 아래에 AI 요약을 함께 표시합니다.")}>
      <input type="checkbox" checked={checked} onChange={(event) => onChange(event.target.checked)} />
      <Icon name="sparkles" size={14} />
      {t("요약 함께 보기")}
    </label>
  );
}
