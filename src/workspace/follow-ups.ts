import type { Core } from "../core/core";
import type { Feature } from "../core/feature";
import { watch } from "../core/watch";
import { loadChunkWithRetry } from "../lib/lazy";
import { startAll } from "./start-all";

// No animation frame: a page out of sight gets none, and is the one that has to call for attention.
const paintMs = 50;
/** Whoever waits longer for the first messages gets everything else meanwhile. */
const longestWaitMs = 3000;

/** Fetches what the first conversation could do without as soon as it can be read. */
export function startFollowUps(core: Core): () => void {
  const guard = core.guards.workspace();
  const stops: (() => void)[] = [];
  const urgent = core.features.filter(({ isUrgent }) => isUrgent?.());
  for (const feature of urgent) void addLaterPart(core, feature, stops);
  const others = core.features.filter((feature) => !urgent.includes(feature));
  const begin = () => {
    stopWaiting();
    setTimeout(() => guard.apply(() => fetchFollowUps(core, others, stops)), paintMs);
  };
  const stopWatching = watch(core, ({ timeline }) => timeline.loadingFirstPage, begin);
  const timer = setTimeout(begin, longestWaitMs);
  const stopWaiting = () => {
    stopWatching();
    clearTimeout(timer);
  };
  if (!core.state.timeline.loadingFirstPage) begin();
  return () => {
    stopWaiting();
    for (const stop of stops) stop();
  };
}

function fetchFollowUps(core: Core, features: Feature[], stops: (() => void)[]): void {
  const guard = core.guards.workspace();
  // One by one: to ask for everything at once would hold the page up.
  const goOn = () => {
    const feature = features.shift();
    if (feature === undefined) return;
    for (const screen of feature.prepare ?? []) {
      screen.prepare().catch(() => {
        // It is fetched again when somebody opens it.
      });
    }
    void addLaterPart(core, feature, stops);
    setTimeout(() => guard.apply(goOn));
  };
  goOn();
}

/** Brings the later part of a feature to life, as if it had been there from the start. */
async function addLaterPart(core: Core, feature: Feature, stops: (() => void)[]): Promise<void> {
  if (feature.later === undefined) return;
  const guard = core.guards.workspace();
  try {
    const { later } = await loadChunkWithRetry(feature.later);
    guard.apply(() => {
      stops.push(startAll(core, [later.start ?? []].flat()));
      core.parts.add(feature, later);
    });
  } catch {
    core.parts.giveUp(feature);
  }
}
