/*
 * Follows a single finger on the list through native touch listeners and reports how far it has
 * pulled, then which edge is refreshing. A touch start records where the pull begins, each move
 * measures it, and the release starts a resync if the pull went far enough. The working values
 * live in the effect's closure, so that the listeners read them at once, and React state is set
 * only for what is drawn.
 */
import { type RefObject, useEffect, useState } from "react";
import { useCore } from "../../core/context";
import { getOpenConversation } from "../../core/navigation/view";
import { isNarrowScreen } from "../../lib/screen";
import { isPullReady, measurePull, type Pull, type PullEdge, type PullStart, startPull } from "./pull";

export interface PullState {
  pull: Pull | undefined;
  /** The edge at which the conversation is being refreshed. */
  refreshing: PullEdge | undefined;
}

const atRest: PullState = { pull: undefined, refreshing: undefined };

/** On a phone, a finger that pulls the list beyond its edge fetches what may be missing. */
export function usePullToRefresh(list: RefObject<HTMLElement | null>): PullState {
  const core = useCore();
  const [state, setState] = useState(atRest);

  useEffect(() => {
    const element = list.current;
    if (element === null) return;
    let start: PullStart | undefined;
    let pull: Pull | undefined;
    let refreshing = false;

    const show = (next: Pull | undefined) => {
      // Moves that leave distance and edge as they were cause no render, and neither does a reset
      // while nothing is pulled.
      if (next?.distance === pull?.distance && next?.edge === pull?.edge) return;
      pull = next;
      setState({ ...atRest, pull });
    };
    const reset = () => {
      start = undefined;
      // During a refresh the state shows the refreshing edge, which clearing the pull would wipe
      // out.
      if (!refreshing) show(undefined);
    };
    const refresh = async (edge: PullEdge) => {
      refreshing = true;
      setState({ pull: undefined, refreshing: edge });
      // A failed resync is swallowed, so the two lines below run either way and the next pull can
      // start.
      await core.services.resyncNow("refresh").catch(() => {});
      refreshing = false;
      setState(atRest);
    };

    const cleanup = new AbortController();
    const { signal } = cleanup;
    element.addEventListener(
      "touchstart",
      ({ touches }) => {
        // Comes before the checks, so a second finger ends the pull: with two touches no new start
        // is recorded.
        reset();
        const [touch] = touches;
        if (refreshing || core.state.timeline.loadingFirstPage || !isNarrowScreen()) return;
        if (touch !== undefined && touches.length === 1)
          start = startPull(element, touch.clientX, touch.clientY);
      },
      { passive: true, signal },
    );
    element.addEventListener(
      "touchmove",
      (event) => {
        const [touch] = event.touches;
        if (start === undefined || touch === undefined) return;
        const next = measurePull(start, touch.clientX, touch.clientY);
        // Without a start, the remaining moves of this touch are ignored until the next touch
        // start.
        if (next === undefined) return reset();
        // Keeps the browser from scrolling along with the pull, which is why this listener can't
        // be passive.
        if (event.cancelable) event.preventDefault();
        show(next);
      },
      { passive: false, signal },
    );
    element.addEventListener(
      "touchend",
      () => {
        // Must be read before the reset, which sets `pull` back to undefined.
        const released = pull;
        reset();
        // Checked again at the release, since the first page may have begun loading after the
        // finger went down.
        const isFree = !refreshing && !core.state.timeline.loadingFirstPage;
        if (released !== undefined && isPullReady(released) && isFree) void refresh(released.edge);
      },
      { signal },
    );
    element.addEventListener("touchcancel", reset, { signal });

    // A pull begun in one conversation must not refresh the next one; other changes of the view
    // leave it alone.
    const unsubscribe = core.store.subscribe(({ view }, { view: previous }) => {
      if (view !== previous && getOpenConversation(view)?.id !== getOpenConversation(previous)?.id) reset();
    });
    return () => {
      unsubscribe();
      cleanup.abort();
    };
  }, [core, list]);

  return state;
}
