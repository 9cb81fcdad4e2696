/*
 * Samples the statistics of a peer connection on a timer, sends the counters to the other side
 * over a data channel and feeds both sides' counters to a health tracker. What the tracker finds
 * goes out through the two callbacks: changed health through one, a stall through the other.
 * Timer, close look, incoming reports and callers all go through the same sampling function, which
 * runs one at a time. Aborting the signal stops the timers and closes the channel.
 */
import type { MediaHealth } from "./call-state";
import { createHealthTracker, type MediaCounters, parseHealthReport } from "./media-health";

export interface HealthProbe {
  /** Begins anew and looks closely for a while, as after a broken connection. */
  reset(): void;
  /** Measures at once, and tells the other side: this one has switched its microphone or camera. */
  lookNow(): void;
  /** Whether sound and picture flow both ways; without any evidence nothing stands against it. */
  healthy(): boolean;
}

const channelName = "ondrel-call-health-v1";
const sampleMs = 2000;
const burst = { everyMs: 250, forMs: 6000 };
const statisticsTimeoutMs = 5000;
const reportCountsForMs = 6000;
const maxBuffered = 4096;

function collectMediaCounters(
  peer: RTCPeerConnection,
  statistics: RTCStatsReport,
): Record<"audio" | "video", MediaCounters> {
  // A kind counts as enabled only while a sender has a track of it that is switched on, so a muted
  // microphone reads as false.
  const isSending = (kind: string) =>
    peer.getSenders().some(({ track }) => track?.kind === kind && track.enabled);
  const nothing = (kind: string): MediaCounters => ({
    enabled: isSending(kind),
    sent: null,
    received: null,
    decoded: null,
  });
  const counters = { audio: nothing("audio"), video: nothing("video") };
  statistics.forEach((entry: Record<string, unknown>) => {
    const kind = entry.kind ?? entry.mediaType;
    if (kind !== "audio" && kind !== "video") return;
    const add = (name: "sent" | "received" | "decoded", value: unknown) => {
      if (typeof value !== "number" || !Number.isFinite(value) || value < 0) return;
      // Streams of one kind add up: 1000 and 500 bytes give 1500. A counter stays null until a
      // usable number comes, which keeps "not known" apart from a measured 0.
      counters[kind][name] = (counters[kind][name] ?? 0) + value;
    };
    if (entry.type === "outbound-rtp") add("sent", entry.bytesSent);
    if (entry.type !== "inbound-rtp") return;
    add("received", entry.bytesReceived);
    if (kind === "video") add("decoded", entry.framesDecoded);
  });
  return counters;
}

/**
 * Measures whether sound and picture really arrive. Each side tells the other what it has sent and received, over a
 * channel that never delays the media.
 */
