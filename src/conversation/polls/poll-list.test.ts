/*
 * Checks when the list is next loaded and where a changed poll is put. Both functions are pure, so
 * time and the number of attempts are plain arguments.
 */
import { expect, test } from "vitest";
import { aPoll } from "../../core/test-core";
import { findNextPollReload, putPoll } from "./poll-list";

const now = Date.parse("2026-03-02T01:00:00Z");
/**
 * Seconds count from now, and negative ones lie in the past.
 */
const closing = (seconds: number | null, closedAt: string | null = null) =>
  aPoll("p", { closedAt, closesAt: seconds === null ? null : new Date(now + seconds * 1000).toISOString() });

// 10 seconds become 10,250 ms by the server's margin. The pauses double from 2000, so the third
// attempt waits 8000, and the fiftieth is held at 300,000. Sixty days would exceed the longest
// timer.
test.each([
  ["never without a closing time", [closing(null)], 0, undefined],
  ["never once closed", [closing(-60, "2026-03-02T00:59:00Z")], 0, undefined],
  ["just after the first of them closes", [closing(60), closing(10)], 0, 10_250],
  ["at most a timer's length ahead", [closing(60 * 86_400)], 0, 2_147_483_647],
  ["at once for one that should have closed", [closing(-60)], 0, 0],
  ["after a pause when it still hasn't", [closing(-60)], 1, 2000],
  ["after a longer one then", [closing(-60)], 3, 8000],
  ["after five minutes at the most", [closing(-60)], 50, 300_000],
  ["in time for another one meanwhile", [closing(-60), closing(10)], 50, 10_250],
])("polls are loaded again %s", (_, polls, attempts, delay) => {
  expect(findNextPollReload(polls, now, attempts)?.delay).toBe(delay);
});

test("a poll takes its place by its creation", () => {
  const polls = ["1", "3"].map((day) => aPoll(day, { createdAt: `2026-03-0${day}T00:00:00Z` }));
  const changed = aPoll("1", { createdAt: "2026-03-01T00:00:00Z", totalVotes: 1 });
  const added = aPoll("2", { createdAt: "2026-03-02T00:00:00Z" });
  // The new poll goes between the two, and the changed one replaces its copy instead of standing
  // twice.
  expect(putPoll(putPoll(polls, added), changed)).toEqual([changed, added, polls[1]]);
});
