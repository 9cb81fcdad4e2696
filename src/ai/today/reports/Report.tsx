/*
 * Lays out one finished report: when it was made, its overview, the insights with their sources,
 * and the period and number of messages behind it. Times follow the person's preferences. The
 * scope is passed through to InsightList, which needs it to open a source.
 */
import type { AssistantScope } from "../../../contracts/ai/assistant";
import type { DailyRecapResult, RecapSource } from "../../../contracts/ai/recaps";
import { usePreferences } from "../../../core/context";
import { countOf } from "../../../language/count-of";
import { useTranslate } from "../../../language/useTranslate";
import { dateTimeFormat, numberFormat } from "../../../lib/format";
import { InsightList } from "./InsightList";

interface ReportProps {
  recap: NonNullable<DailyRecapResult["recap"]>;
  /** How far its sources reach. */
  scope: AssistantScope;
}

export function Report({ recap, scope }: ReportProps) {
  const t = useTranslate();
  const preferences = usePreferences();
  // Takes the ISO strings of the recap, which Date.parse turns into the milliseconds that the
  // formatter is given.
  const format = (moment: string) =>
    dateTimeFormat("short-date-time", preferences).format(Date.parse(moment));
  const { overview, insights, periodFrom, periodTo, sourceMessageCount, generatedAt } = recap;
  const count = numberFormat(preferences.language).format(sourceMessageCount);
  // Something of the person's own goes by its title. A message has none, so it gets its channel
  // and place in the row: index 0 in a channel "general" gives "general · 원문 1".
  const name = ({ personal, channelDisplayName }: RecapSource, index: number) =>
    personal?.title ?? `${channelDisplayName} · ${t("원문")} ${index + 1}`;
  return (
    <article className="report">
      <p role="status" className="report-basis">
        {t(`${format(generatedAt)} 생성`, `Created ${format(generatedAt)}`)}
      </p>
      <p className="report-overview">{overview}</p>
      <InsightList insights={insights} scope={scope} nameSource={name} />
      <footer className="report-basis">
        {t(`${count}개 원문 분석`, `${countOf(sourceMessageCount, "message")} analyzed`)} ·{" "}
        {format(periodFrom)} ~ {format(periodTo)}
      </footer>
    </article>
  );
}
