/*
 * Feeds the health tracker made-up counters with a clock in seconds, then gives the report parser
 * one valid report and variants that each break one rule.
 */
import { expect, test } from "vitest";
import { createHealthTracker, type MediaCounters, parseHealthReport } from "./media-health";

const counters = (sent: number, received: number): MediaCounters => ({
  enabled: true,
  sent,
  received,
  decoded: null,
});
const silent: MediaCounters = { enabled: false, sent: null, received: null, decoded: null };

test("sound that is sent and does not arrive stalls after a while, and is off when the other side is silent", () => {
  const tracker = createHealthTracker(false);
  const at = (second: number, received: number, remote: MediaCounters) =>
    tracker.update(
      { audio: counters(second, received), video: silent },
      { audio: remote, video: silent },
      second * 1000,
    );
  // The received counter stays at 5, so nothing has arrived since second 0. The six readings up to
  // second 10 are below the limit of 12 seconds; the one at second 12 reaches it while the other
  // side's sent counter still grows.
  const incoming = [0, 2, 4, 6, 8, 10, 12].map(
    (second) => at(second, 5, counters(second, second)).health.audio.incoming,
  );
  expect(incoming).toEqual([...Array(6).fill("waiting"), "stalled"]);
  // One step from 5 to 6 is enough to flow again, and video that is off does not spoil the health.
  expect([at(14, 6, counters(14, 14)).health.audio, tracker.healthy()]).toEqual([
    { incoming: "flowing", outgoing: "flowing" },
    true,
  ]);
  expect(at(16, 6, silent).health).toMatchObject({
    audio: { incoming: "off" },
    video: { incoming: "off", outgoing: "off" },
  });
});

const report = { v: 1, seq: 0, media: { audio: counters(1, 1), video: silent } };

// The padding is what makes the last one fail: an extra key alone would pass the schema, which
// drops keys it does not know.
test.each([
  ["whole", report, true],
  ["of another version", { ...report, v: 2 }, false],
  ["with a negative counter", { ...report, media: { ...report.media, audio: counters(-1, 1) } }, false],
  ["with a fraction", { ...report, seq: 0.5 }, false],
  ["too long", { ...report, padding: "x".repeat(1024) }, false],
])("a report that is %s", (_, sent, isTaken) => {
  expect(parseHealthReport(JSON.stringify(sent)) !== undefined).toBe(isTaken);
});
