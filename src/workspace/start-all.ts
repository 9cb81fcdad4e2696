import type { Core } from "../core/core";
import type { Start } from "../core/feature";
import { runApart } from "../lib/run-apart";

/** Starts one after the other, and ends them in the opposite order; none keeps another from either by its mistakes. */
export function startAll(core: Core, starts: readonly Start[]): () => void {
  const stops = starts.map((start) => runApart(() => start(core)));
  return () => {
    for (const stop of stops.reverse()) runApart(() => stop?.());
  };
}
