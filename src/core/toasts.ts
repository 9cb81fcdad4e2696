/*
 * Keeps one timer for each kind of toast: a change of its entry in the notices clears the old
 * timer and, if something is shown, sets one that empties the entry.
 */
import type { Core } from "./core";
import type { NoticeState } from "./notices";
import { watch } from "./watch";

const shownForMs = { notice: 3500, messageToast: 5000, reminderToast: 8000 } as const;

/** Takes each toast away when its time is over; a newer one of its kind begins anew. */
export function startToasts(core: Core): () => void {
  const hide = (name: keyof typeof shownForMs) => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    const stopWatching = watch<NoticeState[typeof name]>(
      core,
      ({ notices }) => notices[name],
      (shown) => {
        // Without this, a notice shown at 3000 ms would vanish with its predecessor at 3500
        // instead of 6500.
        clearTimeout(timer);
        if (shown === undefined) return;
        timer = setTimeout(() => core.patch("notices", { [name]: undefined }), shownForMs[name]);
      },
    );
    return () => {
      stopWatching();
      clearTimeout(timer);
    };
  };
  const stops = [hide("notice"), hide("messageToast"), hide("reminderToast")];
  return () => {
    for (const stop of stops) stop();
  };
}
