/** How long to wait after so many failures in a row: ever longer, and not all clients equally long. */
export function computeBackoffDelay(intervalMs: number, failures: number, longestMs: number): number {
  const longest = Math.min(intervalMs * 2 ** failures, longestMs);
  return Math.floor(longest / 2 + (Math.random() * longest) / 2);
}
