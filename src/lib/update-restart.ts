import { useEffect, useEffectEvent } from "react";
import { getDesktopBridge } from "./desktop";

/** Tells every composer to save its draft at once. */
export const flushDraftsEvent = "pellora:flush-drafts";

/** Asks whether the desktop shell may restart now; a listener that cancels it keeps the page running. */
export const prepareUpdateRestartEvent = "pellora:prepare-update-restart";

/** Answers the desktop shell, which asks before it restarts the page to install an update. */
export function installUpdateRestartGuard(root: HTMLElement): void {
  const bridge = getDesktopBridge();
  bridge?.onBeforeUpdateRestart?.(() => {
    if (root.firstElementChild === null) return false;
    dispatchEvent(new Event(flushDraftsEvent));
    if (!dispatchEvent(new Event(prepareUpdateRestartEvent, { cancelable: true }))) return false;
    root.inert = true;
    return true;
  });
  bridge?.onUpdateRestartCancelled?.(() => {
    root.inert = false;
  });
}

/** Lets a component keep the desktop shell from restarting: false, or a failure, refuses. */
export function useUpdateRestartGuard(mayRestart: () => boolean): void {
  const answer = useEffectEvent((question: Event) => {
    try {
      if (!mayRestart()) question.preventDefault();
    } catch {
      question.preventDefault();
    }
  });

  useEffect(() => {
    addEventListener(prepareUpdateRestartEvent, answer);
    return () => removeEventListener(prepareUpdateRestartEvent, answer);
  }, []);
}
