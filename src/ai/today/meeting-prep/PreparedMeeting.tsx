/*
 * Lays out a finished meeting preparation from top to bottom: purpose, expected outcomes, insights
 * with their sources, a timed agenda and the number of messages read. It keeps no state and asks
 * for nothing; opening a source is left to InsightList, which gets "all" as its scope and a
 * function that names each source after its channel.
 */
import "./PreparedMeeting.css";
import type { MeetingPrepArtifact } from "../../../contracts/ai/meeting-prep";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { InsightList } from "../reports/InsightList";

/** What a meeting is about. */
export function PreparedMeeting({ artifact }: { artifact: MeetingPrepArtifact }) {
  const t = useTranslate();
  // The count goes bare into the Korean text, while the English one needs countOf to fit the noun
  // to the number.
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
      <InsightList
        insights={insights}
        scope="all"
        nameSource={({ channelDisplayName }) => `#${channelDisplayName} · ${t("원문")}`}
      />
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
      <p className="today-form-note">
        {t(`${count}개 메시지 분석`, `${countOf(count, "message")} analyzed`)}
      </p>
    </div>
  );
}
