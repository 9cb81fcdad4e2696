import { type RefObject, useEffect, useState } from "react";
import { keysOf } from "../lib/keys-of";
import { lookForCorner } from "./look-for-corner";
import type { Corner } from "./window-place";

/**
 * Keeps the window off what people type into, also as that grows or a keyboard comes up, and off a panel, a menu or the
 * fields of a dialog for as long as it is open. One that `staysLong` leaves the newest messages in sight as well.
 */
export function useOpenCorner(
  element: RefObject<HTMLElement | null>,
  isFollowing: boolean,
  staysLong: boolean,
): { corner: Corner | undefined; isScreenFilled: boolean } {
  const [corner, setCorner] = useState<Corner>();
  /** Whether something that was opened over the conversation fills a phone's screen. */
  const [isScreenFilled, setScreenFilled] = useState(false);

  useEffect(() => {
    const own = element.current;
    if (!isFollowing || own === null) return;
    const life = new AbortController();
    const options = { capture: true, passive: true, signal: life.signal };
    let usual: Corner | undefined;
    const place = () => {
      const found = lookForCorner(own, staysLong, usual);
      usual = found.usual;
      setScreenFilled(found.isScreenFilled);
      const { corner: next } = found;
      setCorner((now) => (now && keysOf(next).every((key) => next[key] === now[key]) ? now : next));
    };
    // What a press opens is there a moment later, and what has to be fetched comes by itself.
    let nextFrame = 0;
    const placeSoon = () => {
      cancelAnimationFrame(nextFrame);
      nextFrame = requestAnimationFrame(place);
    };
    const size = new ResizeObserver(place);
    size.observe(own);
    const page = new MutationObserver(placeSoon);
    page.observe(document.body, { childList: true, subtree: true });
    for (const type of ["focusin", "input", "click", "keyup", "popstate", "resize"])
      addEventListener(type, placeSoon, options);
    visualViewport?.addEventListener("resize", place, options);
    return () => {
      size.disconnect();
      page.disconnect();
      cancelAnimationFrame(nextFrame);
      life.abort();
    };
  }, [element, isFollowing, staysLong]);

  return { corner, isScreenFilled: isFollowing && isScreenFilled };
}
