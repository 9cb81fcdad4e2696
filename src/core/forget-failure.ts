import type { Core } from "./core";

/**
 * Takes the failure that shows away as soon as it turns out that the server has done it all the same: without a line nobody
 * could know. The store is the one from which that can be told.
 */
export function forgetFailureOnce(
  core: Core,
  isDone: () => boolean,
  store: { subscribe(follow: () => void): () => void } = core.store,
): void {
  const { error } = core.state.feedback;
  const follow = () => {
    const isShown = core.state.feedback.error === error;
    if (isShown && !isDone()) return;
    stop();
    if (isShown) core.clearError();
  };
  const stop = store.subscribe(follow);
  follow();
}
