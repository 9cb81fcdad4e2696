import "./insights.css";
import type { AssistantScope } from "../../../contracts/ai/assistant";
import type { DailyRecapResult, RecapSource } from "../../../contracts/ai/recaps";
import { useCore, usePreferences } from "../../../core/context";
import { useTranslate } from "../../../language/useTranslate";
import { dateTimeFormat, numberFormat } from "../../../lib/format";
import { openReportSource } from "../open-report-source";

interface ReportProps {
  recap: NonNullable<DailyRecapResult["recap"]>;
  /** How far its sources reach. */
  scope: AssistantScope;
}

export function Report({ recap, scope }: ReportProps) {
  const t = useTranslate();
  const core = useCore();
  const preferences = usePreferences();
  const format = (moment: string) =>
    dateTimeFormat("short-date-time", preferences).format(Date.parse(moment));
  const { overview, insights, periodFrom, periodTo, sourceMessageCount, generatedAt } = recap;
  const count = numberFormat(preferences.language).format(sourceMessageCount);
  const name = ({ personal, channelDisplayName }: RecapSource, index: number) =>
    personal?.title ?? `${channelDisplayName} · ${t("원문")} ${index + 1}`;
  return (
    <article className="report">
      <p className="report-basis">{t(`${format(generatedAt)} 생성`, `Created ${format(generatedAt)}`)}</p>
      <p className="report-overview">{overview}</p>
      <ul>
        {insights.map(({ text, sources }, index) => (
          // biome-ignore lint/suspicious/noArrayIndexKey: a report never changes
          <li key={index} className="report-insight">
            {text}
            <span className="report-sources">
              {sources.map((source, position) => (
                <button
                  // biome-ignore lint/suspicious/noArrayIndexKey: a report never changes
                  key={position}
                  type="button"
                  className="report-source"
                  onClick={() => openReportSource(core, source, scope)}
                >
                  {name(source, position)}
                </button>
              ))}
            </span>
          </li>
        ))}
      </ul>
      <footer className="report-basis">
        {t(`${count}개 원문 분석`, `${count} messages analyzed`)} · {format(periodFrom)} ~ {format(periodTo)}
      </footer>
    </article>
  );
}
