import type { Core } from "../core/core";
import type { Feature } from "../core/feature";
import { watch } from "../core/watch";
import { addEnglish } from "../language/english-tables";
import { loadChunkWithRetry } from "../lib/lazy";
import { loadRareCharacters } from "../ui/font";

// No animation frame: a page out of sight gets none, and is the one that has to call for attention.
const paintMs = 50;

/** Fetches what the first conversation could do without as soon as it can be read. */
export function startFollowUps(core: Core): () => void {
  const guard = core.guards.workspace();
  const stops: (() => void)[] = [];
  const follow = () => {
    stopWatching();
    const fetchAll = () => {
      for (const feature of core.features) {
        for (const screen of feature.prepare ?? []) ignoreFailure(screen.prepare());
        void addLaterPart(core, feature, stops);
      }
      ignoreFailure(loadRareCharacters());
      void addEnglish(
        () => import("../core/english"),
        () => import("../conversation/english"),
        () => import("../panels/english"),
      );
    };
    setTimeout(() => guard.apply(fetchAll), paintMs);
  };
  const stopWatching = watch(core, ({ timeline }) => timeline.loadingFirstPage, follow);
  if (!core.state.timeline.loadingFirstPage) follow();
  return () => {
    stopWatching();
    for (const stop of stops) stop();
  };
}

/** What cannot be had now is fetched again when somebody needs it. */
function ignoreFailure(loading: Promise<unknown>): void {
  loading.catch(() => {});
}

/** Brings the later part of a feature to life, as if it had been there from the start. */
async function addLaterPart(core: Core, feature: Feature, stops: (() => void)[]): Promise<void> {
  if (feature.later === undefined) return;
  const guard = core.guards.workspace();
  try {
    const { later } = await loadChunkWithRetry(feature.later);
    guard.apply(() => {
      if (later.start !== undefined) stops.push(later.start(core));
      core.parts.add(feature, later);
    });
  } catch {
    core.parts.giveUp(feature);
  }
}
