import { startPolling } from "../../lib/polling";
import type { MailWriting } from "./MailWriting";

const intervalMs = 60_000;
/** Whoever has left this device alone for so long may have gone on with the mail on their phone. */
const restMs = 10_000;

/**
 * Shows what other devices make of a mail that is open here: as soon as somebody comes back to this one, whose window they may
 * never have left, and now and then while they only look at it. Returns the end.
 */
export function followDraft(writing: MailWriting): () => void {
  const polling = startPolling(() => writing.refresh(), { intervalMs });
  const life = new AbortController();
  let touchedAt = performance.now();
  const touch = () => {
    const now = performance.now();
    if (now - touchedAt >= restMs) polling.runNow();
    touchedAt = now;
  };
  const options = { capture: true, passive: true, signal: life.signal };
  for (const sign of ["pointermove", "pointerdown", "keydown"]) addEventListener(sign, touch, options);
  return () => {
    life.abort();
    polling.stop();
  };
}
