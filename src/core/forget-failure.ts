import type { Core, WorkspaceState } from "./core";

/**
 * Takes the failure that shows away as soon as the state tells that the server has done it all the same: without a line nobody
 * could know.
 */
export function forgetFailureOnce(core: Core, isDone: (state: WorkspaceState) => boolean): void {
  const { error } = core.state.feedback;
  const follow = (state: WorkspaceState) => {
    const isShown = state.feedback.error === error;
    if (isShown && !isDone(state)) return;
    stop();
    if (isShown) core.clearError();
  };
  const stop = core.store.subscribe(follow);
  follow(core.state);
}