export function startHealthProbe(
  peer: RTCPeerConnection,
  isCaller: boolean,
  hasVideo: boolean,
  signal: AbortSignal,
  onChange: (health: MediaHealth | null) => void,
  onStall: () => void,
): HealthProbe {
  const tracker = createHealthTracker(hasVideo);
  let channel: RTCDataChannel | undefined;
  let remote: { media: Record<"audio" | "video", MediaCounters>; at: number } | undefined;
  let lastSeq = -1;
  let seq = 0;
  let isSampling = false;
  let hasSampled = false;
  let sampledAt = 0;
  let shown = "";
  let closeLook: ReturnType<typeof setInterval> | undefined;
  let closeLookEnd: ReturnType<typeof setTimeout> | undefined;

  function handleMessage({ data }: MessageEvent): void {
    const report = parseHealthReport(data);
    // The channel is unordered, so a late report may come after a newer one. With 7 taken in, a 6
    // or a second 7 is dropped.
    if (report === undefined || report.seq <= lastSeq) return;
    lastSeq = report.seq;
    const before = remote?.media;
    remote = { media: report.media, at: performance.now() };
    // Their picture is to go and come with their camera, not with the next look.
    const hasSwitched = (["audio", "video"] as const).some(
      (kind) => before?.[kind].enabled !== report.media[kind].enabled,
    );
    // The first report has nothing before it, so it counts as a switch too and brings a sample at
    // once.
    if (hasSwitched) void sample();
  }

  function adopt(offered: RTCDataChannel): void {
    // One channel is kept for the life of the probe. A second one, one with another label or one
    // that comes after the abort is closed.
    if (offered.label !== channelName || channel !== undefined || signal.aborted) {
      offered.close();
      return;
    }
    channel = offered;
    channel.addEventListener("message", handleMessage);
  }

  function readStatistics(): Promise<RTCStatsReport> {
    return new Promise((resolve, reject) => {
      // Without this limit, statistics that never come would leave isSampling set and block every
      // later sample.
      const timer = setTimeout(() => reject(new Error("No statistics in time")), statisticsTimeoutMs);
      peer
        .getStats()
        .then(resolve, reject)
        .finally(() => clearTimeout(timer));
    });
  }

  async function sample(): Promise<void> {
    // Calls that come during a sample are dropped, not queued; the next timer beat makes up for
    // them.
    if (isSampling || signal.aborted || peer.connectionState !== "connected") return;
    isSampling = true;
    try {
      const statistics = await readStatistics();
      if (signal.aborted) return;
      const now = performance.now();
      hasSampled = true;
      // After a long gap the earlier counters are no fair base for comparison. Samples 2000 ms
      // apart carry on, while a gap of 7000 ms starts the tracker anew.
      if (now - sampledAt > reportCountsForMs) tracker.reset();
      sampledAt = now;
      const media = collectMediaCounters(peer, statistics);
      // A report is skipped while 4096 bytes or more still wait to go out. The number rises only
      // with a report that is handed over.
      if (channel?.readyState === "open" && channel.bufferedAmount < maxBuffered) {
        channel.send(JSON.stringify({ v: 1, seq: seq++, media }));
      }
      // A report from the other side older than 6000 ms is withheld from the tracker, which then
      // gets this side's counters alone.
      const isFresh = remote !== undefined && now - remote.at <= reportCountsForMs;
      const { health, stalled } = tracker.update(media, isFresh ? remote?.media : undefined, now);
      const text = JSON.stringify(health);
      if (text !== shown) {
        shown = text;
        onChange(health);
      }
      if (stalled) onStall();
    } catch {
      if (signal.aborted) return;
      // Back to having no evidence, so healthy() answers true until a sample succeeds. Emptying
      // the shown text makes the next result be told even if it equals the last.
      hasSampled = false;
      tracker.reset();
      shown = "";
      onChange(null);
    } finally {
      isSampling = false;
    }
  }

  const adoptOffered = ({ channel: offered }: RTCDataChannelEvent) => adopt(offered);
  peer.addEventListener("datachannel", adoptOffered);
  if (isCaller) {
    try {
      // Only the caller creates the channel; the other side gets it through the datachannel event.
      // Lost reports are not sent again, as the next one carries newer counters.
      adopt(peer.createDataChannel(channelName, { ordered: false, maxRetransmits: 0 }));
    } catch {
      // The call works without it.
    }
  }
  const timer = setInterval(() => void sample(), sampleMs);
  const endCloseLook = () => {
    clearInterval(closeLook);
    clearTimeout(closeLookEnd);
  };
  signal.addEventListener(
    "abort",
    () => {
      clearInterval(timer);
      endCloseLook();
      peer.removeEventListener("datachannel", adoptOffered);
      channel?.removeEventListener("message", handleMessage);
      channel?.close();
    },
    { once: true },
  );

  return {
    reset() {
      tracker.reset();
      // Ends a close look still running, so that a second reset does not leave the first interval
      // without a handle to clear it.
      endCloseLook();
      if (signal.aborted) return;
      // Asks for a sample every 250 ms for 6000 ms, beside the regular timer, which goes on.
      closeLook = setInterval(() => void sample(), burst.everyMs);
      closeLookEnd = setTimeout(endCloseLook, burst.forMs);
      void sample();
    },
    lookNow: () => void sample(),
    healthy: () => !hasSampled || tracker.healthy(),
  };
}
