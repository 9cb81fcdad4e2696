import "./ConsolePane.css";
import type { ReactNode } from "react";

interface ConsolePaneProps {
  /** Names the pane where more than one list stands beside each other. */
  label?: string;
  children: ReactNode;
}

/** One of the columns of a page. What is chosen in one shows in the next, which stands beside it, on phones below it. */
export function ConsolePane({ label, children }: ConsolePaneProps) {
  return (
    <section className="console-pane" aria-label={label}>
      {children}
    </section>
  );
}
