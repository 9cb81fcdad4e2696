import "./MobileCard.css";
import { type ReactNode, useEffect, useId, useRef } from "react";
import { focusUnlessWriting } from "../../ui/focus-unless-writing";

interface MobileCardProps {
  eyebrow?: string;
  title: string;
  /** The person goes on here, so it comes into sight and is read out. */
  isNextStep?: boolean;
  children: ReactNode;
}

/** One matter of the app's settings. */
export function MobileCard({ eyebrow, title, isNextStep = false, children }: MobileCardProps) {
  const titleId = useId();
  const card = useRef<HTMLElement>(null);
  useEffect(() => {
    if (!isNextStep) return;
    card.current?.scrollIntoView({ behavior: "smooth", block: "nearest" });
    focusUnlessWriting(card.current);
  }, [isNextStep]);
  return (
    <section ref={card} className="mobile-card" aria-labelledby={titleId} tabIndex={-1}>
      <header>
        {eyebrow && <small>{eyebrow}</small>}
        <h2 id={titleId}>{title}</h2>
      </header>
      {children}
    </section>
  );
}
