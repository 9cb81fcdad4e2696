import type { Core, WorkspaceState } from "./core";
import type { Notice } from "./feedback";

/** Says something until it is true no longer, unless the person takes it away before. */
export function notifyWhile(core: Core, notice: Notice, isTrue: (state: WorkspaceState) => boolean): void {
  core.notify(notice);
  const stop = core.store.subscribe((state, before) => {
    const isShown = state.feedback.notices.includes(notice);
    // It may become true only in a moment.
    if (isShown && (isTrue(state) || !isTrue(before))) return;
    stop();
    if (isShown) core.dismissNotice(notice);
  });
}
