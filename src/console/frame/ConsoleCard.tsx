import "./ConsoleCard.css";
import type { ReactNode } from "react";

interface ConsoleCardProps {
  title?: string;
  description?: ReactNode;
  /** Stands before the title. */
  mark?: ReactNode;
  /** Buttons or a state beside the title. */
  headerEnd?: ReactNode;
  /** For what cannot be undone. */
  danger?: boolean;
  /** For a table on a page of settings: it takes the room beside their column, too. */
  wide?: boolean;
  children?: ReactNode;
}

/** A part of a page, mostly with a heading of its own. What is in it stands one under the other. */
export function ConsoleCard({
  title,
  description,
  mark,
  headerEnd,
  danger = false,
  wide = false,
  children,
}: ConsoleCardProps) {
  return (
    <section className={["console-card", danger && "danger", wide && "wide"].filter(Boolean).join(" ")}>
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
