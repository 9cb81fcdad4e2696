/*
 * Lists the ranges a metrics chart can cover, from the shortest to the longest, with the texts
 * that go with each. The range is the code, the rest is for the reader.
 */
import type { MetricsRange } from "../../contracts/console/metrics";
import type { KnownText } from "../../language/texts";

/** How far back the charts may look. */
export const metricsRanges: readonly {
  readonly range: MetricsRange;
  readonly label: KnownText;
  readonly period: KnownText;
  /**
   * How long ago the range begins; a month counts as 30 days.
   */
  readonly start: KnownText;
}[] = [
  { range: "minute", label: "1분", period: "최근 1분", start: "1분 전" },
  { range: "five_minutes", label: "5분", period: "최근 5분", start: "5분 전" },
  { range: "thirty_minutes", label: "30분", period: "최근 30분", start: "30분 전" },
  { range: "hour", label: "1시간", period: "최근 1시간", start: "1시간 전" },
  { range: "day", label: "24시간", period: "최근 24시간", start: "24시간 전" },
  { range: "week", label: "1주일", period: "최근 1주일", start: "7일 전" },
  { range: "month", label: "1개월", period: "최근 1개월", start: "30일 전" },
];
