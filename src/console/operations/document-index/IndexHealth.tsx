/*
 * Sums up the state of the document index in one line: a word for its health, a sentence below it
 * and the time of the check. The health and the time come ready from the server and nothing is
 * judged here.
 */
import "./IndexHealth.css";
import type { DocumentRagStatus } from "../../../contracts/console/document-index";
import type { KnownText } from "../../../language/texts";
import { useLanguage, useTranslate } from "../../../language/useTranslate";
import { formatConsoleDateTime } from "../../frame/console-texts";

/**
 * One text for each health value, which the record type makes complete. The untranslated texts
 * stand here, and `t` is applied when the line is drawn.
 */
const states: Record<DocumentRagStatus["health"], KnownText> = {
  disabled: "비활성",
  healthy: "정상",
  degraded: "주의 필요",
  critical: "점검 필요",
};

/** How the whole way into the search stands, in one line. */
export function IndexHealth({ status: { health, enabled, checkedAt } }: { status: DocumentRagStatus }) {
  const t = useTranslate();
  const language = useLanguage();
  // `data-health` hands the raw value to the style sheet. The role makes this a live region, so a
  // screen reader can announce a change that comes with a regular renewal. The sentence goes by
  // `enabled` and not by the health, so it can explain that the feature is switched off.
  return (
    <div className="index-health" data-health={health} role="status">
      <span>
        <strong>{t(states[health])}</strong>
        <small>
          {enabled
            ? t("스토리지 → 문서 추출 → 청크 저장 → OpenSearch 반영 상태입니다.")
            : t("AI 설정에서 문서 RAG가 비활성화되어 있습니다.")}
        </small>
      </span>
      <time dateTime={checkedAt}>{formatConsoleDateTime(t, checkedAt, language)}</time>
    </div>
  );
}
