import "./ConsolePane.css";
import type { ReactNode } from "react";

interface ConsolePaneProps {
  /** Names the pane where more than one list stands beside each other. */
  label?: string;
  /** The person begins to work on what it shows. */
  onUse?: () => void;
  children: ReactNode;
}

/** One of the columns of a page. What is chosen in one shows in the next, which stands beside it, on phones below it. */
export function ConsolePane({ label, onUse, children }: ConsolePaneProps) {
  return (
    <section className="console-pane" aria-label={label} onFocus={onUse} onPointerDown={onUse}>
      {children}
    </section>
  );
}
