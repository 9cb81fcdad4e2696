import { type ReactNode, useEffect, useRef } from "react";
import { usePaneCount } from "../../lib/screen";
import { focusUnlessWriting } from "../../ui/focus-unless-writing";
import { useSlice } from "../context";
import { isMiddleCovered } from "./view";

interface MiddleScreenProps {
  className: string;
  titleId: string;
  children: ReactNode;
}

/** A screen in the conversation's place. Where it lies under something, nobody can press anything unseen. */
export function MiddleScreen({ className, titleId, children }: MiddleScreenProps) {
  const panes = usePaneCount();
  const isCovered = useSlice(({ view }) => isMiddleCovered(view, panes));
  const screen = useRef<HTMLElement>(null);
  // Whoever has opened it goes on here, and not in the long list of conversations.
  useEffect(() => {
    if (!screen.current?.contains(document.activeElement)) focusUnlessWriting(screen.current);
  }, []);
  return (
    <section
      ref={screen}
      className={`conversation ${className}`}
      aria-labelledby={titleId}
      tabIndex={-1}
      inert={isCovered}
    >
      {children}
    </section>
  );
}
