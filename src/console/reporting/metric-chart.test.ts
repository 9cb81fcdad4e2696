/*
 * Pins down the rounding of the scale and the placing of samples.
 */
import { expect, it } from "vitest";
import { buildMetricChart, niceScaleMaximum } from "./metric-chart";

// For example, 9.5 with a tenth added is 10.45, which rounds up to 20.
it.each([
  [undefined, 1],
  [0, 1],
  [1, 2],
  [3, 5],
  [9.5, 20],
  [42, 50],
  [46, 100],
  [91, 100],
])("puts %s under a scale of %s", (value, scale) => {
  expect(niceScaleMaximum(value)).toBe(scale);
});

it("places samples by their time, or evenly where the time says nothing", () => {
  const at = (second: number, value: number) => ({ sampledAt: `2027-01-01T00:00:0${second}Z`, value });
  const samples = [at(0, 0), at(1, 50), at(4, 0), at(5, Number.NaN)];
  // The span is four seconds, so the sample at one second stands at 80 of 320. NaN is left out.
  const chart = buildMetricChart(samples, "2027-01-01T00:00:00Z", "2027-01-01T00:00:04Z");
  expect(chart.line).toBe("0.0,84.0 80.0,45.0 320.0,84.0");
  expect(chart.area).toBe("0.0,84.0 0.0,84.0 80.0,45.0 320.0,84.0 320.0,84.0");
  expect(chart).toMatchObject({ current: 0, minimum: 0, maximum: 50, scaleMaximum: 100 });
  expect(buildMetricChart(samples).points.map(({ x }) => x)).toEqual([0, 160, 320]);
  expect(buildMetricChart([])).toMatchObject({ line: "", area: "", current: undefined, scaleMaximum: 1 });
});
