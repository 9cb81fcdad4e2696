import type { Core } from "../core/core";
import { watch } from "../core/watch";

/**
 * Fetches the dialogs that people type into as soon as the first conversation can be read: whoever opens one then
 * finds it at once, and no letter lands elsewhere.
 */
export function startPreparingDialogs(core: Core): () => void {
  const guard = core.guards.workspace();
  const prepare = () => {
    stopWatching();
    requestAnimationFrame(() =>
      setTimeout(() =>
        guard.apply(() => {
          for (const screen of core.features.flatMap(({ prepare: screens = [] }) => screens)) {
            screen.prepare().catch(() => {
              // It is fetched again when it opens.
            });
          }
        }),
      ),
    );
  };
  const stopWatching = watch(core, ({ timeline }) => timeline.loadingFirstPage, prepare);
  if (!core.state.timeline.loadingFirstPage) prepare();
  return stopWatching;
}
