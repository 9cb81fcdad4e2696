import "./ConsoleSplit.css";
import type { ReactNode } from "react";
import { ConsolePane } from "./ConsolePane";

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
      <ConsolePane>{list}</ConsolePane>
      <ConsolePane>{children}</ConsolePane>
    </div>
  );
}
