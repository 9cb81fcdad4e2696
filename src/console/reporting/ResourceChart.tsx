/*
 * Draws one resource as a line with a filled area, along with its lowest, average and highest
 * value. `buildMetricChart` turns the samples into points and figures; the pointer's position is
 * the only state. From that position the nearest point is found on each render, and it replaces
 * the current value and the period in the caption until the pointer leaves. Without any points, a
 * text stands where the drawing would be.
 */
import "./ResourceChart.css";
import { useMemo, useState } from "react";
import { useLanguage, useTranslate } from "../../language/useTranslate";
import { localeOf } from "../../lib/locale";
import {
  baseline,
  buildMetricChart,
  chartWidth,
  formatPercent,
  gridLines,
  type MetricSample,
} from "./metric-chart";

interface ResourceChartProps {
  label: string;
  tone: "cpu" | "memory";
  samples: readonly MetricSample[];
  /**
   * Both ends are undefined as long as no history has arrived, and are handed to
   * `buildMetricChart` as they are.
   */
  from: string | undefined;
  to: string | undefined;
  period: string;
  start: string;
  detail: string;
}

/** One resource over time: the newest value in figures, and the one under the pointer. */
export function ResourceChart({ label, tone, samples, from, to, period, start, detail }: ResourceChartProps) {
  const t = useTranslate();
  const locale = localeOf(useLanguage());
  // Each move of the pointer renders anew; the memo spares rebuilding the chart for that. It holds
  // only while the caller passes the same `samples` array, so the array should not be created
  // inline.
  const chart = useMemo(() => buildMetricChart(samples, from, to), [samples, from, to]);
  // A horizontal position in the units of the drawing, not an index. When new samples arrive under
  // a resting pointer, the nearest point is therefore looked up again and cannot refer to one that
  // is gone.
  const [pointed, setPointed] = useState<number>();
  const { points, scaleMaximum } = chart;
  const last = points.at(-1);
  // Keeps the point with the smallest horizontal distance. On a tie the earlier one stays: at 10,
  // with points at 8 and 12, the one at 8 is chosen. An empty list gives undefined.
  const near =
    pointed === undefined
      ? undefined
      : points.reduce<(typeof points)[number] | undefined>(
          (best, point) => (best && Math.abs(best.x - pointed) <= Math.abs(point.x - pointed) ? best : point),
          undefined,
        );
  // The spoken name keeps to the current value and does not follow the pointer.
  const name = `${label}: ${last ? formatPercent(chart.current) : t("측정 중")}`;
  return (
    <figure className={`resource-chart ${tone}`}>
      <figcaption>
        <span>{label}</span>
        <strong>{formatPercent(near?.value ?? chart.current)}</strong>
        <small>{near ? new Date(near.sampledAt).toLocaleString(locale) : period}</small>
      </figcaption>
      <div className="resource-chart-drawing" role="img" aria-label={name}>
        {last ? (
          <>
            <svg
              viewBox={`0 0 ${chartWidth} 88`}
              preserveAspectRatio="none"
              aria-hidden="true"
              onPointerMove={({ currentTarget, clientX }) => {
                // Measured at each move, since the drawing is stretched to its box and its width
                // on screen may change.
                const { left, width } = currentTarget.getBoundingClientRect();
                // Converts screen pixels to drawing units: with left 100, width 200 and the
                // pointer at 150, it is (50 / 200) = 0.25 of `chartWidth`.
                setPointed(((clientX - left) / width) * chartWidth);
              }}
              onPointerLeave={() => setPointed(undefined)}
            >
              <path
                className="resource-chart-grid"
                d={gridLines.map((y) => `M0 ${y}H${chartWidth}`).join("")}
              />
              <polygon points={chart.area} />
              <polyline points={chart.line} />
              {near && <path className="resource-chart-pointer" d={`M${near.x} 0V${baseline}`} />}
              <path className="resource-chart-dot" d={`M${(near ?? last).x} ${(near ?? last).y}h0`} />
            </svg>
            <span className="resource-chart-top">{scaleMaximum}%</span>
            <span className="resource-chart-bottom">0%</span>
          </>
        ) : (
          <p>{t("측정 중…")}</p>
        )}
      </div>
      <dl>
        <div>
          <dt>{t("최저")}</dt>
          <dd>{formatPercent(chart.minimum)}</dd>
        </div>
        <div>
          <dt>{t("평균")}</dt>
          <dd>{formatPercent(chart.average)}</dd>
        </div>
        <div>
          <dt>{t("최고")}</dt>
          <dd>{formatPercent(chart.maximum)}</dd>
        </div>
      </dl>
      <p className="resource-chart-footer">
        <span>{start}</span>
        <span>{detail}</span>
        <span>{t("현재", "Now")}</span>
      </p>
    </figure>
  );
}
