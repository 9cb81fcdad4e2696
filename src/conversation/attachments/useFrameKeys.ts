import { type RefObject, useEffect } from "react";

/** Long enough for what somebody does in a frame with Ctrl or Command, such as copying what they have marked. */
const errandMs = 1000;

/**
 * A press into a frame takes the keys along, and Escape would close nothing any more: the element around it gets them back.
 * Whoever has come into the frame by Tab stays there.
 */
export function useFrameKeys(around: RefObject<HTMLElement | null>): void {
  useEffect(() => {
    const life = new AbortController();
    let isTabbing = false;
    let errand: ReturnType<typeof setTimeout> | undefined;
    const findFrame = () => around.current?.querySelector("iframe");
    const takeBack = () => {
      errand = undefined;
      if (document.activeElement === findFrame()) around.current?.focus({ preventScroll: true });
    };
    const follow = ({ key }: KeyboardEvent) => {
      isTabbing = key === "Tab";
      if ((key !== "Control" && key !== "Meta") || document.activeElement !== around.current) return;
      errand = setTimeout(takeBack, errandMs);
      findFrame()?.focus();
    };
    const options = { capture: true, signal: life.signal };
    addEventListener("keydown", follow, options);
    addEventListener("blur", () => isTabbing || errand !== undefined || setTimeout(takeBack), {
      signal: life.signal,
    });
    return () => {
      life.abort();
      clearTimeout(errand);
    };
  }, [around]);
}
