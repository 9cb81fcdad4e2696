/*
 * Draws a checkbox bound to the shared fileSummaries state. Ticking it calls showListedSummaries,
 * which patches the state and then writes the choice to storage. The box is controlled, so it
 * shows the patched value that comes back through useFeatureState, the same flag that FileSummary
 * and ListedFileSummary read.
 */
import "./FileSummaryToggle.css";
import { useCore } from "../../core/context";
import { useFeatureState } from "../../core/feature-state";
import { useTranslate } from "../../language/useTranslate";
import { Icon } from "../../ui/Icon";
import { fileSummaries, showListedSummaries } from "./file-summaries";

/** Shows the AI summaries under the files of every list, or hides them. */
export function FileSummaryToggle() {
  const t = useTranslate();
  const core = useCore();
  const areShown = useFeatureState(fileSummaries, (state) => state.areShown);
  return (
    <label className="file-summary-toggle" title={t("파일 카드 아래에 AI 요약을 함께 표시합니다.")}>
      <input
        type="checkbox"
        checked={areShown}
        onChange={(event) => showListedSummaries(core, event.target.checked)}
      />
      <Icon name="sparkles" size={14} />
      {t("요약 함께 보기")}
    </label>
  );
}
