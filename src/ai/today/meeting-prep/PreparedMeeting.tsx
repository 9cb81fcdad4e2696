import "./PreparedMeeting.css";
import type { MeetingPrepArtifact } from "../../../contracts/ai/meeting-prep";
import { useCore } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { openReportSource } from "../open-report-source";

export function PreparedMeeting({ artifact }: { artifact: MeetingPrepArtifact }) {
  const t = useTranslate();
  const core = useCore();
  const { purpose, expectedOutcomes, insights, agenda, sourceMessageCount: count } = artifact;
  return (
    <div className="today-prepared">
      <h5>{t("회의 목적")}</h5>
      <p>{purpose}</p>
      <h5>{t("기대 결과")}</h5>
      <ul className="today-prepared-list">
        {expectedOutcomes.map((outcome) => (
          <li key={outcome}>{outcome}</li>
        ))}
      </ul>
      <h5>{t("확인할 내용")}</h5>
      <ul>
        {insights.map(({ text, sources }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: what is prepared never changes
          <li key={index} className="report-insight">
            {text}
            <span className="report-sources">
              {sources.map((source) => (
                <button
                  key={source.messageId}
                  type="button"
                  className="report-source"
                  onClick={() => openReportSource(core, source, "all")}
                >
                  {`#${source.channelDisplayName} · ${t("원문")}`}
                </button>
              ))}
            </span>
          </li>
        ))}
      </ul>
      <h5>{t("권장 안건")}</h5>
      <ol className="today-prepared-list">
        {agenda.map(({ title, minutes, reason }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: what is prepared never changes
          <li key={index}>
            {title}
            <small>
              {t(`${minutes}분`, `${minutes} min`)} · {reason}
            </small>
          </li>
        ))}
      </ol>
      <p className="today-form-note">{t(`${count}개 메시지 분석`, `${count} messages analyzed`)}</p>
    </div>
  );
}
