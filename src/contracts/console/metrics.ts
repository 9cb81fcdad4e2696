/*
 * Describes what the console charts about the host, its services and the realtime server.
 * SystemMetrics is a single current reading, MetricsHistory a series of averaged CPU and memory
 * points for a chosen range, and RealtimeInstanceSample the report of one instance. Amount and
 * Percent hold fractional measurements, while whole numbers of things use Count.
 */
import * as z from "zod/mini";
import { Count, checked, DateTime, IdString, list, oneOf, PositiveInteger } from "../fields";

/**
 * z.number() already refuses NaN and infinity, so a rate divided by zero fails here instead of
 * reaching a chart.
 */
const Amount = checked(z.number(), z.minimum(0));
const Percent = checked(z.number(), z.minimum(0), z.maximum(100));

export const ServiceKey = oneOf([
  "haproxy",
  "web",
  "api",
  "worker",
  "postgres",
  "pgbouncer",
  "redis",
  "opensearch",
  "tika",
  "search_worker",
  "ai_worker",
]);
export type ServiceKey = z.infer<typeof ServiceKey>;

export const MetricsRange = oneOf([
  "minute",
  "five_minutes",
  "thirty_minutes",
  "hour",
  "day",
  "week",
  "month",
]);
export type MetricsRange = z.infer<typeof MetricsRange>;

/**
 * A strict object: a misspelt parameter is refused, whereas a plain object would drop it and
 * quietly answer with the default "minute".
 */
export const MetricsHistoryQuery = z.strictObject({ range: z._default(MetricsRange, "minute") });
export type MetricsHistoryQuery = z.infer<typeof MetricsHistoryQuery>;

export const MetricsPoint = z.object({
  sampledAt: DateTime,
  cpuUtilizationPercent: Percent,
  memoryUtilizationPercent: Percent,
});
export type MetricsPoint = z.infer<typeof MetricsPoint>;

/**
 * Samples come every 10 seconds, so one minute yields about 6 of them and 30 days about 259,200.
 * To stay within 2000 points, a 30-day series therefore needs buckets of roughly 1300 seconds or
 * wider.
 */
export const MetricsHistory = z.object({
  range: MetricsRange,
  sampleIntervalSeconds: z.literal(10),
  /** The width of the buckets whose samples are averaged into one point. */
  bucketSeconds: PositiveInteger,
  from: DateTime,
  to: DateTime,
  points: list(MetricsPoint, 0, 2000),
});
export type MetricsHistory = z.infer<typeof MetricsHistory>;

/**
 * `totalBytes` must be above zero, which keeps a used share computable. A service's `memoryBytes`
 * may be null, but its `processCount` is required, so a stopped service is sent with 0.
 */
export const SystemMetrics = z.object({
  sampledAt: DateTime,
  uptimeSeconds: Count,
  cpu: z.object({
    utilizationPercent: Percent,
    logicalCores: PositiveInteger,
    loadAverage1m: Amount,
  }),
  memory: z.object({
    usedBytes: Amount,
    totalBytes: checked(z.number(), z.positive()),
    utilizationPercent: Percent,
  }),
  /** The figures are null where the host cannot measure its disks. */
  diskIo: z.object({
    available: z.boolean(),
    utilizationPercent: z.nullable(Percent),
    readBytesPerSecond: z.nullable(Amount),
    writeBytesPerSecond: z.nullable(Amount),
  }),
  services: z.array(
    z.object({
      key: ServiceKey,
      status: oneOf(["up", "down", "unknown"]),
      memoryBytes: z.nullable(Count),
      processCount: Count,
    }),
  ),
});
export type SystemMetrics = z.infer<typeof SystemMetrics>;

/** What one instance of the realtime server reports about itself. */
export const RealtimeInstanceSample = z.object({
  instanceId: IdString,
  sampledAt: DateTime,
  connections: Count,
  indexedSubscriptions: Count,
  indexedPresenceSubscriptions: Count,
  publishedMessages: Count,
  socketSends: Count,
  backpressureDisconnects: Count,
  lastFanoutRecipients: Count,
  socketSendsPerSecond60s: Amount,
  lastFanoutDurationMs: Amount,
  maxFanoutDurationMs: Amount,
  fanoutDurationP99Ms: Amount,
  eventLoopDelayP99Ms: Amount,
});
export type RealtimeInstanceSample = z.infer<typeof RealtimeInstanceSample>;
