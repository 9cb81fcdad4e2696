import { useEffect, useEffectEvent, useRef } from "react";

/** Tells when the place where it stands is in sight: in the window, of a page that shows. */
export function SightMark({ onSight }: { onSight: () => void }) {
  const mark = useRef<HTMLSpanElement>(null);
  const tell = useEffectEvent(onSight);
  useEffect(() => {
    if (!mark.current) return;
    let isInWindow = false;
    const look = () => {
      if (isInWindow && document.visibilityState === "visible") tell();
    };
    const approach = new IntersectionObserver((moves) => {
      isInWindow = moves.at(-1)?.isIntersecting ?? false;
      look();
    });
    approach.observe(mark.current);
    document.addEventListener("visibilitychange", look);
    return () => {
      approach.disconnect();
      document.removeEventListener("visibilitychange", look);
    };
  }, []);
  return <span ref={mark} className="mail-sight-mark" />;
}
