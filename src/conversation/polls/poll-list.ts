import type { Poll } from "../../contracts/polls";

const serverMarginMs = 250;
const longestTimerMs = 2_147_483_647;
const firstPauseMs = 2000;
const longestPauseMs = 300_000;

/** Puts a poll in the place of its older copy; they stand in the order of their creation. */
export function putPoll(polls: readonly Poll[], poll: Poll): Poll[] {
  const others = polls.filter(({ id }) => id !== poll.id);
  return [...others, poll].sort((a, b) =>
    a.createdAt < b.createdAt ? -1 : Number(a.createdAt > b.createdAt),
  );
}

/**
 * When the polls have to be loaded again because one of them closes. A poll that is still open after its time is
 * asked for at once, then after ever longer pauses: the server may be late, or this clock early.
 */
export function findNextPollReload(
  polls: readonly Poll[],
  now: number,
  attempts: number,
): { delay: number; isOverdue: boolean } | undefined {
  const delays = polls
    .flatMap(({ closedAt, closesAt }) => (closedAt === null && closesAt !== null ? Date.parse(closesAt) : []))
    .map((time) => time + serverMarginMs - now);
  if (delays.length === 0) return undefined;
  const coming = delays.filter((delay) => delay > 0);
  const isOverdue = coming.length < delays.length;
  const pause = attempts === 0 ? 0 : Math.min(firstPauseMs * 2 ** (attempts - 1), longestPauseMs);
  return { delay: Math.min(...coming, isOverdue ? pause : longestTimerMs, longestTimerMs), isOverdue };
}
