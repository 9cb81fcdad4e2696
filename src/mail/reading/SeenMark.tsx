import { useEffect, useRef } from "react";
import { useCore } from "../../core/context";
import { noteSeenMails } from "./thread";

/** Notes these mails as seen when the place where it stands is in sight: in the window, of a page that shows. */
export function SeenMark({ ids }: { ids: readonly string[] }) {
  const core = useCore();
  const mark = useRef<HTMLSpanElement>(null);
  useEffect(() => {
    if (!mark.current) return;
    let isInWindow = false;
    const note = () => {
      if (isInWindow && document.visibilityState === "visible") noteSeenMails(core, ids);
    };
    const approach = new IntersectionObserver((moves) => {
      isInWindow = moves.at(-1)?.isIntersecting ?? false;
      note();
    });
    approach.observe(mark.current);
    document.addEventListener("visibilitychange", note);
    return () => {
      approach.disconnect();
      document.removeEventListener("visibilitychange", note);
    };
  }, [core, ids]);
  return <span ref={mark} className="mail-seen-mark" />;
}
