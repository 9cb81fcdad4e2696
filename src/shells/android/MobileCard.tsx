import "./MobileCard.css";
import { type ReactNode, useId } from "react";

interface MobileCardProps {
  eyebrow?: string;
  title: string;
  children: ReactNode;
}

/** One matter of the app's settings. */
export function MobileCard({ eyebrow, title, children }: MobileCardProps) {
  const titleId = useId();
  return (
    <section className="mobile-card" aria-labelledby={titleId}>
      <header>
        {eyebrow && <small>{eyebrow}</small>}
        <h2 id={titleId}>{title}</h2>
      </header>
      {children}
    </section>
  );
}
