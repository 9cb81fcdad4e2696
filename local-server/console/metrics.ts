/*
 * Answers the console's requests for machine load from a formula of the clock, so nothing is
 * measured or stored. The current reading and the history both call the same function, and the
 * same moment gives the same figures in either. The history request turns the chosen range into a
 * span and a bucket width, then evaluates the formula once per bucket. Service sizes come from a
 * fixed table and do not follow the load.
 */
import {
  MetricsHistory,
  MetricsHistoryQuery,
  type MetricsRange,
  type ServiceKey,
  SystemMetrics,
} from "../../src/contracts/console/metrics";
import { adminRoute, type Route } from "../core/route";

const gigabyte = 2 ** 30;
const mostPoints = 360;
const sampleSeconds = 10;
const rangeSeconds: Record<MetricsRange, number> = {
  minute: 60,
  five_minutes: 300,
  thirty_minutes: 1800,
  hour: 3600,
  day: 86_400,
  week: 604_800,
  month: 2_592_000,
};

/**
 * Each row holds the key, the memory in gigabytes and the number of processes.
 */
const services: readonly [ServiceKey, number, number][] = [
  ["haproxy", 0.1, 2],
  ["web", 0.2, 2],
  ["api", 1.6, 4],
  ["worker", 0.8, 3],
  ["postgres", 3.2, 18],
  ["pgbouncer", 0.05, 1],
  ["redis", 0.4, 1],
  ["opensearch", 4.1, 1],
  ["tika", 0.9, 1],
  ["search_worker", 0.3, 1],
  ["ai_worker", 0.7, 2],
];

/** What the machine was doing at a moment: busier at noon than at night, and never twice the same. */
function loadAt(time: number): { cpu: number; memory: number } {
  const wave = (minutes: number) => Math.sin((time / 60_000 / minutes) * 2 * Math.PI);
  const cpu = 24 + 12 * wave(1440) + 7 * wave(47) + 5 * wave(3.1) + 3 * wave(0.7);
  // The four swings of cpu add up to 27 around 24, so the sum could reach -3; the floor of 2 keeps
  // it positive. Memory stays between 55 and 67 and needs no floor.
  return { cpu: Math.max(2, cpu), memory: 61 + 4 * wave(1440) + 2 * wave(90) };
}

export const metricsRoutes: readonly Route[] = [
  adminRoute("GET", "/admin/system-metrics", (call) => {
    const now = Date.now();
    const { cpu, memory } = loadAt(now);
    const totalBytes = 32 * gigabyte;
    return call.answer(SystemMetrics, {
      sampledAt: new Date(now).toISOString(),
      uptimeSeconds: Math.round((now - Date.parse(call.company.startedAt)) / 1000),
      cpu: { utilizationPercent: cpu, logicalCores: 16, loadAverage1m: cpu / 7 },
      memory: { usedBytes: (totalBytes * memory) / 100, totalBytes, utilizationPercent: memory },
      diskIo: {
        available: true,
        utilizationPercent: cpu / 3,
        readBytesPerSecond: cpu * 41_000,
        writeBytesPerSecond: cpu * 87_000,
      },
      services: services.map(([key, size, processCount]) => {
        // A service that is down reports null memory and no processes, whatever its row says.
        const isDown = key === "tika" || key === "search_worker";
        return {
          key,
          status: isDown ? ("down" as const) : ("up" as const),
          memoryBytes: isDown ? null : Math.round(size * gigabyte),
          processCount: isDown ? 0 : processCount,
        };
      }),
    });
  }),
  adminRoute("GET", "/admin/system-metrics/history", (call) => {
    const { range } = call.query(MetricsHistoryQuery);
    const seconds = rangeSeconds[range];
    // Short ranges are held at the 10-second sample step and long ones are widened to keep the
    // chart near 360 points. A minute gives ceil(60 / 360) = 1, raised to 10; a week gives 604800
    // / 360 = 1680.
    const bucketSeconds = Math.max(sampleSeconds, Math.ceil(seconds / mostPoints));
    const to = Date.now();
    const from = to - seconds * 1000;
    // The added one puts a point on both ends of the span: a minute makes 60 / 10 + 1 = 7 points,
    // a week 361.
    const points = Array.from({ length: Math.floor(seconds / bucketSeconds) + 1 }, (_, index) => {
      const time = from + index * bucketSeconds * 1000;
      const { cpu, memory } = loadAt(time);
      return {
        sampledAt: new Date(time).toISOString(),
        cpuUtilizationPercent: cpu,
        memoryUtilizationPercent: memory,
      };
    });
    return call.answer(MetricsHistory, {
      range,
      sampleIntervalSeconds: sampleSeconds,
      bucketSeconds,
      from: new Date(from).toISOString(),
      to: new Date(to).toISOString(),
      points,
    });
  }),
];
