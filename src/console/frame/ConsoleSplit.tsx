import "./ConsoleSplit.css";
import type { ReactNode } from "react";

interface ConsoleSplitProps {
  /** What there is to choose from. */
  list: ReactNode;
  /** What was chosen. */
  children: ReactNode;
}

/** A list with what is chosen in it beside it; on phones below it. */
export function ConsoleSplit({ list, children }: ConsoleSplitProps) {
  return (
    <div className="console-split">
      <div className="console-split-list">{list}</div>
      <div className="console-split-detail">{children}</div>
    </div>
  );
}
