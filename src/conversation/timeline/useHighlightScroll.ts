import { useEffect, useRef } from "react";
import { useCore, useSlice } from "../../core/context";
import { getThreadRootId } from "../../core/navigation/view";
import { beginWaiting, isPointerInUse } from "../../lib/waiting";
import { isWritable } from "../../ui/focus";

const attemptsMs = [0, 100, 320, 800];
const highlightMs = 7000;
const userEvents = ["pointerdown", "touchstart", "wheel", "keydown"];

/** Whoever has pressed a message that came, or was found, can answer it at once. */
const isAnswering = () => isPointerInUse() && isWritable(document.activeElement);

/** Brings the marked message into the middle of its list, and takes the mark away after a while. */
export function useHighlightScroll(): void {
  const core = useCore();
  const id = useSlice(({ view }) => view.highlightId);
  const threadRootId = useSlice(({ view }) => getThreadRootId(view));
  const isLoading = useSlice(
    ({ timeline, thread, view }) =>
      timeline.loadingFirstPage || (getThreadRootId(view) !== undefined && thread.loading),
  );
  const reduceMotion = useSlice(({ account }) => account.me?.preferences.reduceMotion ?? false);

  const isStillWaiting = useRef(beginWaiting());
  // biome-ignore lint/correctness/useExhaustiveDependencies: each mark is waited for
  useEffect(() => {
    isStillWaiting.current = beginWaiting();
  }, [id]);

  useEffect(() => {
    if (id === undefined || isLoading) return;
    const reader = new AbortController();
    let found = false;
    // The list is still settling at first; later attempts put right what that has moved.
    const timers = attemptsMs.map((delay) =>
      setTimeout(() => {
        const inThread = threadRootId === undefined ? null : document.getElementById(`thread-message-${id}`);
        const inTimeline = document.getElementById(`message-${id}`);
        const element = inThread ?? inTimeline;
        if (element === null || reader.signal.aborted) return;
        core.scroll.stopFollowing();
        // The conversation behind the thread shows the same place.
        if (inThread !== null) inTimeline?.scrollIntoView({ block: "center", behavior: "instant" });
        element.scrollIntoView({ block: "center", behavior: found || reduceMotion ? "instant" : "smooth" });
        // Pictures and cards above the message still change their height. The first attempt may yet be scrolling to it.
        if (found) core.scroll.holdPlace([`message-${id}`]);
        else if (isStillWaiting.current() && !isAnswering()) element.focus({ preventScroll: true });
        found = true;
      }, delay),
    );
    // The message keeps its place until the reader does something, however late the last card comes.
    reader.signal.addEventListener("abort", () => core.scroll.releasePlace());
    for (const type of userEvents) {
      addEventListener(type, () => reader.abort(), { capture: true, passive: true, signal: reader.signal });
    }
    const end = setTimeout(
      () => core.patch("view", ({ highlightId }) => (highlightId === id ? { highlightId: undefined } : {})),
      highlightMs,
    );
    return () => {
      for (const timer of [...timers, end]) clearTimeout(timer);
    };
  }, [core, id, threadRootId, isLoading, reduceMotion]);
}
