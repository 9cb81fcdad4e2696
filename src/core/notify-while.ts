import type { Core, WorkspaceState } from "./core";
import type { Notice } from "./feedback";

/** Says something for as long as it is true, unless the person takes it away before. */
export function notifyWhile(core: Core, notice: Notice, isTrue: (state: WorkspaceState) => boolean): void {
  core.notify(notice);
  const stop = core.store.subscribe((state) => {
    const isShown = state.feedback.notices.includes(notice);
    if (isShown && isTrue(state)) return;
    stop();
    if (isShown) core.dismissNotice(notice);
  });
}
