/*
 * Turns running counters into a judgement of whether sound and picture flow in each direction. The
 * tracker is updated with this side's counters, the last report of the other side and the time; it
 * keeps four series for each kind and compares what arrives at one end with what the other end
 * sends. Only growth matters, not the size of a counter.
 */
import * as z from "zod/mini";
import { parseJson } from "../lib/parse-json";
import type { MediaFlow, MediaHealth } from "./call-state";

const maxReportLength = 1024;
const flowsForMs = 6000;
/**
 * Longer than flowsForMs, so a flow passes through waiting first: with its last progress at 0 ms
 * it flows up to 6000, waits after that, and can count as stalled from 12000.
 */
const stallsAfterMs = 12_000;

const Count = z.nullable(z.int().check(z.minimum(0)));
const MediaCounters = z.object({ enabled: z.boolean(), sent: Count, received: Count, decoded: Count });
/** What one side has sent and received of sound or picture. */
export type MediaCounters = z.infer<typeof MediaCounters>;

const HealthReport = z.object({
  v: z.literal(1),
  seq: z.int().check(z.minimum(0)),
  media: z.object({ audio: MediaCounters, video: MediaCounters }),
});

/** What the other side tells of its media, unless the message is damaged. */
export function parseHealthReport(data: unknown): z.infer<typeof HealthReport> | undefined {
  // The length is checked before parsing, so an overlong message costs no work.
  if (typeof data !== "string" || data.length > maxReportLength) return undefined;
  return HealthReport.safeParse(parseJson(data)).data;
}

/** One counter over time. */
class Series {
  /**
   * Undefined until the first observation; null is an observation without a number.
   */
  private value: number | null | undefined;
  since = 0;
  progressed = Number.NEGATIVE_INFINITY;

  observe(value: number | null, now: number): void {
    const before = this.value;
    // A first value, a number that vanishes or one that falls, as from 10 to 3, begins a new
    // count. From null to 5 is progress instead, while null after null changes nothing and lets
    // the idle time run on.
    const isNew = before === undefined || (before !== null && (value === null || value < before));
    if (isNew) this.restart(now);
    else if (value !== null && value > (before ?? 0)) this.progressed = now;
    this.value = value;
  }

  restart(now: number): void {
    this.since = now;
    this.progressed = Number.NEGATIVE_INFINITY;
  }

  /**
   * Without progress the difference is infinite, so this is false.
   */
  isFlowing(now: number): boolean {
    return now - this.progressed <= flowsForMs;
  }
}

type Kind = "audio" | "video";

/** Judges from both sides' counters in which directions sound and picture flow. */
export function createHealthTracker(hasVideo: boolean) {
  const createSeries = () => ({
    localSent: new Series(),
    remoteSent: new Series(),
    incoming: new Series(),
    outgoing: new Series(),
  });
  let series = { audio: createSeries(), video: createSeries() };
  let hasHeard = false;
  let isHealthy = false;

  function judge(
    kind: Kind,
    own: Series,
    counterpart: Series,
    isOn: boolean,
    mayStall: boolean,
    now: number,
  ): MediaFlow {
    if (!isOn || (kind === "video" && !hasVideo)) {
      // Restarting while off keeps the silent time from counting as idle once the medium is
      // switched on.
      own.restart(now);
      return "off";
    }
    if (own.isFlowing(now)) return "flowing";
    const idleMs = now - Math.max(own.since, own.progressed);
    // Nothing arriving is a stall only if the sender's own counter still grows; otherwise there
    // may be nothing to deliver.
    return mayStall && idleMs >= stallsAfterMs && counterpart.isFlowing(now) ? "stalled" : "waiting";
  }

  // For video, decoded pictures count before received data, so data that never becomes a picture
  // is no progress.
  const arrived = (kind: Kind, counters: MediaCounters | undefined) =>
    counters === undefined
      ? null
      : kind === "video"
        ? (counters.decoded ?? counters.received)
        : counters.received;

  return {
    update(
      local: Record<Kind, MediaCounters>,
      remote: Record<Kind, MediaCounters> | undefined,
      now: number,
    ): { health: MediaHealth; stalled: boolean } {
      // Stays true once a report has come, even through reset.
      hasHeard ||= remote !== undefined;
      const judgeKind = (kind: Kind) => {
        const { localSent, remoteSent, incoming, outgoing } = series[kind];
        const [ours, theirs] = [local[kind], remote?.[kind]];
        localSent.observe(ours.sent, now);
        remoteSent.observe(theirs?.sent ?? null, now);
        incoming.observe(arrived(kind, ours), now);
        outgoing.observe(arrived(kind, theirs), now);
        // Without a report the other side is taken to be on, but neither direction can stall: what
        // it sends and what reaches it are both unknown.
        return {
          incoming: judge(kind, incoming, remoteSent, theirs?.enabled ?? true, theirs?.enabled === true, now),
          outgoing: judge(kind, outgoing, localSent, ours.enabled, theirs !== undefined, now),
        };
      };
      const health: MediaHealth = { audio: judgeKind("audio"), video: judgeKind("video") };
      const isGood = (flow: MediaFlow) => flow === "off" || flow === "flowing";
      const kinds = [health.audio, health.video];
      // Until the first report, outgoing flow could not be better than waiting, so it is left out.
      isHealthy = kinds.every((kind) => isGood(kind.incoming) && (!hasHeard || isGood(kind.outgoing)));
      return { health, stalled: kinds.some((kind) => Object.values(kind).includes("stalled")) };
    },
    // For counters that begin anew: fresh series have no earlier value to compare with.
    reset() {
      series = { audio: createSeries(), video: createSeries() };
      isHealthy = false;
    },
    healthy: () => isHealthy,
  };
}
