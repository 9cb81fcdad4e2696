export interface MetricSample {
  readonly sampledAt: string;
  readonly value: number;
}

export const chartWidth = 320;
export const baseline = 84;
const chartHeight = 78;
/** Where the quarters of the scale stand, from its top down to the baseline. */
export const gridLines = [1, 0.75, 0.5, 0.25, 0].map((share) => baseline - share * chartHeight);

/** The top of a scale that holds the percentage with room above it, in round figures. */
export function niceScaleMaximum(maximum: number | undefined): number {
  if (maximum === undefined || maximum <= 0) return 1;
  const top = Math.min(100, maximum * 1.1);
  const power = 10 ** Math.floor(Math.log10(top));
  const ratio = top / power;
  const step = [1, 2, 5].find((one) => ratio <= one) ?? 10;
  return Math.min(100, step * power);
}

/** Places samples in the chart by their time, and sums them up. Values that are no percentage are left out. */
export function buildMetricChart(samples: readonly MetricSample[], from?: string, to?: string) {
  const kept = samples.filter(({ value }) => value >= 0 && value <= 100);
  const values = kept.map(({ value }) => value);
  const maximum = values.length > 0 ? Math.max(...values) : undefined;
  const scaleMaximum = niceScaleMaximum(maximum);
  const start = Date.parse(from ?? "");
  const span = Date.parse(to ?? "") - start;

  const points = kept.map((sample, index) => {
    const share = (Date.parse(sample.sampledAt) - start) / span;
    const x =
      span > 0 && Number.isFinite(share)
        ? Math.min(1, Math.max(0, share))
        : index / Math.max(1, kept.length - 1);
    return { ...sample, x: x * chartWidth, y: baseline - (sample.value / scaleMaximum) * chartHeight };
  });
  const write = ({ x, y }: { x: number; y: number }) => `${x.toFixed(1)},${y.toFixed(1)}`;
  const line = points.map(write).join(" ");
  const [first, last] = [points[0], points.at(-1)];
  return {
    points,
    line,
    area:
      first && last ? `${write({ ...first, y: baseline })} ${line} ${write({ ...last, y: baseline })}` : "",
    current: values.at(-1),
    minimum: values.length > 0 ? Math.min(...values) : undefined,
    average: values.length > 0 ? values.reduce((sum, value) => sum + value, 0) / values.length : undefined,
    maximum,
    scaleMaximum,
  };
}

export const formatPercent = (value: number | undefined) =>
  value === undefined ? "—" : `${value.toFixed(1)}%`;
