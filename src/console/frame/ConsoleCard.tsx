import "./ConsoleCard.css";
import type { ReactNode } from "react";

interface ConsoleCardProps {
  title?: string;
  description?: ReactNode;
  /** Stands before the title. */
  mark?: ReactNode;
  /** Buttons or a state beside the title. */
  headerEnd?: ReactNode;
  children?: ReactNode;
}

/** A part of a page, mostly with a heading of its own. What is in it stands one under the other. */
export function ConsoleCard({ title, description, mark, headerEnd, children }: ConsoleCardProps) {
  return (
    <section className="console-card">
      {title && (
        <header className="console-card-header">
          {mark}
          <div>
            <h2>{title}</h2>
            {description && <p>{description}</p>}
          </div>
          {headerEnd}
        </header>
      )}
      {children}
    </section>
  );
}
