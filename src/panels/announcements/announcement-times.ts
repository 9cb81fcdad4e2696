const spreadMs = 15_000;
const shortestWaitMs = 250;
const longestWaitMs = 2_147_000_000;
const secondTryMs = 60_000;

/**
 * All clients hear of a change at the same moment. Each waits for a time that its own text gives, so that they
 * don't all ask at once.
 */
export function computeSpread(text: string, factor = 31): number {
  return Array.from(text).reduce(
    (sum, character) => (sum * factor + (character.codePointAt(0) ?? 0)) % spreadMs,
    0,
  );
}

/**
 * How long to wait before asking for the announcements that a time brings. Whoever has asked already and got the
 * same time again has a clock that is ahead of the server's.
 */
export function computeTransitionWait(at: string, userId: string, now: number, isSecondTry: boolean): number {
  const wait = Date.parse(at) - now + computeSpread(userId, 1);
  return Math.min(Math.max(wait, isSecondTry ? secondTryMs : shortestWaitMs), longestWaitMs);
}
