import type { Core } from "../core";

const tickMs = 20_000;
/** Longer than the minute for which browsers hold back the timers of a page out of sight. */
const longestTickMs = 120_000;

/** Begins with a new connection after the device has slept: the server knows nothing of the old one any more. */
export function startNoticingSleep({ connection }: Pick<Core, "connection">): () => void {
  let lastTick = Date.now();
  const ticks = setInterval(() => {
    const now = Date.now();
    if (now - lastTick > longestTickMs) connection?.renew();
    lastTick = now;
  }, tickMs);
  return () => clearInterval(ticks);
}
