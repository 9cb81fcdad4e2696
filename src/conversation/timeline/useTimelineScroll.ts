import { type RefObject, useEffect, useLayoutEffect } from "react";
import { useCore } from "../../core/context";
import type { Core } from "../../core/core";
import { loadEarlierMessages } from "../../core/messages/open";
import { markReadToMarker, readWhatIsSeen } from "../../core/messages/read";
import { scrollBarPressMs } from "../../core/messages/timeline-scroll";

const scrollBarWidth = 20;
const scrollKeys = new Set(["ArrowUp", "ArrowDown", "PageUp", "PageDown", "Home", "End", " "]);
const ownKeys = "input, textarea, button, select, a, [contenteditable]";

/** Puts the list where its reader wants it, after a change of what it holds or of its size. */
function settle(core: Core): void {
  const { far } = core.scroll.settle();
  if (core.state.timeline.farFromLatest !== far) core.patch("timeline", { farFromLatest: far });
  void readWhatIsSeen(core);
  // A page may tell of little but who has come and gone, which not everybody wants to read: nobody can scroll up from there.
  if (core.scroll.isWhole && !core.state.timeline.olderFailed) void loadEarlierMessages(core);
}

function followScroll(core: Core): void {
  const { byUser, atTop, following, far } = core.scroll.followScroll();
  const { farFromLatest, hasGoneUp, olderFailed } = core.state.timeline;
  if (farFromLatest !== far) core.patch("timeline", { farFromLatest: far });
  if (!following && !hasGoneUp) core.patch("timeline", { hasGoneUp: true });
  if (following && byUser) void markReadToMarker(core);
  if (following) void readWhatIsSeen(core);
  if (atTop && byUser && !olderFailed) void loadEarlierMessages(core);
}

/** Makes a scrolling element the list of the open conversation; `content` is what grows in it. */
export function useTimelineScroll(
  list: RefObject<HTMLElement | null>,
  content: RefObject<HTMLElement | null>,
): void {
  const core = useCore();
  useLayoutEffect(() => {
    const element = list.current;
    const inner = content.current;
    if (element === null || inner === null) return;
    const detach = core.scroll.attach(
      element,
      (id) => document.getElementById(id)?.getBoundingClientRect().top,
    );

    const cleanup = new AbortController();
    const early = { capture: true, passive: true, signal: cleanup.signal };
    const startUserScroll = () => core.scroll.startUserScroll();
    element.addEventListener("wheel", startUserScroll, early);
    element.addEventListener("touchmove", startUserScroll, early);
    element.addEventListener(
      "pointerdown",
      ({ target, clientX }) => {
        const isOnScrollBar = clientX >= element.getBoundingClientRect().right - scrollBarWidth;
        if (target === element && isOnScrollBar) core.scroll.startUserScroll(scrollBarPressMs);
      },
      early,
    );
    element.addEventListener(
      "keydown",
      ({ key, target }) => {
        const isForControl = target instanceof Element && target.closest(ownKeys) !== null;
        if (scrollKeys.has(key) && !isForControl) startUserScroll();
      },
      early,
    );
    // Whoever moves through the messages with the Tab key scrolls by it; a found message takes the focus by itself.
    element.addEventListener(
      "focusin",
      ({ target }) => {
        if (target instanceof Element && target.matches(":focus-visible:not(article)")) startUserScroll();
      },
      early,
    );
    element.addEventListener("scroll", () => followScroll(core), { passive: true, signal: cleanup.signal });

    // Pictures, cards and the composer change their height whenever they like.
    const sizes = new ResizeObserver(() => settle(core));
    sizes.observe(element);
    sizes.observe(inner);
    return () => {
      sizes.disconnect();
      cleanup.abort();
      detach();
    };
  }, [core, list, content]);
}

/** Settles the list before what has changed in it is seen, and while it is still being laid out. */
export function useSettledList(...changes: readonly unknown[]): void {
  const core = useCore();
  useLayoutEffect(() => settle(core), [core, ...changes]);
  useEffect(() => {
    let frame = requestAnimationFrame(() => {
      if (core.scroll.isFollowing) settle(core);
      frame = requestAnimationFrame(() => {
        if (core.scroll.isFollowing) settle(core);
      });
    });
    return () => cancelAnimationFrame(frame);
  }, [core, ...changes]);
}
