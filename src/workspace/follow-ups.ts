import type { Core } from "../core/core";
import type { Feature } from "../core/feature";
import { getOpenConversation } from "../core/navigation/view";
import { watch } from "../core/watch";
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
      for (const { prepare = [], later } of core.features) {
        for (const screen of prepare) ignoreFailure(screen.prepare());
        if (later !== undefined) ignoreFailure(join(core, later, stops));
      }
      ignoreFailure(loadRareCharacters());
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

/** Brings the rest of a feature to life, as if it had been there from the start. */
async function join(core: Core, load: NonNullable<Feature["later"]>, stops: (() => void)[]): Promise<void> {
  const guard = core.guards.workspace();
  const activity = await loadChunkWithRetry(load);
  guard.apply(() => {
    core.listeners.add(activity);
    stops.push(() => core.listeners.delete(activity), activity.start?.(core) ?? (() => {}));
    const open = getOpenConversation(core.state.view);
    if (open !== undefined) activity.on?.conversationOpened?.(core, open);
    if (core.hasCaughtUp) activity.on?.changesMissed?.(core);
  });
}
