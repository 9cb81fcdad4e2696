import "./ConsoleSplit.css";
import type { ReactNode } from "react";
import { ConsolePane } from "./ConsolePane";

interface ConsoleSplitProps {
  /** What there is to choose from. */
  list: ReactNode;
  /** The person begins to work on what was chosen. */
  onUse?: () => void;
  /** What was chosen. */
  children: ReactNode;
}

/** A list with what is chosen in it beside it; on phones below it. */
export function ConsoleSplit({ list, onUse, children }: ConsoleSplitProps) {
  return (
    <div className="console-split">
      <ConsolePane>{list}</ConsolePane>
      <ConsolePane onUse={onUse}>{children}</ConsolePane>
    </div>
  );
}
