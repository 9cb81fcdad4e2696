import type { Core } from "../../core/core";

/**
 * Keeps the paper under the pen, whatever colleagues write above it: as the list moves on to their words, the pen would draw a
 * line of its own. Returns the way to stop.
 */
export function keepPaperStill({ scroll }: Core, paper: HTMLElement): () => void {
  const life = new AbortController();
  const hold = () => {
    scroll.stopFollowing();
    scroll.holdPlace([paper.id]);
  };
  // The list would follow again after each turn of the wheel near its end, and forget its place as a finger moves.
  const options = { passive: true, signal: life.signal };
  paper.closest(".message-scroll")?.addEventListener("scroll", hold, options);
  paper.addEventListener("touchmove", hold, options);
  hold();
  return () => {
    life.abort();
    if (scroll.isAtLatest) scroll.followLatest();
  };
}
